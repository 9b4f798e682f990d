// A world of its own for one test, without pictures, sounds or a server. Its first scene has entered.
#pragma once

#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/ZVSceneBase.h"
#include "core/ZVWorld.h"
#include "engine/nodes/Director.h"
#include "engine/platform/View.h"
#include "tests/support/Until.h"

class TestWorld {
public:
    explicit TestWorld(std::initializer_list<Zelvan::Member> values = {},
                       Zelvan::ZVSceneType scene = Zelvan::sceneLoading) {
        engine::View::open(engine::View::none, 960, 640);
        for (const Zelvan::Member& member : values) world()->set(member.value, member.key);
        if (scene != Zelvan::sceneLoading) world()->changeScene(scene);
        world();
        frames(1);
    }
    ~TestWorld() { end(); }
    TestWorld(const TestWorld&) = delete;
    TestWorld& operator=(const TestWorld&) = delete;

    // The game never does this. What still waits for the main thread belongs to this world, not to the next test's.
    static void end() {
        bool isDone = false;
        Zelvan::runOnMain(nullptr, [&] { isDone = true; });
        until([&] { return isDone; });
        engine::Director::setNotificationNode(nullptr);
        world()->onExit();
        world()->cleanup();
        world()->release();
    }

    static Zelvan::ZVWorld* world() { return Zelvan::ZVWorld::_instance(); }
    Zelvan::ZVWorld* operator->() const { return world(); }
    void frames(int count) const {
        while (count-- > 0) engine::Director::frame(1 / 30.0f);
    }
};
