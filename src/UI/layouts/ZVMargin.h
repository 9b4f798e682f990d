// The free room around a cell or a layout: top, right, bottom, left.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Size.h"

namespace Zelvan {

struct ZVMargin {
    // Zero until set. When content is placed, l and b move it away from the corner, while r and t
    // show up in the size alone.
    float t = 0, r = 0, b = 0, l = 0;

    void setH(float left, float right) { l = left, r = right; }
    void setH(float both) { setH(both, both); }
    void setV(float top, float bottom) { t = top, b = bottom; }
    void setV(float both) { setV(both, both); }
    void setAll(float all) { t = r = b = l = all; }
    void clear() { setAll(0); }
    // Sums the two sides of each axis: l = 5, r = 3, t = 2, b = 4 give a width of 8 and a height
    // of 6.
    Size getMarginSize() const { return {l + r, t + b}; }

    // Unused.
    float getT() const { return t; }
    void setT(float top) { t = top; }
    float getR() const { return r; }
    void setR(float right) { r = right; }
    float getB() const { return b; }
    void setB(float bottom) { b = bottom; }
    float getL() const { return l; }
    void setL(float left) { l = left; }
};

}  // namespace Zelvan
