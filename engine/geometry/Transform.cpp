/*
 * Carries rectangles through affine transforms, chains two transforms and reverses one.
 */
#include "engine/geometry/Transform.h"

#include <algorithm>

namespace engine {

Rect Transform::apply(const Rect& r) const {
    // All four corners are moved, since after a turn or a mirroring any of them may be the extreme
    // one.
    const Point corners[] = {apply(r.origin), apply(Point(r.maxX(), r.minY())), apply(Point(r.minX(), r.maxY())),
                             apply(Point(r.maxX(), r.maxY()))};
    Point low = corners[0], high = corners[0];
    for (const Point& corner : corners) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    return {low, {high.x - low.x, high.y - low.y}};
}

Transform Transform::within(const Transform& outer) const {
    // The outer scale and turn act on this shift too: an outer scale of 2 makes tx = 3 into 6
    // before outer.tx is added.
    return {outer.a * a + outer.c * b,
            outer.b * a + outer.d * b,
            outer.a * c + outer.c * d,
            outer.b * c + outer.d * d,
            outer.a * tx + outer.c * ty + outer.tx,
            outer.b * tx + outer.d * ty + outer.ty};
}

Transform Transform::inverse() const {
    const float area = a * d - b * c;
    // Avoids dividing by zero; the result maps each point to (0, 0).
    if (area == 0) return {0, 0, 0, 0, 0, 0};
    return {d / area, -b / area, -c / area, a / area, (c * ty - d * tx) / area, (b * tx - a * ty) / area};
}

}  // namespace engine
