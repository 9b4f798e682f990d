/*
 * Redirects drawing into a texture through a frame buffer that exists between begin() and end().
 * begin() saves the outer transform, projection, viewport, frame buffer and skip count, and end()
 * puts them back after reading the pixels into main memory. The sprite shows that same texture.
 */
#include "engine/drawing/RenderTexture.h"

#include "engine/drawing/Draw.h"
#include "engine/drawing/Image.h"
#include "engine/drawing/Scissor.h"
#include "engine/drawing/Texture.h"
#include "engine/platform/View.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <utility>

namespace engine {

namespace {
// Pictures in memory are not premultiplied.
void unmultiply(std::vector<unsigned char>& rgba) {
    for (std::size_t i = 0; i < rgba.size(); i += 4) {
        const int alpha = rgba[i + 3];
        if (alpha == 0 || alpha == 255) continue;
        // Rounded division: 100 at alpha 128 gives 25564 / 128 = 199. Blending can leave a part
        // above its alpha, and 200 at alpha 100 would give 510, hence the limit.
        for (std::size_t part = i; part < i + 3; ++part)
            rgba[part] = static_cast<unsigned char>(std::min(255, (rgba[part] * 255 + alpha / 2) / alpha));
    }
}
}  // namespace

RenderTexture::RenderTexture(int width, int height) {
    width = std::clamp(width, 1, Texture::largestSize());
    height = std::clamp(height, 1, Texture::largestSize());
    target_ = make<Texture>(make<Image>(width, height, std::vector<unsigned char>()).get());
    setTexture(target_.get());
    setPictureRect(Rect(0, 0, float(width), float(height)));
}

RenderTexture::~RenderTexture() {
    // Puts the outer state back if begin() was left open.
    end();
}

RenderTexture* RenderTexture::create(int width, int height) {
    return autoreleased(new RenderTexture(width, height));
}

void RenderTexture::begin() {
    // A second begin() would overwrite the saved outer state. Without a GL name drawing_ stays
    // false, and end() does nothing either.
    if (drawing_ || !target_->glName()) return;
    drawing_ = true;
    Draw::flush();
    // Skipping concerns the window; at 0 the quads for this picture get through.
    outerSkips_ = std::exchange(Draw::skips_, 0);
    outer_ = Draw::transform();
    outerProjection_ = Draw::projection();
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &outerFrameBuffer_);
    glGetIntegerv(GL_VIEWPORT, outerViewport_);
    glGenFramebuffers(1, &frameBuffer_);
    glBindFramebuffer(GL_FRAMEBUFFER, frameBuffer_);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target_->glName(), 0);
    Scissor::suspend(true);
    Draw::setTransform({});
    Draw::setTarget(target_->getSize(), true);
}

// The pixels are kept at once: they are what image() gives and what returns after a lost context.
void RenderTexture::end() {
    if (!std::exchange(drawing_, false)) return;
    // The last quads have to be in the picture before it is read.
    Draw::flush();
    const Size size = target_->getSize();
    std::vector<unsigned char> rgba(std::size_t(size.width) * std::size_t(size.height) * 4);
    // Row 0 is the picture's top one, as Image wants it, because setTarget() turned the drawing
    // upside down.
    glReadPixels(0, 0, int(size.width), int(size.height), GL_RGBA, GL_UNSIGNED_BYTE, rgba.data());
    unmultiply(rgba);
    target_->kept_ = make<Image>(int(size.width), int(size.height), std::move(rgba));

    glBindFramebuffer(GL_FRAMEBUFFER, unsigned(outerFrameBuffer_));
    glDeleteFramebuffers(1, &frameBuffer_);
    glViewport(outerViewport_[0], outerViewport_[1], outerViewport_[2], outerViewport_[3]);
    // Set directly, as setTarget() would work out a new projection and viewport from a size.
    Draw::projection_ = outerProjection_;
    Draw::skips_ = outerSkips_;
    Draw::setTransform(outer_);
    // Comes after the outer frame buffer is back, so the clipping box applies there again.
    Scissor::suspend(false);
}

Image* RenderTexture::image() const {
    Image* image = target_->kept_.get();
    image->retain();
    return autoreleased(image);
}

}  // namespace engine
