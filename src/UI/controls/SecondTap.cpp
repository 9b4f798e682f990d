#include "UI/controls/SecondTap.h"

#include "UI/controls/ZVButton.h"
#include "core/Callbacks.h"
#include "engine/input/Touch.h"
#include "engine/platform/Clock.h"

namespace Zelvan {

namespace {
constexpr float fingertip = 20;
constexpr long long longestImpatience = 1'000'000;  // microseconds
Point lastPlace;
long long lastTime = 0;

bool liesUnderFinger(const ZVButton& button) {
    const Size size = button.getContentSize();
    const Rect area = button.getTouchArea() == Rect() ? Rect({}, size) : button.getTouchArea();
    const Point place = button.toLocal(lastPlace);
    return place.x > area.minX() - fingertip && place.x < area.maxX() + fingertip &&
           place.y > area.minY() - fingertip && place.y < area.maxY() + fingertip;
}
}  // namespace

void ignoreSecondTap(ZVButton* button, float seconds) {
    constexpr int timer = 1;
    button->setEnableTouch(false);
    after(
        button, seconds, [button] { button->setEnableTouch(true); }, timer);
}

void ignoreSecondTapWithin(const Node* node) {
    const long long since = Clock::microseconds() - lastTime;
    if (since < 0 || since > longestImpatience) return;  // the phone's clock may have been set back
    for (Node* child : node->getChildren()) {
        auto* button = dynamic_cast<ZVButton*>(child);
        if (button && button->getEnableTouch() && liesUnderFinger(*button)) ignoreSecondTap(button);
        ignoreSecondTapWithin(child);
    }
}

void rememberTap(const Point& place) {
    lastPlace = place;
    lastTime = Clock::microseconds();
}

}  // namespace Zelvan
