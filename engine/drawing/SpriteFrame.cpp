/*
 * Makes frames whose constructors lead to the fullest one, which fills in for a plain frame: not
 * turned, no offset, and an untrimmed size equal to the rectangle's.
 */
#include "engine/drawing/SpriteFrame.h"

#include "engine/drawing/Texture.h"

namespace engine {

SpriteFrame::SpriteFrame(Texture* texture)
    : SpriteFrame(texture, texture ? Rect(Point(), texture->getSize()) : Rect()) {}

SpriteFrame::SpriteFrame(Texture* texture, const Rect& rect) : SpriteFrame(texture, rect, false, {}, rect.size) {}

SpriteFrame::SpriteFrame(Texture* texture, const Rect& rect, bool rotated, const Point& offset, const Size& untrimmed)
    : texture_(texture), rect_(rect), offset_(offset), untrimmed_(untrimmed), rotated_(rotated) {}

SpriteFrame::~SpriteFrame() = default;

SpriteFrame* SpriteFrame::create(Texture* texture) {
    return texture ? autoreleased(new SpriteFrame(texture)) : nullptr;
}

SpriteFrame* SpriteFrame::create(Texture* texture, const Rect& rect) {
    return texture ? autoreleased(new SpriteFrame(texture, rect)) : nullptr;
}

}  // namespace engine
