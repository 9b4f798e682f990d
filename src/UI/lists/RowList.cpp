/*
 * Stacks nodes on the current page of a scroll. Rows are collected by add and get their places in
 * done, which then fits the page to their total height and scrolls to the top.
 */
#include "UI/lists/RowList.h"

#include "UI/Registry.h"
#include "UI/lists/ZVScroll.h"

namespace Zelvan {

ZVScroll* rowScroll(const Size& view) {
    return rowScroll(view, panel::plain);
}

ZVScroll* rowScroll(const Size& view, int pageType) {
    ZVScroll* scroll = ZVScroll::object();
    scroll->setScrollV(true);
    scroll->setFlipMargin(0);
    // The size comes before the page, since a page without its own size takes that of the scroll.
    scroll->setContentSize(view);
    scroll->addContentTemplate(pageType);
    return scroll;
}

void registerRowPage(int pageType) {
    registerPanel(pageType, [] { return new ZVContentPlaneBase; });
}

RowList::RowList(ZVScroll* scroll) : scroll_(scroll) {
    if (!scroll->getCurContent()) {
        scroll->setFlipMargin(0);
        scroll->addContentTemplate(panel::plain);
    }
    clear();
}

RowList::~RowList() = default;

void RowList::clear() {
    rows_.clear();
    if (ZVContentPlaneBase* page = scroll_->getCurContent()) page->removeAllChildren();
}

void RowList::add(Node* row, float gap) {
    ZVContentPlaneBase* page = scroll_->getCurContent();
    if (!row || !page) return;
    page->addChild(row);
    // The first row has no row before it, so its gap is dropped.
    rows_.push_back({row, rows_.empty() ? 0 : gap});
}

void RowList::done(Order order) {
    float height = 0;
    for (const Row& row : rows_) height += row.gap + row.node->boundingBox().size.height;

    // y grows upwards. Rows 30 and 20 high with a gap of 8 make 58: FirstOnTop puts them at 28 and
    // 0, LastOnTop at 0 and 38.
    float y = order == FirstOnTop ? height : 0;
    for (const Row& row : rows_) {
        const float rowHeight = row.node->boundingBox().size.height;
        if (order == FirstOnTop)
            y -= row.gap + rowHeight;
        else
            y += row.gap;
        row.node->setAnchorPoint({});
        row.node->setPosition(row.node->getX(), y);
        if (order == LastOnTop) y += rowHeight;
    }
    // gotoVTop reckons with the strip's length, so the new size has to be set first.
    scroll_->refreshCurrentContentTemplateSize({scroll_->getContentSize().width, height});
    scroll_->gotoVTop(0);
}

}  // namespace Zelvan
