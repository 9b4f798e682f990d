// Tells in one list what happens to it, so that a test reads as the order of events.
#pragma once

#include "engine/engine.h"

#include <gtest/gtest.h>

namespace engine {

using Events = std::vector<std::string>;

inline Events seen;

// Leaves the list empty as it hands it over, so a test compares just the events since the last
// call.
inline Events take() {
    return std::exchange(seen, {});
}

inline std::function<void()> nothing() {
    return [] {};
}

// Base must have the virtual hooks that are overridden here. On the way in Base does its part
// before the event is told and the callback runs. On the way out Base comes last, so a callback in
// leaving still meets a node that has not been through Base::onExit.
template <class Base>
struct Witness : Base {
    std::string name;
    std::function<void()> entering = nothing(), finishing = nothing(), leaving = nothing();

    explicit Witness(std::string n) : name(std::move(n)) {}
    // Told before Base's own destructor runs, so whatever that destroys tells of its end later.
    ~Witness() override { tell("dies"); }
    void tell(const char* event) { seen.push_back(name + " " + event); }

    void onEnter() override {
        Base::onEnter();
        tell("enters");
        entering();
    }
    void onEnterTransitionDidFinish() override {
        Base::onEnterTransitionDidFinish();
        tell("is there");
        finishing();
    }
    void onExit() override {
        tell("leaves");
        leaving();
        Base::onExit();
    }
    void cleanup() override {
        tell("is cleaned up");
        Base::cleanup();
    }
    void tick(float) { tell("ticks"); }
    void act() { tell("acts"); }
};

using Stage = Witness<Scene>;
using Actor = Witness<Node>;

struct Frames : testing::Test {
    Frames() {
        View::open(View::none, 960, 640);
        // The list is shared by the whole program, so what an earlier test left would otherwise
        // head this one.
        seen.clear();
    }

    // A scene that runs and tells nothing.
    Scene* scene() {
        auto* scene = Scene::create();
        Director::run(scene);
        Director::frame(0);
        return scene;
    }
};

}  // namespace engine
