#include "UI/controls/SecondTap.h"

#include "core/Names.h"
#include "core/Screen.h"
#include "engine/input/Touch.h"
#include "engine/input/TouchDelegate.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/nodes/Node.h"
#include "engine/objects/Ref.h"
#include "engine/platform/Clock.h"

#include <algorithm>
#include <limits>
#include <utility>
#include <vector>

namespace Zelvan {

namespace {
constexpr float fingertip = 20;
// Microseconds. Who touches what has only just come up was on his way before he saw it.
constexpr long long impatience = 500'000, doubleTap = 300'000, reaction = 400'000, moment = 2'000'000;

struct Arrival {
    Weak<const Node> button;
    long long time = 0;
};
using Arrivals = std::vector<Arrival>;

float tremble() {
    return fingertip * std::max(uiScale(), 1.0f);
}

struct Tap {
    Ref<const Touch> touch;  // told to all buttons under the finger
    Point place;
    long long time = 0;
    unsigned number = 0;
    bool wantsSecond = false;
    long long pause = moment;    // since the last one, if that was at the same place
    Arrivals before{}, since{};  // what was seen there before this tap, after the last one; and after this one

    bool wasWithin(long long microseconds) const {
        const long long since = Clock::microseconds() - time;
        return touch && since >= 0 && since < microseconds;  // the clock may have been set back
    }
    bool isAt(const Point& other) const { return (other - place).length() < tremble(); }
};

Tap& last() {
    static auto* tap = new Tap;
    return *tap;
}

bool isNear(const Rect& area, const Point& place) {
    const float edge = tremble();
    return place.x > area.minX() - edge && place.x < area.maxX() + edge && place.y > area.minY() - edge &&
           place.y < area.maxY() + edge;
}

const Arrival* arrivalOf(const Node* button, const Arrivals& arrivals) {
    const auto found = std::ranges::find_if(arrivals, [=](const Arrival& one) { return one.button.lock() == button; });
    return found == arrivals.end() ? nullptr : &*found;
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
        const long long now = Clock::microseconds();
        const long long pause = tap.wasWithin(moment) && tap.isAt(touch->location()) ? now - tap.time : moment;
        tap = {Ref(touch), touch->location(), now, tap.number + 1, false, pause, std::move(tap.since)};
    }
    tap.wantsSecond |= wantsSecond;
    return tap.number;
}

void noteShown(const Node* button, const Rect& place) {
    Tap& tap = last();
    if (!tap.wasWithin(moment) || !isNear(place, tap.place) || arrivalOf(button, tap.since)) return;
    tap.since.push_back({button, Clock::microseconds()});
}

bool isStrayTap(unsigned lastOfButton, const Node* button) {
    const Tap& tap = last();
    if (lastOfButton + 1 == tap.number || tap.pause >= moment) return false;
    const Arrival* arrival = arrivalOf(button, tap.before);
    return tap.pause < impatience || (button && (!arrival || tap.time - arrival->time < reaction));
}

void forgetTaps() {
    last().touch = nullptr;
}

}  // namespace Zelvan
