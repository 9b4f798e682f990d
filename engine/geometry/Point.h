/*
 * A pair of floats with vector arithmetic, whose operators return new values. Equality is exact,
 * so a computed point may miss its expected twin by rounding.
 */
#pragma once

namespace engine {

struct Point {
    float x = 0, y = 0;

    constexpr Point() = default;
    constexpr Point(float x, float y) : x(x), y(y) {}

    constexpr bool operator==(const Point&) const = default;
    constexpr Point operator+(const Point& p) const { return {x + p.x, y + p.y}; }
    constexpr Point operator-(const Point& p) const { return {x - p.x, y - p.y}; }
    constexpr Point operator*(float factor) const { return {x * factor, y * factor}; }
    float length() const { return __builtin_hypotf(x, y); }
};

}  // namespace engine
