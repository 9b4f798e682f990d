#include "UI/controls/SecondTap.h"

#include "UI/controls/ZVButton.h"
#include "core/Callbacks.h"
#include "core/Screen.h"
#include "engine/input/Touch.h"
#include "engine/input/TouchDelegate.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/platform/Clock.h"

#include <algorithm>
#include <limits>

namespace Zelvan {

namespace {
constexpr float fingertip = 20;
constexpr long long longestImpatience = 1'000'000, doubleTap = 300'000;  // microseconds
Point lastPlace;
long long lastTime = 0;
bool isSecondWanted = false;

bool wasTappedWithin(long long microseconds) {
    const long long since = Clock::microseconds() - lastTime;
    return since >= 0 && since < microseconds;  // the clock may have been set back
}

// Comes before everything else that can be touched.
class Shield : public TouchDelegate {
public:
    void raise() {
        tapTime_ = lastTime;
        TouchDispatcher::add(this, std::numeric_limits<int>::min(), true);
    }

private:
    bool touchBegan(Touch* touch) override {
        if (wasTappedWithin(doubleTap) && lastTime == tapTime_)
            return (touch->location() - lastPlace).length() < fingertip * std::max(uiScale(), 1.0f);
        TouchDispatcher::remove(this);
        return false;
    }

    long long tapTime_ = 0;
};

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
    if (!wasTappedWithin(longestImpatience)) return;
    for (Node* child : node->getChildren()) {
        auto* button = dynamic_cast<ZVButton*>(child);
        if (button && button->getEnableTouch() && liesUnderFinger(*button)) ignoreSecondTap(button);
        ignoreSecondTapWithin(child);
    }
}

void swallowSecondTap() {
    static auto* shield = new Shield;
    if (!isSecondWanted && wasTappedWithin(doubleTap)) shield->raise();
}

void rememberTap(const Point& place, bool wantsSecond) {
    const bool isSameTap = place == lastPlace && wasTappedWithin(doubleTap);  // all buttons under the finger hear of it
    isSecondWanted = wantsSecond || (isSameTap && isSecondWanted);
    lastPlace = place;
    lastTime = Clock::microseconds();
}

}  // namespace Zelvan
