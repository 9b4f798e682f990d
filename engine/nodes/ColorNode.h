// The side of sprites, labels and colour layers that can be tinted and faded. Children inherit neither.
#pragma once

#include "engine/geometry/Color3.h"

namespace engine {

class ColorNode {
public:
    virtual ~ColorNode() = default;
    virtual void setOpacity(unsigned char opacity) { opacity_ = opacity; }
    virtual void setColor(const Color3& color) { color_ = color; }
    unsigned char getOpacity() const { return opacity_; }
    const Color3& getColor() const { return color_; }

private:
    unsigned char opacity_ = 255;
    Color3 color_;
};

}  // namespace engine
