/*
 * An axis-aligned rectangle kept as origin and size, from which edges and centres are computed on
 * each call. A negative size is not normalised: maxX then lies below minX.
 */
#pragma once

#include "engine/geometry/Point.h"
#include "engine/geometry/Size.h"

namespace engine {

struct Rect {
    Point origin;
    Size size;

    constexpr Rect() = default;
    constexpr Rect(const Point& origin, const Size& size) : origin(origin), size(size) {}
    constexpr Rect(float x, float y, float width, float height) : origin(x, y), size(width, height) {}

    constexpr float minX() const { return origin.x; }
    constexpr float midX() const { return origin.x + size.width / 2; }
    constexpr float maxX() const { return origin.x + size.width; }
    constexpr float minY() const { return origin.y; }
    constexpr float midY() const { return origin.y + size.height / 2; }
    constexpr float maxY() const { return origin.y + size.height; }

    // Edges count as inside; a negative size contains nothing.
    constexpr bool contains(const Point& p) const {
        return p.x >= minX() && p.x <= maxX() && p.y >= minY() && p.y <= maxY();
    }
    // Shared edges count: x ranges 0 to 10 and 10 to 20 meet. The sign checks are needed because a
    // width of -1 at x = 5 would still pass the comparisons against 0 to 10.
    constexpr bool intersects(const Rect& r) const {
        return size.width >= 0 && size.height >= 0 && r.size.width >= 0 && r.size.height >= 0 && minX() <= r.maxX() &&
               r.minX() <= maxX() && minY() <= r.maxY() && r.minY() <= maxY();
    }
    constexpr bool operator==(const Rect&) const = default;
};

}  // namespace engine
