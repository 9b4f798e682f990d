/*
 * Runs timed calls on objects. One list owns the timers and ticks them in the order they were
 * added, while a chain per target serves to find, pause and end them. An ended timer leaves its
 * chain at once but stays in the list until tick has gone through, so calls may add and end timers
 * freely. beginFrame must come before each tick.
 */
#include "engine/nodes/Scheduler.h"

#include "engine/nodes/Node.h"
#include "engine/objects/Ref.h"
#include "engine/platform/MainThread.h"

#include <algorithm>
#include <cassert>
#include <cmath>
#include <memory>
#include <unordered_map>
#include <vector>

namespace engine {

namespace {
// Frames of 0.1 s must make 0.3 s in three steps, whatever floats say.
constexpr double almost = 1e-6;

struct Timer {
    Weak<Object> target;
    CallDt member;  // null: ended
    double interval, gone = 0;
    bool paused, once;
    Timer* next = nullptr;  // of the same target

    // Interval 0 is never due here, or the loop in tickOne would not end; tickOne lets such timers
    // through by itself.
    bool isDue() const { return member && !paused && interval > 0 && gone + almost >= interval; }
};

struct Timers {
    std::vector<std::unique_ptr<Timer>> inOrder;
    // The head of each target's chain, newest first. A target without running timers has no entry.
    std::unordered_map<const Object*, Timer*> byTarget;
    std::size_t due = 0;  // how many of them this frame ticks
    bool hasEnded = false;
};

Timers& timers() {
    static Timers all;
    return all;
}

Timer* firstOf(const Object* target) {
    const auto found = timers().byTarget.find(target);
    return found == timers().byTarget.end() ? nullptr : found->second;
}

// The timer must still be in its target's chain, so never end one twice. A null member is the mark
// by which tick later frees it.
void end(Timer* timer) {
    const auto chain = timers().byTarget.find(timer->target.address());
    // Points at the link and not at the timer, so the head and later ones are unhooked in the same
    // way.
    Timer** link = &chain->second;
    while (*link != timer) link = &(*link)->next;
    *link = timer->next;
    if (!chain->second) timers().byTarget.erase(chain);
    timer->member = nullptr;
    timers().hasEnded = true;
}

Timer* find(CallDt member, const Object* target) {
    Timer* timer = firstOf(target);
    while (timer && !(timer->member == member)) timer = timer->next;
    return timer;
}

// Timers of an object that died leave when they fall due; until then another may have taken its address.
void endThoseOfTheDead(const Object* target) {
    Timer* timer = firstOf(target);
    // Looking at the first is enough: as this runs before each add, a chain never mixes timers of
    // a dead object with those of a living one.
    if (!timer || timer->target.lock()) return;
    while ((timer = firstOf(target))) end(timer);
}

void add(CallDt member, Object* target, float seconds, bool paused, bool once) {
    auto timer = std::make_unique<Timer>(Timer{target, member, std::max(seconds, 0.0f), 0, paused, once});
    Timer*& first = timers().byTarget[target];
    timer->next = first;
    first = timer.get();
    // The list may grow during a tick; the timers themselves don't move, so references to them
    // hold.
    timers().inOrder.push_back(std::move(timer));
}

void tickOne(Timer& timer, float dt) {
    if (!timer.member || timer.paused) return;
    timer.gone += dt;
    if (timer.interval > 0 && !timer.isDue()) return;
    // Keeps the target alive through the calls, even if one of them gives up its last other
    // reference.
    const Ref<Object> target = timer.target.lock();
    if (!target) return end(&timer);
    do {
        const float step = timer.interval > 0 ? float(timer.interval) : dt;
        // The rest counts on: with interval 0.1 and dt 0.25 there are two calls with step 0.1, and
        // 0.05 remains.
        timer.gone = timer.interval > 0 ? timer.gone - timer.interval : 0;
        const CallDt member = timer.member;
        // Ended before the call, so that the member can schedule itself again and get a new timer.
        // The copy above is needed because end clears the member.
        if (timer.once) end(&timer);
        member(target.get(), step);
    } while (timer.isDue());
}
}  // namespace

void Scheduler::schedule(CallDt member, Object* target, float seconds, bool paused) {
    assert(MainThread::isCurrent());
    if (!member || !target) return;
    endThoseOfTheDead(target);
    Timer* timer = find(member, target);
    if (!timer) return add(member, target, seconds, paused, false);
    // If 2.5 s have gone by and the new interval is 1, gone becomes 1.5: one call in the next
    // tick, with 0.5 carried on.
    timer->interval = std::max(seconds, 0.0f);
    timer->once = false;
    // Several of the new intervals may have gone by: that is one call at once, not many.
    if (timer->interval > 0 && timer->gone > timer->interval)
        timer->gone = timer->interval + std::fmod(timer->gone, timer->interval);
}

void Scheduler::scheduleOnce(CallDt member, Object* target, float delay, bool paused) {
    assert(MainThread::isCurrent());
    if (!member || !target) return;
    endThoseOfTheDead(target);
    unschedule(member, target);
    add(member, target, delay, paused, true);
}

void Scheduler::unschedule(CallDt member, Object* target) {
    if (Timer* timer = member ? find(member, target) : nullptr) end(timer);
}

void Scheduler::unscheduleAll(Object* target) {
    while (Timer* timer = firstOf(target)) end(timer);
}

void Scheduler::pause(Object* target) {
    for (Timer* timer = firstOf(target); timer; timer = timer->next) timer->paused = true;
}

void Scheduler::resume(Object* target) {
    for (Timer* timer = firstOf(target); timer; timer = timer->next) timer->paused = false;
}

void Scheduler::beginFrame() {
    timers().due = timers().inOrder.size();
}

void Scheduler::tick(float dt) {
    Timers& all = timers();
    // Goes only as far as beginFrame counted, so timers added by these calls wait. The removal
    // below may leave fewer than due, hence the new count before the next tick.
    for (std::size_t i = 0; i < all.due; ++i) tickOne(*all.inOrder[i], dt);
    if (!std::exchange(all.hasEnded, false)) return;
    std::erase_if(all.inOrder, [](const auto& timer) { return !timer->member; });
}

void Scheduler::forgetNodes() {
    // end doesn't touch inOrder, so the loop may go on. Timers of dead targets are passed over,
    // since lock gives null.
    for (const auto& timer : timers().inOrder)
        if (timer->member && dynamic_cast<Node*>(timer->target.lock().get())) end(timer.get());
}

}  // namespace engine
