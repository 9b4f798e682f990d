// A named piece of a texture. Sheets may store it trimmed and turned; it is shown as it was.
#pragma once

#include "engine/geometry/Rect.h"
#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"

namespace engine {

class Texture;

class SpriteFrame : public Object {
public:
    SpriteFrame() = default;  // empty
    explicit SpriteFrame(Texture* texture);
    SpriteFrame(Texture* texture, const Rect& rect);
    SpriteFrame(Texture* texture, const Rect& rect, bool rotated, const Point& offset, const Size& untrimmed);
    ~SpriteFrame() override;
    static SpriteFrame* create(Texture* texture);  // null for a null texture
    static SpriteFrame* create(Texture* texture, const Rect& rect);

    Texture* getTexture() const { return texture_.get(); }
    const Rect& getRect() const { return rect_; }       // y from the picture's top; its size as shown, not as stored
    const Point& getOffset() const { return offset_; }  // of the trimmed piece's centre from the whole one's, y up
    const Size& getUntrimmedSize() const { return untrimmed_; }
    bool isRotated() const { return rotated_; }

private:
    Ref<Texture> texture_;
    Rect rect_;
    Point offset_;
    Size untrimmed_;
    bool rotated_ = false;
};

}  // namespace engine
