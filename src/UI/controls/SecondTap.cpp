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
    long long pause = moment;          // since the last one
    bool isAgain = false;              // at the same place
    bool isBlind = false;              // it met what had only just come
    bool isStray = false;              // not meant for a button, nor for what lies beneath it
    std::string question{}, before{};  // the one that it asked, and the last one's

    bool wasWithin(long long microseconds) const {
        const long long since = Clock::microseconds() - time;
        return touch && since >= 0 && since < microseconds;  // the clock may have been set back
    }
    bool isAt(const Point& other) const { return (other - place).length() < fingertip * std::max(uiScale(), 1.0f); }
};

Tap last;
long long unreadUntil = 0;  // at the place of the last tap

// Comes before everything else that can be touched.
class Shield : public TouchDelegate {
public:
    void raise() {
        against_ = last.number;
        TouchDispatcher::add(this, std::numeric_limits<int>::min(), true);
    }

private:
    bool touchBegan(Touch* touch) override {
        if (last.wasWithin(doubleTap) && last.number == against_) return last.isAt(touch->location());
        TouchDispatcher::remove(this);
        return false;
    }

    unsigned against_ = 0;
};
}  // namespace

void swallowSecondTap(float unreadFor) {
    static Shield shield;
    unreadUntil = std::max(unreadUntil, Clock::microseconds() + static_cast<long long>(unreadFor * 1e6f));
    if (last.next != NextTap::second && last.wasWithin(doubleTap)) shield.raise();
}

bool isForHint(const Touch* touch) {
    if (last.next == NextTap::more && last.wasWithin(moment) && last.isAt(touch->location())) return false;
    last.touch = Ref(touch), last.place = touch->location();
    last.time = Clock::microseconds(), last.next = NextTap::any;
    swallowSecondTap();
    return true;
}

unsigned rememberTap(const Touch* touch, NextTap next) {
    if (last.touch != touch) {
        Tap tap{Ref(touch), touch->location(), Clock::microseconds(), last.number + 1, next};
        if (last.wasWithin(moment)) tap.pause = tap.time - last.time;
        tap.isAgain = tap.pause < moment && last.isAt(tap.place);
        if (!last.touch || !last.isAt(tap.place)) unreadUntil = 0;
        tap.isBlind = tap.time < unreadUntil;
        tap.before = last.question;
        last = tap;
    }
    last.next = std::max(last.next, next);
    return last.number;
}

bool isStrayTap(unsigned lastOfButton, long long seenFor) {
    if (lastOfButton + 1 == last.number || last.pause == moment) return last.isStray;
    last.isBlind |= seenFor < glance;
    return last.isStray |= last.isAgain && last.pause < (seenFor < impatience ? moment : impatience);
}

bool isBlindTap() {
    return last.isBlind;
}

bool asksAgain(const std::string& question) {
    last.question = question;
    return !last.isAgain || last.before == question;
}

void forgetTaps() {
    last.touch = nullptr;
}

}  // namespace Zelvan
