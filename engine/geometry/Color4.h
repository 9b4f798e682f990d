/*
 * An RGBA colour, opaque white by default. A Color3 converts to it implicitly, with alpha 255
 * unless another is given; ints outside 0 to 255 wrap.
 */
#pragma once

#include "engine/geometry/Color3.h"

namespace engine {

struct Color4 {
    unsigned char r = 255, g = 255, b = 255, a = 255;

    constexpr Color4() = default;
    constexpr Color4(int r, int g, int b, int a)
        : r(static_cast<unsigned char>(r)),
          g(static_cast<unsigned char>(g)),
          b(static_cast<unsigned char>(b)),
          a(static_cast<unsigned char>(a)) {}
    constexpr Color4(const Color3& c, int a = 255) : Color4(c.r, c.g, c.b, a) {}
    constexpr bool operator==(const Color4&) const = default;
};

}  // namespace engine
