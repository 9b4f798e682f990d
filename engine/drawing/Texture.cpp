#include "engine/drawing/Texture.h"

#include "engine/drawing/GL.h"
#include "engine/drawing/Image.h"
#include "engine/platform/Log.h"
#include "engine/platform/MainThread.h"
#include "engine/platform/View.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <atomic>
#include <cassert>
#include <span>
#include <unordered_set>
#include <vector>

namespace engine {

namespace {
constexpr std::size_t stripBytes = 100'000;

std::vector<unsigned char> premultiplied(std::span<const unsigned char> rgba) {
    std::vector<unsigned char> result(rgba.begin(), rgba.end());
    for (std::size_t i = 0; i < result.size(); i += 4) {
        const int alpha = result[i + 3];
        if (alpha == 255) continue;
        for (std::size_t part = i; part < i + 3; ++part)
            result[part] = static_cast<unsigned char>((result[part] * alpha + 127) / 255);
    }
    return result;
}

// Never destroyed: textures may outlive static objects.
std::unordered_set<Texture*>& allTextures() {
    assert(MainThread::isCurrent());
    static auto* all = new std::unordered_set<Texture*>;
    return *all;
}
}  // namespace

Texture::Texture(Image* image) : kept_(image) {
    allTextures().insert(this);
    if (!image) return;
    size_ = Size(float(image->getWidth()), float(image->getHeight()));
    upload(*image);
}

Texture::~Texture() {
    allTextures().erase(this);
    GL::deleteTexture(name_);
}

void Texture::destroy() {
    MainThread::destroy(this);
}

Texture* Texture::create(Image* image) {
    return image ? autoreleased(new Texture(image)) : nullptr;
}

// Texts are laid out on other threads too, which can't ask GL.
int Texture::largestSize() {
    static std::atomic<int> largest = 0;
    if (!largest && View::shared()->canDraw() && MainThread::isCurrent()) {
        GLint size = 0;
        glGetIntegerv(GL_MAX_TEXTURE_SIZE, &size);
        largest = size;
    }
    return largest ? largest.load() : 4096;
}

void Texture::setAliased(bool aliased) {
    if (aliased == aliased_) return;
    aliased_ = aliased;
    if (name_) setFilter();
}

void Texture::setFilter() {
    GL::bindTexture(name_);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, aliased_ ? GL_NEAREST : GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, aliased_ ? GL_NEAREST : GL_LINEAR);
}

void Texture::upload(const Image& image) {
    if (!View::shared()->canDraw() || image.pixels().empty()) return;
    if (image.getWidth() > largestSize() || image.getHeight() > largestSize())
        return log("A picture of %d x %d is too large for this graphics card.", image.getWidth(), image.getHeight());
    glGenTextures(1, &name_);
    setFilter();
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    const int width = image.getWidth(), height = image.getHeight();
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    // In strips: a sheet is large enough without another copy of all its pixels.
    const std::size_t rowBytes = image.pixels().size() / std::size_t(height);
    const int rows = int(stripBytes / rowBytes) + 1;
    for (int top = 0; top < height; top += rows) {
        const int count = std::min(rows, height - top);
        const auto strip =
            std::span(image.pixels()).subspan(std::size_t(top) * rowBytes, std::size_t(count) * rowBytes);
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, top, width, count, GL_RGBA, GL_UNSIGNED_BYTE, premultiplied(strip).data());
    }
}

// The old name belonged to the lost context; by now it may be somebody else's.
void Texture::reload() {
    name_ = 0;
    Ref<Image> image = kept_;
    if (!image) image = Ref<Image>::adopt(Image::newFromFile(file_));
    if (image) upload(*image);
}

void Texture::reloadAll() {
    for (Texture* texture : allTextures()) texture->reload();
}

}  // namespace engine
