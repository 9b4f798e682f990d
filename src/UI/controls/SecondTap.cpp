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
// Microseconds. Who touches what has only just come up was on his way before he saw it.
constexpr long long impatience = 500'000, doubleTap = 300'000, glance = 250'000, moment = 2'000'000;

struct Tap {
    Ref<const Touch> touch;  // told to all buttons under the finger
    Point place;
    long long time = 0;
    unsigned number = 0;
    NextTap next = NextTap::any;
    long long pause = moment;      // since the last one
    bool isAgain = false;          // at the same place
    bool isBlind = false;          // it met what had only just come
    std::string question, before;  // the one that it asked, and the last one's

    bool wasWithin(long long microseconds) const {
        const long long since = Clock::microseconds() - time;
        return touch && since >= 0 && since < microseconds;  // the clock may have been set back
    }
    bool isAt(const Point& other) const { return (other - place).length() < fingertip * std::max(uiScale(), 1.0f); }
};

Tap& last() {
    static Tap tap;
    return tap;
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
    static Shield shield;
    if (last().next != NextTap::second && last().wasWithin(doubleTap)) shield.raise();
}

bool isForHint(const Touch* touch) {
    Tap& tap = last();
    if (tap.next == NextTap::more && tap.wasWithin(moment) && tap.isAt(touch->location())) return false;
    tap.touch = Ref(touch), tap.place = touch->location(), tap.time = Clock::microseconds();
    tap.next = NextTap::any;
    swallowSecondTap();
    return true;
}

unsigned rememberTap(const Touch* touch, NextTap next) {
    Tap& tap = last();
    if (tap.touch != touch) {
        const long long now = Clock::microseconds();
        const long long pause = tap.wasWithin(moment) ? now - tap.time : moment;
        const bool isAgain = pause < moment && tap.isAt(touch->location());
        tap = {Ref(touch), touch->location(), now, tap.number + 1, next, pause, isAgain, false, "", tap.question};
    }
    tap.next = std::max(tap.next, next);
    return tap.number;
}

bool isStrayTap(unsigned lastOfButton, long long seenFor) {
    Tap& tap = last();
    if (lastOfButton + 1 == tap.number || tap.pause == moment) return false;
    tap.isBlind |= seenFor < glance;
    return tap.isAgain && tap.pause < (seenFor < impatience ? moment : impatience);
}

bool isBlindTap() {
    return last().isBlind;
}

bool asksAgain(const std::string& question) {
    Tap& tap = last();
    tap.question = question;
    return !tap.isAgain || tap.before == question;
}

void forgetTaps() {
    last().touch = nullptr;
}

}  // namespace Zelvan
