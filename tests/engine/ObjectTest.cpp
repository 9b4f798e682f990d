/*
 * Objects count their own deaths, so each test can tell when one was destroyed and that it
 * happened once. They are dropped through references, autorelease pools and a handover to the main
 * thread, partly from other threads. The counters are plain integers, which works because they are
 * compared after a join or while a reference keeps the object alive.
 */
#include "engine/objects/Object.h"

#include "engine/objects/AutoreleasePool.h"
#include "engine/objects/Call.h"
#include "engine/objects/Ref.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/Journal.h"
#include "engine/platform/MainThread.h"

#include <gtest/gtest.h>

#include <thread>

using namespace engine;

namespace {
struct Counted : Object {
    explicit Counted(int* deaths) : deaths(deaths) {}
    ~Counted() override {
        // Raises the count from zero and lowers it again inside the destructor, which must not
        // start a second destruction.
        Ref<Object> mentionsItself(this);
        ++*deaths;
    }
    int* deaths;
};

struct Delegate {
    virtual ~Delegate() = default;
    int padding = 7;
};
// Delegate comes first and has data, so the Object part lies at another address than the panel. A
// call through an Object pointer has to shift it back, or it would write into the wrong place.
struct Panel : Delegate, Object {
    virtual void pressed(Object* button) { seen = button; }
    Object* seen = nullptr;
};
struct ShopPanel : Panel {
    void pressed(Object*) override { isShop = true; }
    bool isShop = false;
};
}  // namespace

TEST(Object, DiesOnceWhenItsDestructorHoldsItAgain) {
    int deaths = 0;
    const Weak<Counted> weak = [&] {
        auto object = make<Counted>(&deaths);
        Weak<Counted> seen = object.get();
        EXPECT_EQ(seen.lock(), object);
        return seen;
    }();
    EXPECT_EQ(deaths, 1);
    EXPECT_FALSE(weak.lock());
}

TEST(Object, IsNeverSeenHalfDeadByAnotherThread) {
    for (int round = 0; round < 50; ++round) {
        int deaths = 0;
        auto object = make<Counted>(&deaths);
        // Each successful lock must give a whole object, with its death still uncounted. The loop
        // ends at the first failed lock, and either thread may be the one that drops the last
        // reference.
        std::thread other([weak = Weak<Counted>(object.get())] {
            while (auto held = weak.lock()) ASSERT_EQ(*held->deaths, 0);
        });
        object = nullptr;
        other.join();
        EXPECT_EQ(deaths, 1);
    }
}

TEST(Object, IsListedWhileItLives) {
    int deaths = 0;
    const std::string name = "(anonymous namespace)::Counted";
    auto object = make<Counted>(&deaths);
#ifdef ENGINE_TRACK_OBJECTS
    EXPECT_EQ(Object::living()[name], 1);
#endif
    object = nullptr;
    // The name must vanish from the list altogether, not stay with a count of 0.
    EXPECT_EQ(Object::living().count(name), 0u);
}

TEST(Call, ReachesTheOverridingMemberOfATargetWithSeveralBases) {
    ShopPanel shop;
    Panel panel;
    const Call1 call = fn(&Panel::pressed);
    call(&shop, nullptr);
    call(&panel, &shop);
    EXPECT_TRUE(shop.isShop);
    EXPECT_EQ(panel.seen, &shop);
    EXPECT_TRUE(call == Call1(&Panel::pressed));
}

TEST(AutoreleasePool, ReleasesAsOftenAsAddedAndKeepsWhatComesMeanwhile) {
    struct Leaver : Object {
        explicit Leaver(int* deaths) : deaths(deaths) {}
        // Adds to the pool while the pool is being cleared.
        ~Leaver() override { (new Counted(deaths))->autorelease(); }
        int* deaths;
    };
    int deaths = 0;
    auto* twice = new Counted(&deaths);
    twice->retain();
    // Two references, two entries: the object dies once. What the Leaver adds meanwhile waits for
    // the second clear.
    twice->autorelease()->autorelease();
    (new Leaver(&deaths))->autorelease();
    AutoreleasePool::main().clear();
    EXPECT_EQ(deaths, 1);
    AutoreleasePool::main().clear();
    EXPECT_EQ(deaths, 2);
}

TEST(AutoreleasePool, OfAnotherThreadIsItsOwn) {
    // Static, so that the lambda needs no capture and fits the hook; thread_local, so that other
    // threads see null.
    static thread_local AutoreleasePool* own = nullptr;
    const auto before = hooks::threadPool;
    hooks::threadPool = [] { return own; };
    Journal::start();
    int deaths = 0, deathsInOwnPool = 0;
    std::thread([&] {
        (new Counted(&deaths))->autorelease();
        AutoreleasePool pool;
        own = &pool;
        (new Counted(&deathsInOwnPool))->autorelease();
        pool.clear();
        EXPECT_EQ(deathsInOwnPool, 1);
        EXPECT_EQ(deaths, 0);
        // Cleared before the pool is destroyed, so that the hook never returns a dead one.
        own = nullptr;
    }).join();
    EXPECT_EQ(deaths, 1);
    EXPECT_EQ(Journal::entries().size(), 1u);
    hooks::threadPool = before;
}

TEST(MainThread, DestroysWhatAnotherThreadHandsOver) {
    int deaths = 0;
    std::thread([&] {
        EXPECT_FALSE(MainThread::isCurrent());
        MainThread::destroy(new Counted(&deaths));
    }).join();
    // The other thread only hands the object over, and it lives until the main thread asks for the
    // handed over ones.
    EXPECT_EQ(deaths, 0);
    MainThread::destroyHandedOver();
    EXPECT_EQ(deaths, 1);
}
