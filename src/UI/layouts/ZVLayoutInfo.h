// How a widget or a layout lies in its cell.
#pragma once

#include "UI/layouts/ZVMargin.h"
#include "engine/geometry/Point.h"

namespace Zelvan {

// Bits; left beats right, bottom beats top, and the centres beat both. No bit for an axis: left, bottom.
enum LayoutAlign {
    LayoutAlignTop = 1,
    LayoutAlignRight = 2,
    LayoutAlignBottom = 4,
    LayoutAlignLeft = 8,
    LayoutAlignHCenter = 16,
    LayoutAlignVCenter = 32,
    LayoutAlignCenter = 64
};

struct ZVLayoutInfo {
    Point origin;  // where it was placed last
    int align = LayoutAlignCenter;
    bool autoCellSize = true;  // the cell is as large as what it holds, else cellSize
    Size cellSize;
    ZVMargin margin;
};

}  // namespace Zelvan
