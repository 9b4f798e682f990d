/*
 * A width and a height, zero by default; negative values are accepted, and scaling multiplies both
 * alike.
 */
#pragma once

namespace engine {

struct Size {
    float width = 0, height = 0;

    constexpr Size() = default;
    constexpr Size(float width, float height) : width(width), height(height) {}

    constexpr bool operator==(const Size&) const = default;
    constexpr Size operator*(float factor) const { return {width * factor, height * factor}; }
};

}  // namespace engine
