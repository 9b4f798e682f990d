/*
 * Timers call a clerk that records the step it is given, while the tests run frames of chosen
 * length and count the calls. Scheduling the same member and target again alters the existing
 * timer, which most of the tests build on.
 */
#include "Witness.h"

namespace engine {

namespace {
struct Clerk : Object {
    std::vector<float> steps;
    std::function<void()> then = nothing();
    void tick(float dt) {
        steps.push_back(dt);
        // Runs after the step is recorded, so the hook can count the present call too.
        then();
    }
    // Empties the list, so each check counts only the calls since the one before.
    int ticks() { return int(std::exchange(steps, {}).size()); }
};

struct Timers : Frames {
    Clerk clerk;
    // The clerk is a member and dies before the base class, so its timers have to go first.
    ~Timers() override { Scheduler::unscheduleAll(&clerk); }
};
}  // namespace

TEST_F(Timers, FireAsOftenAsTheyFellDue) {
    struct {
        float interval, frame;
        int frames, calls;
    } const cases[] = {
        {0, 0.1f, 3, 3}, {0.3f, 0.1f, 2, 0}, {0.3f, 0.1f, 3, 1}, {0.02f, 1 / 30.0f, 30, 50}, {0.3f, 0.1f, 30, 10}};
    for (const auto& [interval, frame, frames, calls] : cases) {
        Scheduler::unscheduleAll(&clerk);
        Scheduler::schedule(&Clerk::tick, &clerk, interval);
        for (int i = 0; i < frames; ++i) Director::frame(frame);
        for (float step : clerk.steps) EXPECT_EQ(step, interval > 0 ? interval : frame);
        EXPECT_EQ(clerk.ticks(), calls) << interval << " in " << frames;
    }
}

TEST_F(Timers, SchedulingAgainChangesOnlyTheIntervalAndOnceStartsAnew) {
    for (const bool rests : {false, true}) {
        // Three of four seconds have passed when the interval drops to 1. They are kept, so the
        // next frame fires, but once and not three times.
        Scheduler::schedule(&Clerk::tick, &clerk, 4);
        Director::frames(3);
        if (rests) Scheduler::pause(&clerk);
        Scheduler::schedule(&Clerk::tick, &clerk, 1);
        Scheduler::resume(&clerk);
        Director::frame(0.1f);
        EXPECT_EQ(clerk.ticks(), 1) << rests;
    }

    Scheduler::scheduleOnce(&Clerk::tick, &clerk, 2);
    Director::frames(1.5f);
    // Starts from zero: 1.5 seconds are forgotten, and 1.9 more are not enough for 2.
    Scheduler::scheduleOnce(&Clerk::tick, &clerk, 2);
    Director::frames(1.9f);
    EXPECT_EQ(clerk.ticks(), 0);
    Director::frames(5);
    EXPECT_EQ(clerk.ticks(), 1);
}

TEST_F(Timers, MayBeChangedFromTheirOwnCall) {
    clerk.then = [this] { Scheduler::schedule(&Clerk::tick, &clerk, 2); };
    Scheduler::schedule(&Clerk::tick, &clerk, 1);
    // It fires at 1 and, with its new interval, next at 3, so between 2.9 and 3.1.
    Director::frames(2.9f);
    EXPECT_EQ(clerk.ticks(), 1);
    Director::frames(0.2f);
    EXPECT_EQ(clerk.ticks(), 1);

    clerk.then = [this] {
        Scheduler::unschedule(&Clerk::tick, &clerk);
        if (clerk.steps.size() < 3) Scheduler::schedule(&Clerk::tick, &clerk, 0.02f);
    };
    Director::frames(5);
    EXPECT_EQ(clerk.ticks(), 3);
}

TEST_F(Timers, EndWithTheirTarget) {
    auto dying = make<Clerk>();
    // Drops the only outside reference in the middle of the target's own call.
    dying->then = [&] { dying = nullptr; };
    Scheduler::schedule(&Clerk::tick, dying.get(), 0.01f);
    Scheduler::schedule(&Clerk::tick, &clerk, 0);
    Director::frames(0.2f);
    EXPECT_FALSE(dying);
    EXPECT_EQ(clerk.ticks(), 6);
}

TEST_F(Timers, OfANodeRestWhileItIsOutOfTheScene) {
    const auto actor = make<Actor>("he");
    actor->schedule(&Actor::tick, 1);
    Director::frames(2);
    Scene* here = scene();
    here->addChild(actor.get());
    actor->setVisible(false);
    Director::frames(0.6f);
    // Without cleaning up, the timer keeps its 0.6 seconds, gathered while invisible. Another 0.5
    // after the return makes it fire.
    here->removeChild(actor.get(), false);
    Director::frames(2);
    here->addChild(actor.get());
    take();
    Director::frames(0.5f);
    EXPECT_EQ(take(), Events{"he ticks"});
    // This removal cleans up, so the timer is gone for good.
    here->removeChild(actor.get());
    here->addChild(actor.get());
    take();
    Director::frames(2);
    EXPECT_EQ(take(), Events{});
}

}  // namespace engine
