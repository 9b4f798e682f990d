/*
 * Lays out nine cells as a frame of the set size. Corners go to the four ends as they are, edges
 * are stretched over what the corners leave, and the middle over what the edges leave. The order
 * matters, because the middle reads the sizes of the edges after their stretching. Measuring
 * returns the set size without looking at the cells.
 */
#include "UI/layouts/ZVBorderLayout.h"

#include "UI/layouts/ZVLayoutItem.h"
#include "engine/nodes/Node.h"

#include <algorithm>

namespace Zelvan {

namespace {
// In a frame smaller than its corners nothing is left for the edges.
float factor(float room, float length) {
    // A picture without length keeps scale 1 instead of dividing by zero; room 50 for length 20
    // gives 2.5, room -5 gives 0.
    return length > 0 ? std::max(room, 0.0f) / length : 1;
}
}  // namespace

void ZVBorderLayout::allocCells() {
    appendCells(cells - int(getItems().size()));
}

Size ZVBorderLayout::arrange(const Point& corner, bool isPlacing) {
    if (!isPlacing || size_ == Size()) return size_;
    // itemByIndex() gives null for a missing cell, and size() and put() don't check for it.
    allocCells();
    const auto [width, height] = size_;
    const auto size = [this](Cell cell) { return itemByIndex(cell)->getFinalSize(); };
    const auto put = [&](Cell cell, float x, float y) { itemByIndex(cell)->placeAt(corner + Point(x, y)); };

    const Size topLeft = size(TopLeft), topRight = size(TopRight);
    const Size bottomLeft = size(BottomLeft), bottomRight = size(BottomRight);
    put(BottomLeft, 0, 0);
    put(BottomRight, width - bottomRight.width, 0);
    put(TopRight, width - topRight.width, height - topRight.height);
    put(TopLeft, 0, height - topLeft.height);

    // In a frame 100 wide with lower corners 20 and 30 wide, the bottom edge gets 50. An empty
    // corner measures zero and leaves its room to the edge.
    stretchX(Bottom, width - bottomLeft.width - bottomRight.width);
    put(Bottom, bottomLeft.width, 0);
    stretchY(Left, height - bottomLeft.height - topLeft.height);
    put(Left, 0, bottomLeft.height);
    stretchY(Right, height - bottomRight.height - topRight.height);
    put(Right, width - size(Right).width, bottomRight.height);
    stretchX(Top, width - topLeft.width - topRight.width);
    put(Top, topLeft.width, height - size(Top).height);

    stretchX(Middle, width - size(Left).width - size(Right).width);
    stretchY(Middle, height - size(Top).height - size(Bottom).height);
    put(Middle, size(Left).width, size(Bottom).height);
    return size_;
}

void ZVBorderLayout::stretchX(Cell cell, float room) {
    ZVLayoutItem* item = itemByIndex(cell);
    // Margins aren't scaled, so they come off the room first. A cell without a widget is left
    // alone.
    if (Node* part = item->getWidget())
        part->setScaleX(factor(room - item->getMargin()->getMarginSize().width, part->getContentSize().width));
}

void ZVBorderLayout::stretchY(Cell cell, float room) {
    ZVLayoutItem* item = itemByIndex(cell);
    if (Node* part = item->getWidget())
        part->setScaleY(factor(room - item->getMargin()->getMarginSize().height, part->getContentSize().height));
}

}  // namespace Zelvan
