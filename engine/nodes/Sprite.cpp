/*
 * Shows a part of a texture as one quad. setDisplayFrame and setPictureRect go through showPart,
 * which stores the part and sets the content size; quad builds the corners when next asked and
 * keeps them. Whatever changes a value that makeQuad reads must set quadOld_, or the old picture
 * stays on screen.
 */
#include "engine/nodes/Sprite.h"

#include "engine/drawing/Draw.h"
#include "engine/drawing/ShaderProgram.h"
#include "engine/drawing/Shaders.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/drawing/Texture.h"
#include "engine/drawing/Textures.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <iterator>
#include <utility>

namespace engine {

Sprite::Sprite() : blend_{GL_ONE, GL_ONE_MINUS_SRC_ALPHA} {
    setAnchorPoint({0.5f, 0.5f});
}

Sprite::~Sprite() = default;

Sprite* Sprite::create() {
    return autoreleased(new Sprite);
}

Sprite* Sprite::create(SpriteFrame* frame) {
    Sprite* sprite = create();
    return sprite->init(frame) ? sprite : nullptr;
}

Sprite* Sprite::create(Texture* texture) {
    return create(SpriteFrame::create(texture));
}

Sprite* Sprite::createWithFile(const std::string& picture) {
    return create(Textures::add(picture));
}

bool Sprite::init(SpriteFrame* frame) {
    if (frame) setDisplayFrame(frame);
    return frame != nullptr;
}

void Sprite::setDisplayFrame(SpriteFrame* frame) {
    // Keeps the frame alive through the virtual setTexture, as its rectangle and sizes are read
    // after that.
    const Ref<SpriteFrame> held = frame;
    if (!frame || !frame->getTexture()) {
        setTexture(nullptr);
        return showPart({}, false, {}, {});
    }
    if (frame->getTexture() != getTexture()) setTexture(frame->getTexture());
    showPart(frame->getRect(), frame->isRotated(), frame->getOffset(), frame->getUntrimmedSize());
}

// Builds a new frame from the present values, so it is not the object once passed in, and it
// reflects a later setPictureRect.
SpriteFrame* Sprite::getDisplayFrame() const {
    return texture_ ? autoreleased(new SpriteFrame(texture_.get(), rect_, rotated_, offset_, untrimmed_)) : nullptr;
}

void Sprite::setTexture(Texture* texture) {
    texture_ = texture;
    quadOld_ = true;
}

void Sprite::setPictureRect(const Rect& rect) {
    showPart(rect, false, {}, rect.size);
}

void Sprite::showPart(const Rect& rect, bool rotated, const Point& offset, const Size& untrimmed) {
    rect_ = rect;
    rotated_ = rotated;
    offset_ = offset;
    untrimmed_ = untrimmed;
    quadOld_ = true;
    setContentSize(Size(untrimmed));
}

void Sprite::setFlipX(bool flip) {
    flipX_ = flip;
    quadOld_ = true;
}

void Sprite::setShader(ShaderProgram* program) {
    if (program) shader_ = program;
}

ShaderProgram* Sprite::getShader() const {
    return shader_ ? shader_.get() : Shaders::get(Shaders::standard);
}

void Sprite::setOpacity(unsigned char opacity) {
    ColorNode::setOpacity(opacity);
    quadOld_ = true;
}

void Sprite::setColor(const Color3& color) {
    ColorNode::setColor(color);
    quadOld_ = true;
}

const Quad& Sprite::quad() const {
    if (quadOld_) quad_ = makeQuad();
    // While the texture has no width the corners can't be final, so the quad stays marked as old
    // and is computed again at the next call.
    quadOld_ = texture_ && texture_->getSize().width == 0;  // its picture is still to come
    return quad_;
}

Quad Sprite::makeQuad() const {
    if (!texture_) return {};
    const int alpha = getOpacity();
    const Color3& tint = getColor();
    // The default blending adds the source as it is, so the alpha has to be in the colour already:
    // a red of 200 at opacity 128 becomes about 100.
    const Color4 color(tint.r * alpha / 255, tint.g * alpha / 255, tint.b * alpha / 255, alpha);

    const float shift = flipX_ ? -offset_.x : offset_.x;
    // Centres the part in the untrimmed box, then shifts it. A part 60 wide in a box of 100 with
    // offset 5 spans 25 to 85; flipped it spans 15 to 75, the mirror image within the same box.
    const float left = (untrimmed_.width - rect_.size.width) / 2 + shift, right = left + rect_.size.width;
    const float bottom = (untrimmed_.height - rect_.size.height) / 2 + offset_.y, top = bottom + rect_.size.height;

    // Stored turned clockwise, its width runs down the sheet.
    const Size stored = rotated_ ? Size(rect_.size.height, rect_.size.width) : rect_.size;
    const Size sheet = texture_->getSize();
    const float u0 = rect_.minX() / sheet.width, u1 = (rect_.minX() + stored.width) / sheet.width;
    const float v0 = rect_.minY() / sheet.height, v1 = (rect_.minY() + stored.height) / sheet.height;
    // In the order of Quad: bottom left, bottom right, top left, top right. v counts from the top
    // of the sheet, so the bottom corners take v1.
    Point corners[] = {{u0, v1}, {u1, v1}, {u0, v0}, {u1, v0}};
    // For a part stored turned clockwise: its bottom left corner lies at the top left of the
    // stored area, its top left at the top right.
    const Point turned[] = {{u0, v0}, {u0, v1}, {u1, v0}, {u1, v1}};
    if (rotated_) std::copy(std::begin(turned), std::end(turned), corners);
    // Has to follow the turning, so that left and right are swapped as seen on screen and not as
    // stored.
    if (flipX_) {
        std::swap(corners[0], corners[1]);
        std::swap(corners[2], corners[3]);
    }
    return {{left, bottom, 0, color, corners[0].x, corners[0].y},
            {right, bottom, 0, color, corners[1].x, corners[1].y},
            {left, top, 0, color, corners[2].x, corners[2].y},
            {right, top, 0, color, corners[3].x, corners[3].y}};
}

void Sprite::draw() {
    if (texture_ && getOpacity()) Draw::quad(quad(), texture_.get(), blend_, shader_.get());
}

}  // namespace engine
