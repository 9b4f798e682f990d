/*
 * Sizes a cell and places what it holds. Settings go through info(), which is the nested layout's
 * record if there is one and otherwise the cell's own, so hold() must carry some over when the
 * content changes. A widget is positioned here, while a nested layout gets a corner and places its
 * own cells.
 */
#include "UI/layouts/ZVLayoutItem.h"

#include "UI/layouts/ZVLayout.h"
#include "engine/nodes/Node.h"

namespace Zelvan {

namespace {
// How far the content stands from the start of its cell, on one axis.
float shift(int align, int start, int end, int middle, float free) {
    // In a cell of 100, content of 60 leaves 40 free: centred it moves by 20, at the end by 40, at
    // the start by 0. Content larger than its cell makes this negative and, when centred, hangs
    // over on both sides.
    if (align & (middle | LayoutAlignCenter)) return free / 2;
    return (align & end) && !(align & start) ? free : 0;
}

Point shift(int align, const Size& cell, const Size& content) {
    return {shift(align, LayoutAlignLeft, LayoutAlignRight, LayoutAlignHCenter, cell.width - content.width),
            shift(align, LayoutAlignBottom, LayoutAlignTop, LayoutAlignVCenter, cell.height - content.height)};
}
}  // namespace

ZVLayoutItem::ZVLayoutItem() = default;

ZVLayoutItem::~ZVLayoutItem() = default;

ZVLayoutInfo& ZVLayoutItem::info() {
    return layout_ ? layout_->getLayoutInfo() : info_;
}

void ZVLayoutItem::hold(Node* widget, ZVLayout* layout) {
    // These settings live in the layout's record, so they are copied before the layout is
    // replaced.
    if (layout_) {
        info_.align = getAlign();
        info_.autoCellSize = getAutoCellSize();
    }
    widget_ = widget;
    layout_ = layout;
    // Keeps the measured size, so that turning automatic size off later leaves the cell as large
    // as it was here.
    if (getAutoCellSize()) info().cellSize = getCellSize();
}

void ZVLayoutItem::setWidget(Node* widget) {
    hold(widget, nullptr);
}

void ZVLayoutItem::setLayout(ZVLayout* layout) {
    hold(nullptr, layout);
}

// Alignment and the automatic size setting stay.
void ZVLayoutItem::clear() {
    hold(nullptr, nullptr);
    info_.cellSize = {};
    info_.margin.clear();
}

Size ZVLayoutItem::getCellSize() const {
    if (getAutoCellSize() && widget_) return widget_->boundingBox().size;
    if (getAutoCellSize() && layout_) return layout_->getInnerContentSize();
    return info().cellSize;
}

void ZVLayoutItem::setCellSize(const Size& size) {
    setAutoCellSize(false);
    info().cellSize = size;
}

Size ZVLayoutItem::getFinalSize() const {
    if (layout_) return layout_->getFinalSize();
    if (!widget_) return {};
    const Size cell = getCellSize(), margins = info_.margin.getMarginSize();
    return {cell.width + margins.width, cell.height + margins.height};
}

void ZVLayoutItem::placeAt(const Point& corner) {
    // A nested layout adds its margins itself.
    if (layout_)
        return layout_->updateByOrigin(corner + shift(getAlign(), getCellSize(), layout_->getInnerContentSize()));
    if (!widget_) return;
    info_.origin = corner + Point(info_.margin.l, info_.margin.b);
    const Size box = widget_->boundingBox().size;
    const Point anchor = widget_->getAnchorPoint();
    // The position is that of the anchor point: a box of 40 by 20 with anchor (0.5, 0.5) adds (20,
    // 10) to its lower-left corner.
    widget_->setPosition(info_.origin + shift(getAlign(), getCellSize(), box) +
                         Point(anchor.x * box.width, anchor.y * box.height));
}

}  // namespace Zelvan
