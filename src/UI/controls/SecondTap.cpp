#include "UI/controls/SecondTap.h"

#include "core/Names.h"
#include "core/Screen.h"
#include "engine/input/Touch.h"
#include "engine/input/TouchDelegate.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/objects/Ref.h"
#include "engine/platform/Clock.h"

#include <algorithm>
#include <limits>

namespace Zelvan {

namespace {
constexpr float fingertip = 20;
constexpr long long impatience = 500'000, doubleTap = 300'000;  // microseconds

struct Tap {
    Ref<const Touch> touch;  // told to all buttons under the finger
    Point place;
    long long time = 0;
    unsigned number = 0;
    bool wantsSecond = false, isSecond = false;

    bool wasWithin(long long microseconds) const {
        const long long since = Clock::microseconds() - time;
        return touch && since >= 0 && since < microseconds;  // the clock may have been set back
    }
    bool isAt(const Point& other) const { return (other - place).length() < fingertip * std::max(uiScale(), 1.0f); }
};

Tap& last() {
    static auto* tap = new Tap;
    return *tap;
}

// Comes before everything else that can be touched.
class Shield : public TouchDelegate {
public:
    void raise() {
        against_ = last().number;
        TouchDispatcher::add(this, std::numeric_limits<int>::min(), true);
    }

private:
    bool touchBegan(Touch* touch) override {
        if (last().wasWithin(doubleTap) && last().number == against_) return last().isAt(touch->location());
        TouchDispatcher::remove(this);
        return false;
    }

    unsigned against_ = 0;
};
}  // namespace

void swallowSecondTap() {
    static auto* shield = new Shield;
    if (!last().wantsSecond && last().wasWithin(doubleTap)) shield->raise();
}

unsigned rememberTap(const Touch* touch, bool wantsSecond) {
    Tap& tap = last();
    if (tap.touch != touch) {
        const bool isSecond = tap.wasWithin(impatience) && tap.isAt(touch->location());
        tap = {Ref(touch), touch->location(), Clock::microseconds(), tap.number + 1, false, isSecond};
    }
    tap.wantsSecond |= wantsSecond;
    return tap.number;
}

bool isStrayTap(unsigned lastOfButton) {
    return last().isSecond && lastOfButton + 1 != last().number;
}

void forgetTaps() {
    last().touch = nullptr;
}

}  // namespace Zelvan
