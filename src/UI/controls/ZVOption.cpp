#include "UI/controls/ZVOption.h"

namespace Zelvan {

ZVOption* ZVOption::object() {
    return autoreleased(new ZVOption);
}

bool ZVOption::touchBegan(Touch* touch) {
    const bool isSelected = !getStateNormal();
    if (isSelected && !canTouchSelected_) return false;
    return isHit(touch) && !justReleased();
}

void ZVOption::touchMoved(Touch* touch) {
    if (leavesTap(touch)) moved_ = true;
}

void ZVOption::touchEnded(Touch*) {
    if (!moved_) executeOnTouch(0);
    moved_ = false;
    releaseTimer_.restart();
}

}  // namespace Zelvan
