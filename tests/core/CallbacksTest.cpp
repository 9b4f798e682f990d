#include "core/Callbacks.h"

#include "core/threads/ZVHandlerObjectMgr.h"
#include "core/threads/ZVTaskThread.h"
#include "engine/nodes/Scene.h"
#include "engine/platform/Clock.h"
#include "tests/support/TestWorld.h"
#include "tests/support/Until.h"

#include <gtest/gtest.h>

#include <thread>

using namespace Zelvan;

namespace {
using Marks = std::vector<std::string>;

struct Dying : Object {
    std::function<void()> last;
    explicit Dying(std::function<void()> fn) : last(std::move(fn)) {}
    ~Dying() override { last(); }
};
}  // namespace

TEST(RunOnMain, RunsOneCallAFrameInOrderAndHoldsItsOwnerUntilThen) {
    const TestWorld test;
    Marks marks;
    runOnMain(make<Dying>([&] { marks.push_back("owner gone"); }).get(), [&] {
        marks.push_back("first");
        runOnMain(nullptr, [&] { marks.push_back("third"); });
    });
    std::thread([&] { runOnMain(nullptr, [&] { marks.push_back("second"); }); }).join();

    test.frames(1);
    EXPECT_EQ(marks, (Marks{"first", "owner gone"}));
    test.frames(1);
    EXPECT_EQ(marks, (Marks{"first", "owner gone", "second"}));
    test.frames(1);
    EXPECT_EQ(marks.back(), "third");
}

TEST(MainThreadQueue, AHandlerThatItsMakerKeepsCanBePostedAgain) {
    const TestWorld test;
    struct Counter : Object {
        int count = 0;
        void add(Object* data) { count += numOf(data); }
    };
    const auto counter = make<Counter>();
    const auto handler = make<ZVHandlerObject>(false);
    handler->setSelector(counter.get(), &Counter::add);
    handler->setUserData(box(2));
    for (int i = 0; i < 2; ++i) ZVHandlerObjectMgr::Instance()->PerformOnMainThread(handler.get());
    test.frames(3);
    EXPECT_EQ(counter->count, 4);
    EXPECT_EQ(handler->references(), 1);
}

TEST(RunOnWorker, HandsTheResultOverAndReleasesItsOwnerOnTheMainThread) {
    const TestWorld test;
    const auto main = std::this_thread::get_id();
    std::thread::id worked, diedOn;
    std::string result;
    runOnWorker(
        make<Dying>([&] { diedOn = std::this_thread::get_id(); }).get(),
        [&] {
            worked = std::this_thread::get_id();
            return std::string("found");
        },
        [&](std::string found) { result = std::move(found); });

    EXPECT_TRUE(until([&] { return diedOn != std::thread::id(); }));
    EXPECT_EQ(result, "found");
    EXPECT_NE(worked, main);
    EXPECT_EQ(diedOn, main);
}

TEST(TaskThread, RunsTasksInOrderWithTheirOwnPoolAndDropsWhatWaitsAtItsEnd) {
    const TestWorld test;
    struct Task : ZVHandlerObject {
        std::function<void()> work;
        explicit Task(std::function<void()> fn) : work(std::move(fn)) {}
        void DoHandler() override { work(); }
    };
    std::mutex lock;
    Marks marks;
    {
        ZVTaskThread thread(lock, 1);
        thread.addTask(new Task([&] {
            autoreleased(new Dying([&] { marks.push_back("released"); }));
            marks.push_back("first");
        }));
        thread.addTask(new Task([&] {
            marks.push_back("second");
            thread.stop();
        }));
        thread.addTask(new Task([&] { marks.push_back("never"); }));
        thread.start();
        while (thread.isRunning()) std::this_thread::yield();
    }
    EXPECT_EQ(marks, (Marks{"first", "released", "second"}));
}

TEST(After, RingsOnceForANodeOnTheStage) {
    const TestWorld test;
    Marks marks;
    const auto mark = [&](const char* text) { return [&marks, text] { marks.push_back(text); }; };
    auto* stage = test->getCurrentScene();
    const auto away = make<Node>();
    {
        const auto gone = make<Node>();
        after(gone.get(), 0.1f, mark("gone"));
    }
    after(away.get(), 0.1f, mark("away"));
    after(stage, 0.1f, mark("plain"));
    after(stage, 0.1f, mark("replaced"), 7);
    after(stage, 0.3f, mark("keyed"), 7);

    test.frames(8);
    EXPECT_EQ(marks, Marks{"plain"});
    test.frames(8);
    EXPECT_EQ(marks, (Marks{"plain", "keyed"}));
    stage->addChild(away.get());
    test.frames(2);
    EXPECT_EQ(marks, (Marks{"plain", "keyed", "away"}));
}

TEST(AfterRealTime, AlsoCountsTheTimeThatThePhoneIsPutAway) {
    const TestWorld test;
    int rung = 0, plain = 0;
    afterRealTime(test->getCurrentScene(), 600, [&] { ++rung; });
    after(test->getCurrentScene(), 600, [&] { ++plain; });
    Clock::step(598);
    test.frames(30);
    EXPECT_EQ(rung, 0);
    test.frames(90);
    EXPECT_EQ(std::pair(rung, plain), std::pair(1, 0));
}

TEST(After, LongTimersOfNodesThatAreGoneDoNotPileUp) {
    const TestWorld test;
    const auto held = make<Node>();
    for (int visit = 0; visit < 5; ++visit) after(make<Node>().get(), 3600, [held] {});
    after(test->getCurrentScene(), 1, [] {});
    test.frames(2);
    EXPECT_EQ(held->references(), 1);
}

TEST(IfAlive, DoesNothingOnceTheOwnerIsGone) {
    int calls = 0;
    auto owner = make<Object>();
    const auto call = ifAlive(owner.get(), [&] { ++calls; });
    call();
    owner = nullptr;
    call();
    EXPECT_EQ(calls, 1);
}
