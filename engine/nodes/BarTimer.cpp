/*
 * Cuts a sprite's quad down to its left share and draws that with the sprite's own texture, blend
 * function and shader. The sprite is held but not added as a child, so tint and opacity are kept
 * here and passed on to it.
 */
#include "engine/nodes/BarTimer.h"

#include "engine/drawing/Draw.h"

#include <algorithm>

namespace engine {

namespace {
// The corner that lies at this share of the way from one to the other.
Vertex between(const Vertex& from, const Vertex& to, float share) {
    // All but x, u and v comes from the second corner, so both should lie on one horizontal edge.
    Vertex corner = to;
    corner.x = from.x + (to.x - from.x) * share;
    corner.u = from.u + (to.u - from.u) * share;
    corner.v = from.v + (to.v - from.v) * share;
    return corner;
}
}  // namespace

BarTimer::BarTimer(Sprite* sprite) : sprite_(sprite) {
    setAnchorPoint({0.5f, 0.5f});
    if (!sprite) return;
    setContentSize(Size(sprite->getContentSize()));
    ColorNode::setOpacity(sprite->getOpacity());
    ColorNode::setColor(sprite->getColor());
}

BarTimer::~BarTimer() = default;

BarTimer* BarTimer::create(Sprite* sprite) {
    return autoreleased(new BarTimer(sprite));
}

void BarTimer::setPercentage(float percentage) {
    percentage_ = std::clamp(percentage, 0.0f, 100.0f);
}

void BarTimer::setOpacity(unsigned char opacity) {
    ColorNode::setOpacity(opacity);
    if (sprite_) sprite_->setOpacity(opacity);
}

void BarTimer::setColor(const Color3& color) {
    ColorNode::setColor(color);
    if (sprite_) sprite_->setColor(color);
}

void BarTimer::draw() {
    if (!sprite_ || !sprite_->getTexture() || percentage_ <= 0) return;
    Quad part = sprite_->quad();
    // At 25 percent an edge from x 0 to 200 ends at 50, and u from 0.2 to 0.6 ends at 0.3: the
    // picture is cut, not squeezed.
    part.bottomRight = between(part.bottomLeft, part.bottomRight, percentage_ / 100);
    part.topRight = between(part.topLeft, part.topRight, percentage_ / 100);
    Draw::quad(part, sprite_->getTexture(), sprite_->getBlendFunc(), sprite_->getShader());
}

}  // namespace engine
