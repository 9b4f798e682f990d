#include "UI/controls/SecondTap.h"

#include "core/Names.h"
#include "core/Screen.h"
#include "engine/input/Touch.h"
#include "engine/input/TouchDelegate.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/platform/Clock.h"

#include <algorithm>
#include <limits>

namespace Zelvan {

namespace {
constexpr float fingertip = 27;  // some 3 mm on a phone: nobody hits the same spot twice
constexpr long long doubleTap = 300'000, pause = 850'000, reading = 1'000'000;  // microseconds

struct Tap {
    Point place;
    long long time = 0;
    NextTap next = NextTap::any;
    bool isCalm = false;  // it comes after a pause, and no panel has opened or closed since the one before
    int tag = 0;
    bool isTaken = false, isUnread = false, isForHint = false;
};
Tap last, present;  // the last one that did something
long long newSince = 0;
long long lookedAt = 0;  // when he last hit something, or went on to another place

// What changes is only noticed a little later. And the clock may have been set back.
bool isWithin(long long since, long long limit) {
    const long long passed = Clock::microseconds() - since;
    return passed > -glance && passed < limit;
}

bool isAgain() {
    return (present.place - last.place).length() < fingertip * std::max(uiScale(), 1.0f);
}

// Sees every touch before all else that can be touched.
class Finger : public TouchDelegate {
public:
    Finger() { TouchDispatcher::add(this, std::numeric_limits<int>::min(), true); }

private:
    bool touchBegan(Touch* touch) override {
        if (!present.isUnread || newSince >= present.time) {
            if (present.isTaken || !isAgain())
                lookedAt = present.time;
            else if (last.next == NextTap::closing)
                present.next = last.next;  // he still closes one window after the other
            last = present;
        }
        const bool isCalm = newSince < present.time && !isWithin(present.time, pause);
        present = {touch->location(), Clock::microseconds(), NextTap::any, isCalm};
        const bool hasChanged = last.isForHint || newSince >= last.time;
        const bool isSecondHalf = isAgain() && hasChanged && isWithin(last.time, doubleTap);
        return present.isUnread = isSecondHalf && last.next != NextTap::second;
    }
};
const Finger& finger = *new Finger;
}  // namespace

void noteNewSight() {
    newSince = Clock::microseconds();
}

bool isMeantFor(long long since, NextTap next, int tag) {
    present.next = std::max(present.next, next);
    if (!present.isTaken) present.tag = tag;  // what lies beneath is asked, too
    present.isTaken = true;
    const long long came = isAgain() ? std::max(since, newSince) : since;
    const bool hasRead = last.time == 0 || (isAgain() && came < lookedAt);
    if (next == NextTap::second || hasRead) return true;
    const bool isRow = next == last.next && next > NextTap::second;
    const bool isNew = isAgain() && !isRow && !(present.isCalm && tag != 0 && tag == last.tag);
    present.isUnread |= isWithin(came, isNew ? reading : glance);
    return !isNew || !isWithin(last.time, doubleTap);
}

// What closes by a touch beside it is no older than the last sight.
bool mayAct(NextTap next) {
    return isMeantFor(next == NextTap::closing ? newSince : 0, next) && !isUnread();
}

bool isUnread() {
    return present.isUnread;
}

bool isRepeated() {
    present.isUnread |= isAgain() && !present.isCalm && isWithin(last.time, reading);
    return present.isUnread;
}

bool isForHint() {
    if (last.next == NextTap::more && isAgain()) return false;
    return present.isForHint = true;
}

void forgetTaps() {
    last = present = {};
}

}  // namespace Zelvan
