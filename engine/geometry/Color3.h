/*
 * An RGB colour, white by default; ints keep only their low eight bits, so 256 becomes 0.
 */
#pragma once

namespace engine {

struct Color3 {
    unsigned char r = 255, g = 255, b = 255;

    constexpr Color3() = default;
    constexpr Color3(int r, int g, int b)
        : r(static_cast<unsigned char>(r)), g(static_cast<unsigned char>(g)), b(static_cast<unsigned char>(b)) {}
    constexpr bool operator==(const Color3&) const = default;
};

}  // namespace engine
