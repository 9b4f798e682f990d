#include "features/story/sweeps/ZV_UIMissionPracticeBaseNavBar.h"

#include "scene/hud/ZVLeftProArea.h"

namespace Zelvan {

namespace {
constexpr int buyTouched = 100;
}

ZV_UIMissionPracticeBaseNavBar* ZV_UIMissionPracticeBaseNavBar::object() {
    return autoreleased(new ZV_UIMissionPracticeBaseNavBar);
}

void ZV_UIMissionPracticeBaseNavBar::loadUIFace() {
    setLeftButton("ui_mission_practice", "导航_扫荡.png");
    addStaminaCells(buyTouched);
}

void ZV_UIMissionPracticeBaseNavBar::ZVOnTouch(Object* data, int tag) {
    if (tag == buyTouched) return ZVLeftProArea::event_buy_power();  // as on the main screen
    StaminaNavBar::ZVOnTouch(data, tag);
}

}  // namespace Zelvan
