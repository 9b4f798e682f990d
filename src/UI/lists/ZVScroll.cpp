/*
 * Lets the strip of a flip plane follow the finger and stay where it is released, instead of
 * snapping to a page. The base class moves the strip and measures the pull; touchMoved then makes
 * a neighbour current once enough of it has come into view, and settle corrects the place at the
 * end of a drag. In a column with one page, strip y 0 shows the page's bottom and negative values
 * show what lies higher up.
 */
#include "UI/lists/ZVScroll.h"

#include "engine/actions/changes/MoveTo.h"
#include "engine/platform/Log.h"

#include <algorithm>

namespace Zelvan {

ZVScroll* ZVScroll::object() {
    return autoreleased(new ZVScroll);
}

void ZVScroll::setArea(ZVUIBase* area) {
    area_ = area;
    if (!area) return;
    // Leaving the old parent may drop the last reference, so the area is held until it has its new
    // one.
    const Ref<ZVUIBase> held(area);
    area->removeFromParent();
    addChild(area);
    area->setAnchorPoint({0.5f, 0.5f});
    area->setPosition(getContentSize().width / 2, getContentSize().height / 2);
}

void ZVScroll::gotoVTop(float seconds) {
    // A strip of 500 in a view of 200 hides 300, so its top shows at y -300. One that fits is left
    // alone.
    const float hidden = strip_->getContentSize().height - view_->getContentSize().height;
    if (!vertical_ || hidden <= 0) return;
    const Point top(strip_->getX(), -hidden);
    strip_->stopAllActions();
    if (seconds == 0) return strip_->setPosition(top);
    strip_->run(MoveTo::create(seconds, top));
}

void ZVScroll::gotoVBottom() {
    if (!vertical_) return;
    strip_->stopAllActions();
    strip_->setPosition(strip_->getX(), 0);
}

void ZVScroll::refreshCurrentContentTemplateSize(const Size& size) {
    ZVContentPlaneBase* page = getCurContent();
    // With several pages the later ones would have to move too, so this handles a single page.
    if (!page || getTotalFlipNum() > 1) return;
    // Needs the page's old size, hence before setContentSize; the margin within the strip's length
    // is kept.
    setStripLength(along(strip_->getContentSize()) + along(size) - along(page->getContentSize()));
    page->setContentSize(size);
    const Size view = view_->getContentSize();
    if (vertical_) page->setPosition(0, size.height < view.height ? view.height - size.height - margin_ : 0);
    // What has become shorter must not lie outside the view.
    const float farthest = std::min(along(view) - along(strip_->getContentSize()), 0.0f);
    const float place = along(strip_->getPosition());
    strip_->setPosition(moved(strip_->getPosition(), std::clamp(place, farthest, 0.0f) - place));
}

void ZVScroll::keepPlace(float addedBelow) {
    constexpr float nearBottom = 10;
    // Whoever is within 10 of the bottom stays there and sees the new rows.
    if (strip_->getY() > -nearBottom) return;
    // Taken from the strip's present length, so the page must have its new size before this call.
    const float top = std::min(view_->getContentSize().height - strip_->getContentSize().height, 0.0f);
    strip_->setY(std::clamp(strip_->getY() - addedBelow, top, 0.0f));
}

// One that stands still leaves the finger to the cells in it.
bool ZVScroll::touchBegan(Touch* touch) {
    return canDrag_ && ZVFlipPlane::touchBegan(touch);
}

void ZVScroll::touchMoved(Touch* touch) {
    ZVFlipPlane::touchMoved(touch);
    const int next = dragging_ ? passedPage() : getCurFlipNum();
    if (next == getCurFlipNum()) return;
    log("***** current page num: %d, next: %d", getCurFlipNum(), next);
    // Unlike playFlip, this leaves the strip under the finger.
    turnTo(next);
}

void ZVScroll::touchEnded(Touch*) {
    endTouch();
    if (dragging_) settle();
}

void ZVScroll::touchCancelled(Touch* touch) {
    touchEnded(touch);
}

// The neighbour, once the finger has moved a third of the current page out of the view.
int ZVScroll::passedPage() const {
    const ZVContentPlaneBase* page = getCurContent();
    if (!page) return getCurFlipNum();
    const float onwards = vertical_ ? 1 : -1;  // columns move up to show what follows, rows to the left
    const float place = along(strip_->getPosition()), third = along(page->getContentSize()) / 3;
    // The pull must agree with the offset, because an earlier drag may have left the strip
    // displaced. In a row, a page 300 wide turns to the next once the strip is 100 left of its
    // place.
    const float way = pulled_ * onwards;
    const float passed = (place - stripPlace(getCurFlipNum())) * onwards;
    const int step = way > 0 && passed >= third ? 1 : way < 0 && -passed >= third ? -1 : 0;
    return std::clamp(getCurFlipNum() + step, 0, getTotalFlipNum() - 1);
}

// Springs back only from beyond the ends.
void ZVScroll::settle() {
    const ZVContentPlaneBase* page = getCurContent();
    if (!page) return slideTo(0);
    const int number = getCurFlipNum(), last = getTotalFlipNum() - 1;
    const float place = along(strip_->getPosition()), start = along(page->getPosition());
    const float hidden = page->getContentSize().height - view_->getContentSize().height;
    // A single tall page is corrected at once, without a slide: 500 high in a view of 200, a strip
    // at -350 goes to -300, and one at -120 stays.
    if (last == 0 && vertical_ && hidden > 0) {
        if (place >= 0)
            strip_->setY(start);
        else
            strip_->setY(std::max(place, -hidden));
        return;
    }
    // In a row whose last page starts at 600, a strip at -650 slides back and one at -550 stays.
    const bool isBeyondEnd = number == last && (vertical_ ? place >= -start : -place >= start);
    const bool isBeyondStart = number == 0 && (vertical_ ? place <= start : place >= start);
    if (last == 0 || isBeyondEnd || isBeyondStart) slideTo(number);
}

}  // namespace Zelvan
