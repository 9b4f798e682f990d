// Paints smooth-edged shapes and texts. y points down.
#pragma once

#include "engine/drawing/Image.h"
#include "engine/geometry/Color3.h"
#include "engine/objects/Ref.h"

#include <functional>
#include <string>
#include <vector>

// How far a place lies outside the shape, in pixels; below 0: inside.
using Shape = std::function<float(float x, float y)>;

Shape box(float x, float y, float width, float height, float corner);
Shape oval(float x, float y, float halfWidth, float halfHeight);
Shape below(std::function<float(float x)> edge);
Shape edgeOf(Shape shape, float width);

class Canvas {
public:
    Canvas(int width, int height);

    void fill(const Shape& shape, engine::Color3 colour, float opacity = 1);
    void write(const std::string& text, float size,
               engine::Color3 colour);  // in the middle, smaller when it's too wide

    float width() const { return static_cast<float>(width_); }
    float height() const { return static_cast<float>(height_); }
    engine::Ref<engine::Image> image() const;

private:
    void blend(int x, int y, engine::Color3 colour, float cover);

    int width_, height_;
    std::vector<unsigned char> rgba_;
};
