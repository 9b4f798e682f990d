/*
 * Keeps the list of cells, puts their widgets into the host node and leaves positions to arrange()
 * of the derived class. Content comes in through fill(), which joins it to the host before the
 * cell holds it, and removal goes through letGo(). Nested layouts are given the same host. Changes
 * move nothing by themselves: cells get their places when updateByOrigin() runs.
 */
#include "UI/layouts/ZVLayout.h"

#include "UI/layouts/ZVLayoutItem.h"
#include "UI/widgets/ZVUIBase.h"

#include <algorithm>

namespace Zelvan {

namespace {
template <class Matches>
int indexWhere(const std::vector<Ref<ZVLayoutItem>>& items, Matches matches) {
    const auto found = std::find_if(items.begin(), items.end(), matches);
    return found == items.end() ? -1 : int(found - items.begin());
}
}  // namespace

ZVLayout::ZVLayout() = default;

ZVLayout::~ZVLayout() = default;

// Moves what is already in the cells too, down through nested layouts. With a null host the
// widgets are taken out of their parent.
void ZVLayout::setHostNode(Node* host) {
    host_ = host;
    for (const auto& item : items_) {
        attach(item->getWidget());
        if (item->getLayout()) item->getLayout()->setHostNode(host);
    }
}

void ZVLayout::attach(Node* widget) {
    if (!widget || widget->getParent() == host_) return;
    if (host_)
        host_->addChild(widget);
    else
        widget->removeFromParent(false);
}

// Cells

ZVLayoutItem* ZVLayout::itemByIndex(int index) const {
    return index >= 0 && index < int(items_.size()) ? items_[std::size_t(index)].get() : nullptr;
}

ZVMargin* ZVLayout::marginByIndex(int index) const {
    ZVLayoutItem* item = itemByIndex(index);
    return item ? item->getMargin() : nullptr;
}

int ZVLayout::indexOfWidget(const Node* widget) const {
    // Without this check null would match the first cell that has no widget.
    if (!widget) return -1;
    return indexWhere(items_, [=](const auto& item) { return item->getWidget() == widget; });
}

int ZVLayout::indexOfWidgetByTag(int tag) const {
    return indexWhere(items_, [=](const auto& item) {
        const Node* widget = item->getWidget();
        return widget && widget->getTag() == tag;
    });
}

int ZVLayout::indexOfLayout(const ZVLayout* layout) const {
    if (!layout) return -1;
    return indexWhere(items_, [=](const auto& item) { return item->getLayout() == layout; });
}

ZVLayoutItem* ZVLayout::insertItem(int index, int order) {
    // An index equal to the size is allowed and appends. The null returned otherwise makes fill()
    // do nothing.
    if (hasFixedCells() || index < 0 || index > int(items_.size())) return nullptr;
    auto item = make<ZVLayoutItem>();
    item->setOrder(order);
    return items_.insert(items_.begin() + index, item)->get();
}

// Works past the check in insertItem(), since layouts with fixed cells build their list with it. A
// count of zero or less adds nothing.
void ZVLayout::appendCells(int count) {
    for (; count > 0; --count) items_.push_back(make<ZVLayoutItem>());
}

void ZVLayout::fill(ZVLayoutItem* item, Node* widget) {
    if (!item || !widget) return;
    // Setting the same widget again must not take it out of the host.
    if (Node* old = item->getWidget(); old && old != widget) old->removeFromParent();
    attach(widget);
    item->setWidget(widget);
}

void ZVLayout::fill(ZVLayoutItem* item, ZVLayout* layout) {
    if (!item || !layout) return;
    layout->setHostNode(host_);
    item->setLayout(layout);
}

// Adding

void ZVLayout::addWidget(Node* widget) {
    // Taking over the last cell's order keeps an ascending list ascending, which
    // insertWidgetByOrder() relies on.
    if (widget) fill(insertItem(int(items_.size()), items_.empty() ? 0 : lastItem()->getOrder()), widget);
}

void ZVLayout::insertWidget(Node* widget, int index) {
    if (widget) fill(insertItem(index), widget);
}

void ZVLayout::insertWidgetByOrder(Node* widget, int order) {
    // With orders 1, 3, 3, 5 a new 3 goes to index 1, a 4 to index 3 and a 6 to the end.
    const int next = indexWhere(items_, [=](const auto& item) { return item->getOrder() >= order; });
    if (widget) fill(insertItem(next < 0 ? int(items_.size()) : next, order), widget);
}

void ZVLayout::addLayout(ZVLayout* layout) {
    insertLayout(layout, int(items_.size()));
}

void ZVLayout::insertLayout(ZVLayout* layout, int index) {
    if (layout) fill(insertItem(index), layout);
}

void ZVLayout::setWidgetByIndex(Node* widget, int index) {
    // Fixed cells may not have been made yet; in other layouts this does nothing, so the index
    // must already exist.
    allocCells();
    fill(itemByIndex(index), widget);
}

void ZVLayout::setWidgetByWidget(Node* old, Node* widget) {
    fill(itemByWidget(old), widget);
}

void ZVLayout::setLayoutByIndex(ZVLayout* layout, int index) {
    allocCells();
    fill(itemByIndex(index), layout);
}

void ZVLayout::setLayoutByLayout(ZVLayout* old, ZVLayout* layout) {
    fill(itemByLayout(old), layout);
}

// Taking out

void ZVLayout::letGo(const ZVLayoutItem* item) {
    if (item->getWidget() && detach_) item->getWidget()->removeFromParent();
    // The widgets of a nested layout leave the host whatever detach_ says.
    if (item->getLayout()) item->getLayout()->setHostNode(nullptr);
}

void ZVLayout::removeItemByIndex(int index) {
    // This reference keeps the cell alive after erase(), as letGo() still reads it.
    const Ref<ZVLayoutItem> item = itemByIndex(index);
    if (!item) return;
    items_.erase(items_.begin() + index);
    letGo(item.get());
}

void ZVLayout::removeContent(int index) {
    // Fixed cells are emptied instead of erased, so the others keep their index.
    if (!hasFixedCells()) return removeItemByIndex(index);
    const Ref<ZVLayoutItem> item = itemByIndex(index);
    if (!item) return;
    letGo(item.get());
    item->clear();
}

void ZVLayout::removeAllWidgets() {
    // Going backwards, erasing a cell doesn't shift those still to come.
    for (int i = int(items_.size()) - 1; i >= 0; --i) removeContent(i);
}

// Placing

void ZVLayout::updateByOrigin(const Point& origin) {
    // Stored without the margin, so that updateByLastOrigin() doesn't add it twice. Origin (20,
    // 10) with margins l = 5 and b = 3 puts the cells at (25, 13).
    info_.origin = origin;
    arrange(origin + Point(info_.margin.l, info_.margin.b), true);
}

Size ZVLayout::getFinalSize() {
    const Size cells = getInnerContentSize(), margins = info_.margin.getMarginSize();
    return {cells.width + margins.width, cells.height + margins.height};
}

bool ZVLayout::isSkipped(const ZVLayoutItem* item) {
    // A null or a widget of another type fails the cast, so empty cells and nested layouts are not
    // skipped.
    const auto* widget = dynamic_cast<const ZVUIBase*>(item->getWidget());
    return widget && !widget->getAllowLayout();
}

// Stops at the first missing cell and gives 0 if there is none at start. Two cells 30 and 40 wide,
// the last with a right margin of 5, give 70, or 65 when end names that margin.
float ZVLayout::lengthOf(int start, int count, float Size::*side, float ZVMargin::*end) const {
    float length = 0;
    ZVLayoutItem* last = nullptr;
    for (int i = start; i < start + count && itemByIndex(i); ++i) {
        last = itemByIndex(i);
        length += last->getFinalSize().*side;
    }
    return last && end ? length - last->getMargin()->*end : length;
}

}  // namespace Zelvan
