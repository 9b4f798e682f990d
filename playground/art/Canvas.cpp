/*
 * Paints shapes and text into a grid of RGBA pixels. A Shape gives the distance of a point from an
 * outline, negative inside, and fill turns that into soft-edged cover. Both fill and write end in
 * blend, which alone changes pixels and cuts off what lies outside. Later calls paint over earlier
 * ones.
 */
#include "playground/art/Canvas.h"

#include "engine/text/TextItem.h"

#include <algorithm>
#include <cmath>

using namespace engine;

Shape box(float x, float y, float width, float height, float corner) {
    return [=](float px, float py) {
        // Measured from a box shrunk by the corner, which is taken off again at the end to round
        // it. For a 10 by 10 box at 0, 0 without corner, the middle gives -5 and the point 13, 5
        // gives 3.
        const float dx = std::abs(px - x - width / 2) - width / 2 + corner;
        const float dy = std::abs(py - y - height / 2) - height / 2 + corner;
        return std::hypot(std::max(dx, 0.0f), std::max(dy, 0.0f)) + std::min(std::max(dx, dy), 0.0f) - corner;
    };
}

Shape oval(float x, float y, float halfWidth, float halfHeight) {
    return [=](float px, float py) {
        // Exact for a circle, otherwise an estimate that is right on the outline. Neither half may
        // be 0, as both are divisors.
        return (std::hypot((px - x) / halfWidth, (py - y) / halfHeight) - 1) * std::min(halfWidth, halfHeight);
    };
}

Shape below(std::function<float(float x)> edge) {
    // y grows downwards, so points under the edge are negative. The distance is vertical, which
    // makes steep edges look harder.
    return [edge = std::move(edge)](float x, float y) { return edge(x) - y; };
}

Shape edgeOf(Shape shape, float width) {
    // The band lies inside the outline: with width 4, distances 0 and -4 give 0, and -2 in its
    // middle gives -2.
    return
        [shape = std::move(shape), width](float x, float y) { return std::abs(shape(x, y) + width / 2) - width / 2; };
}

Canvas::Canvas(int width, int height)
    : width_(width), height_(height), rgba_(static_cast<std::size_t>(width) * height * 4) {}

// Samples pixel centres. On the outline a pixel gets half the opacity, and half a pixel further in
// or out it gets all or none.
void Canvas::fill(const Shape& shape, Color3 colour, float opacity) {
    for (int y = 0; y < height_; ++y)
        for (int x = 0; x < width_; ++x)
            blend(x, y, colour, opacity * std::clamp(0.5f - shape(x + 0.5f, y + 0.5f), 0.0f, 1.0f));
}

void Canvas::write(const std::string& text, float size, Color3 colour) {
    TextItem item;
    item.runs = {{text, colour, size}};
    Ref<Image> letters = Ref<Image>::adopt(drawText(item, 0));
    if (!letters) return;
    // Tries again at 80 percent until the text fits: 20, 16, 12.8, 10.24, 8.19. At 9 or less it is
    // drawn even if too wide, and blend cuts the ends.
    if (letters->getWidth() > width_ * 0.9f && size > 9) return write(text, size * 0.8f, colour);
    const int left = (width_ - letters->getWidth()) / 2, top = (height_ - letters->getHeight()) / 2;
    const unsigned char* pixel = letters->pixels().data();
    // Only the letters' alpha is used, as cover; the colour is given anew.
    for (int y = 0; y < letters->getHeight(); ++y)
        for (int x = 0; x < letters->getWidth(); ++x, pixel += 4) blend(left + x, top + y, colour, pixel[3] / 255.0f);
}

void Canvas::blend(int x, int y, Color3 colour, float cover) {
    // Leaving at zero cover also keeps sum above 0 for the division below. Cover must not exceed
    // 1, or the old share turns negative.
    if (cover <= 0 || x < 0 || y < 0 || x >= width_ || y >= height_) return;
    unsigned char* pixel = &rgba_[(static_cast<std::size_t>(y) * width_ + x) * 4];
    // Colours are stored without being multiplied by alpha, so the mix is divided by the total.
    // Half cover on an empty pixel keeps the pure colour and gives alpha 128.
    const float old = pixel[3] / 255.0f * (1 - cover), sum = cover + old;
    const unsigned char parts[] = {colour.r, colour.g, colour.b};
    for (int i = 0; i < 3; ++i)
        pixel[i] = static_cast<unsigned char>(std::lround((parts[i] * cover + pixel[i] * old) / sum));
    pixel[3] = static_cast<unsigned char>(std::lround(sum * 255));
}

Ref<Image> Canvas::image() const {
    return make<Image>(width_, height_, rgba_);
}
