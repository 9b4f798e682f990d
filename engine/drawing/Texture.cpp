#include "engine/drawing/Texture.h"

#include "engine/drawing/GL.h"
#include "engine/drawing/Image.h"
#include "engine/platform/Log.h"
#include "engine/platform/MainThread.h"
#include "engine/platform/View.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <atomic>
#include <bit>
#include <cassert>
#include <cstdint>
#include <cstring>
#include <span>
#include <unordered_set>
#include <vector>

namespace engine {

namespace {
constexpr std::size_t stripBytes = 100'000;

// Every channel times alpha / 255, rounded; red and blue in one multiplication.
std::uint32_t premultiplied(std::uint32_t pixel) {
    static_assert(std::endian::native == std::endian::little);
    const std::uint32_t alpha = pixel >> 24;
    const auto scaled = [alpha](std::uint32_t pair) {
        pair = pair * alpha + 0x00800080;
        return (pair + (pair >> 8 & 0x00FF00FF)) >> 8 & 0x00FF00FF;
    };
    return alpha << 24 | scaled(pixel >> 8 & 0xFF) << 8 | scaled(pixel & 0x00FF00FF);
}

void copyPremultiplied(std::span<const unsigned char> rgba, std::uint32_t* pixels) {
    std::memcpy(pixels, rgba.data(), rgba.size());
    for (std::uint32_t& pixel : std::span(pixels, rgba.size() / sizeof *pixels))
        if (pixel != 0 && pixel < 0xFF000000) pixel = premultiplied(pixel);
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
    std::vector<std::uint32_t> strip(std::size_t(std::min(rows, height)) * std::size_t(width));
    for (int top = 0; top < height; top += rows) {
        const int count = std::min(rows, height - top);
        copyPremultiplied(std::span(image.pixels()).subspan(std::size_t(top) * rowBytes, std::size_t(count) * rowBytes),
                          strip.data());
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, top, width, count, GL_RGBA, GL_UNSIGNED_BYTE, strip.data());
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
