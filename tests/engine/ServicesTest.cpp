/*
 * Checks the engine's basic services: random numbers, clock, log, notifications and application
 * start. They are reached through static calls and free functions, so what one test sets, such as
 * a seed or a clock time, lives in the process and not in a fixture. Each test therefore sets the
 * state it depends on before reading any results.
 */
#include "engine/objects/Notifications.h"
#include "engine/objects/Ref.h"
#include "engine/platform/Application.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Journal.h"
#include "engine/platform/Log.h"
#include "engine/platform/Random.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <functional>

using namespace engine;

TEST(Random, GivesTheSequenceOfTheCLibrary) {
    for (long seed : {0L, 1L, 20130512L, -3L, 5000000000L}) {
        srand48(seed);
        Random::seed(seed);
        for (int i = 0; i < 100; ++i) ASSERT_EQ(Random::next(), lrand48());
    }
}

TEST(Clock, ThirtyStepsAreASecond) {
    Clock::set(1'000'000'000'000'000);
    // The remainder of a step must not be lost: 1800 steps cut to 33333 microseconds would make
    // 59.9994 seconds and read as 59.
    for (int i = 0; i < 30 * 60; ++i) Clock::step(1 / 30.0);
    EXPECT_EQ(Clock::seconds(), 1'000'000'060);
    const std::tm fields = Clock::local(Clock::seconds());
    EXPECT_EQ(Clock::fromLocal(fields), Clock::seconds());
    Clock::runFreely();
    EXPECT_GT(Clock::seconds(), 1'000'000'060);
}

TEST(Log, TakesLinesOfAnyLength) {
    Journal::start();
    const std::string text(100000, 'x');
    log("%s%d", text.c_str(), 5);
    // The percent sign must come out as it went in, so the message is not taken for a format.
    androidLog(logDebug, "tag", "100%s");
    Journal::stop();
    log("not kept");
    ASSERT_EQ(Journal::entries().size(), 2u);
    EXPECT_EQ(Journal::entries()[0].text, text + "5");
    EXPECT_EQ(Journal::entries()[1].text, "tag: 100%s");
}

TEST(Notifications, ObserversMayComeAndGoDuringAPost) {
    struct Observer : Object {
        void hear(Object*) {
            ++calls;
            if (then) then();
        }
        int calls = 0;
        std::function<void()> then;
    };
    Observer leaving, coming;
    int calls = 0;
    auto panel = make<Observer>();
    panel->then = [&] {
        ++calls;
        Notifications::forget(&leaving, "event");
        Notifications::observe(&coming, &Observer::hear, "event");
        // Gives up the test's own reference while the panel's method is still running. The count
        // stays at 1 although the panel was registered twice and hears the first of two posts.
        panel = nullptr;
    };
    Notifications::observe(panel.get(), &Observer::hear, "event");
    Notifications::observe(panel.get(), &Observer::hear, "event");
    Notifications::observe(&leaving, &Observer::hear, "event");
    Notifications::post("other");
    Notifications::post("event");
    EXPECT_EQ(coming.calls, 0);
    Notifications::post("event");
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(leaving.calls, 0);
    EXPECT_EQ(coming.calls, 1);
}

TEST(Application, IsLaunchedOnce) {
    struct Game : Application {
        bool launched() override { return ++launches; }
        int launches = 0;
    } game;
    EXPECT_TRUE(Application::run());
    EXPECT_TRUE(Application::run());
    EXPECT_EQ(game.launches, 1);
}
