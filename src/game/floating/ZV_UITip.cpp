/*
 * Finds a place on the screen for a tip beside an anchor node. addHint collects the sides to try;
 * show turns the anchor into a screen rectangle and tries them in turn, and the first side with
 * room ends the search, since each successful test also moves the tip. Placement reads the size
 * the tip has at that moment, so a tip has to be filled and sized before it is shown. The
 * background box follows each change of size.
 */
#include "game/floating/ZV_UITip.h"

#include "UI/Build.h"
#include "UI/Layers.h"
#include "UI/controls/ZVButton.h"
#include "UI/controls/ZV_UIStyleBox.h"
#include "engine/nodes/Director.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float gap = 3;

// Both corners are converted, so the scale of the node and its parents counts in the size. Minimum
// and absolute value keep the rectangle upright if the conversion swaps the corners.
Rect onScreen(Node* node) {
    const Size size = node->getContentSize();
    const Point a = node->toWorld({}), b = node->toWorld({size.width, size.height});
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)};
}
}  // namespace

ZV_UITip::ZV_UITip() : styleBox_(ZV_UIStyleBox::object()) {
    styleBox_->useTipStyle();
    place(styleBox_, center, 0, 0, this, layer::background);
    getCloseButton()->setVisible(false);
    setCloseOnOutsideTouch(true);
}

// The box is a child and does not stretch by itself, so it is resized and centred again here.
void ZV_UITip::setContentSize(const Size& size) {
    ZVWindows::setContentSize(size);
    styleBox_->setContentSize(size);
    styleBox_->setPosition(size.width / 2, size.height / 2);
}

// The position is not looked at: while the tip is shown, a touch beside it is accepted too.
bool ZV_UITip::touchBegan(Touch*) {
    return isVisible() && isRunning();
}

// Each call appends, so the order of calls comes first and the fixed order only ranks sides within
// one call: down, then left and right together, gives down, left, right.
void ZV_UITip::addHint(TipDir sides) {
    for (const TipDir side : {TipDir_Left, TipDir_Right, TipDir_Up, TipDir_Down})
        if (sides & side) hints_.push_back(side);
}

void ZV_UITip::show(Node* anchor) {
    setPosForSelf(anchor);
}

bool ZV_UITip::setPosForSelf(Node* anchor) {
    if (!anchor) return false;
    const Rect place = onScreen(anchor);
    return std::ranges::any_of(hints_, [&](TipDir side) { return placeBeside(place, side); });
}

void ZV_UITip::hangFrom(const Point& corner) {
    putAt(topLeft, {corner.x, std::max(corner.y, getHeight())});
}

bool ZV_UITip::placeBeside(const Rect& anchor, TipDir side) {
    const Size size = getSize(), screen = Director::getWindowSize();
    const float left = anchor.minX() - gap, right = anchor.maxX() + gap;
    const float above = anchor.maxY() + gap, below = anchor.minY() - gap;
    // Along the chosen side it slides until it is on the screen.
    const float x = std::min(anchor.minX(), screen.width - size.width), y = std::max(anchor.maxY(), size.height);
    // Room is tested before putAt, so a refused side leaves the tip unmoved. With an anchor from x
    // 200 and a tip 180 wide, left is 197 and the tip fits there.
    switch (side) {
        case TipDir_Left: return left >= size.width && putAt(topRight, {left, y});
        case TipDir_Right: return right + size.width <= screen.width && putAt(topLeft, {right, y});
        case TipDir_Up: return above + size.height <= screen.height && putAt(bottomLeft, {x, above});
        case TipDir_Down: return below >= size.height && putAt(topLeft, {x, below});
    }
    return false;
}

// True in each case, so that it can end the conditions in placeBeside.
bool ZV_UITip::putAt(const Point& anchorPoint, const Point& position) {
    setAnchorPoint(anchorPoint);
    setPosition(position);
    return true;
}

}  // namespace Zelvan
