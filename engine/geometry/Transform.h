// A turn, a scale and a shift in one: x' = a x + c y + tx, y' = b x + d y + ty.
#pragma once

#include "engine/geometry/Rect.h"

namespace engine {

struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Point apply(const Point& p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    // The box that bounds the moved rectangle.
    Rect apply(const Rect& r) const;
    // First this, then the outer one.
    Transform within(const Transform& outer) const;
    // The way back; a flat transform (scale 0) leads back to its own origin.
    Transform inverse() const;
    bool operator==(const Transform&) const = default;
};

}  // namespace engine
