/*
 * Brings a picture from a file or an Image to the graphics card as late as it can. load() starts
 * the decoding, and glName() calls handOver() for as long as isDue_ is set; that uploads the
 * pixels once they are there. reload() sets isDue_ again after a lost context. A set of all living
 * textures, used on the main thread alone, lets reloadAll() reach those that no cache holds.
 */
#include "engine/drawing/Texture.h"

#include "engine/drawing/Decoding.h"
#include "engine/drawing/GL.h"
#include "engine/drawing/Image.h"
#include "engine/platform/Log.h"
#include "engine/platform/MainThread.h"
#include "engine/platform/View.h"

#include <GLES2/gl2.h>

#include <atomic>
#include <cassert>
#include <unordered_set>
#include <utility>

namespace engine {

namespace {
std::unordered_set<Texture*>& allTextures() {
    assert(MainThread::isCurrent());
    // Plain pointers without references: the constructor enters a texture and the destructor takes
    // it out.
    static std::unordered_set<Texture*> all;
    return all;
}
}  // namespace

Texture::Texture(Image* image) : kept_(image) {
    allTextures().insert(this);
    if (image) size_ = Size(float(image->getWidth()), float(image->getHeight()));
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

Texture* Texture::ofText(Image* image, float pixelsPerUnit) {
    Texture* texture = create(image);
    if (!texture) return nullptr;
    // An image of 300 x 60 pixels at 2 pixels per unit measures 150 x 30. The factor must not be
    // 0.
    texture->size_ = texture->size_ * (1 / pixelsPerUnit);
    texture->isText_ = true;
    return texture;
}

// Texts are laid out on other threads too, which can't ask GL.
int Texture::largestSize() {
    static std::atomic<int> largest = 0;
    if (!largest && View::shared()->canDraw() && MainThread::isCurrent()) {
        GLint size = 0;
        glGetIntegerv(GL_MAX_TEXTURE_SIZE, &size);
        largest = size;
    }
    // The 4096 isn't stored, so a later call on the main thread can still ask GL; after that,
    // other threads get the real limit too.
    return largest ? largest.load() : 4096;
}

void Texture::setAliased(bool aliased) {
    if (aliased == aliased_) return;
    aliased_ = aliased;
    // Before the upload there is nothing to set; upload() applies the choice.
    if (name_) setFilter();
}

void Texture::setFilter() {
    GL::bindTexture(name_);
    // GL's default for shrinking wants mipmaps, and without them the texture would be incomplete
    // and sample as black.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, aliased_ ? GL_NEAREST : GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, aliased_ ? GL_NEAREST : GL_LINEAR);
}

bool Texture::load(const std::string& file, bool mayComeLater) {
    file_ = file;
    coming_ = Decoding::start(file, mayComeLater);
    if (!coming_) return false;
    if (coming_->width() != 0) size_ = Size(float(coming_->width()), float(coming_->height()));
    // The size is all that is needed without GL, so the pixels are let go.
    if (!View::shared()->canDraw()) coming_ = nullptr;
    return true;
}

unsigned Texture::handOver() {
    if (coming_ && coming_->width() == 0) {
        // isDue_ stays set on the early returns, so the next glName() comes here again.
        if (coming_->isWorthAnotherTry()) load(file_, true);
        return 0;
    }
    // Whoever draws it has to learn its size first, and shows it with the next frame.
    if (coming_ && size_.width == 0) {
        size_ = Size(float(coming_->width()), float(coming_->height()));
        return 0;
    }
    // Cleared before the upload, so a picture that is empty or too large isn't tried again each
    // frame: its name stays 0 until reload().
    isDue_ = false;
    if (!View::shared()->canDraw()) return 0;
    if (coming_) {
        const auto come = std::exchange(coming_, nullptr);
        upload(come->width(), come->height(), come->pixels());
    } else if (kept_) {
        // A copy, since kept_ serves again after a lost context. Multiplied twice, a 200 at alpha
        // 128 would end near 50 instead of 100.
        std::vector<unsigned char> rgba = kept_->pixels();
        premultiply(rgba);
        upload(kept_->getWidth(), kept_->getHeight(), rgba);
        // From here on a lost context makes isLost() true, as no pixels remain.
        if (isText_) kept_ = nullptr;
    }
    return name_;
}

void Texture::upload(int width, int height, const std::vector<unsigned char>& premultiplied) {
    if (premultiplied.empty()) return;
    if (width > largestSize() || height > largestSize())
        return log("A picture of %d x %d is too large for this graphics card.", width, height);
    glGenTextures(1, &name_);
    // Also binds the new name, on which the calls below depend.
    setFilter();
    // OpenGL ES 2 samples sizes that aren't powers of two only with clamped edges.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, premultiplied.data());
}

// The old name belonged to the lost context; by now it may be somebody else's.
void Texture::reload() {
    name_ = 0;
    // size_ stays as it was, so what is laid out by it doesn't move.
    isDue_ = true;
    if (!coming_ && !file_.empty()) load(file_, true);  // the phone may have emptied the cache folder meanwhile
}

void Texture::reloadAll() {
    for (Texture* texture : allTextures()) texture->reload();
}

}  // namespace engine
