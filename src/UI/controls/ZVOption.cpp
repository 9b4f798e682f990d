#include "UI/controls/ZVOption.h"

namespace Zelvan {

ZVOption* ZVOption::object() {
    return autoreleased(new ZVOption);
}

bool ZVOption::touchBegan(Touch* touch) {
    const bool isSelected = !getStateNormal();
    if (isSelected && !canTouchSelected_) return false;
    return ZVUIBase::touchBegan(touch) && !justReleased();
}

void ZVOption::touchMoved(Touch* touch) {
    if (isFarStep(touch)) moved_ = true;
}

void ZVOption::touchEnded(Touch*) {
    if (!moved_) executeOnTouch(0);
    moved_ = false;
    releaseTimer_.restart();
}

}  // namespace Zelvan
