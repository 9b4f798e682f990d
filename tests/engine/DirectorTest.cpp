#include "Witness.h"

namespace engine {

namespace {
struct SceneChanges : Frames {
    static Stage* stage(const char* name) { return autoreleased(new Stage(name)); }
};
}  // namespace

TEST_F(SceneChanges, TheOldSceneIsGoneBeforeTheNextEnters) {
    Director::run(stage("never"));
    Director::run(stage("town"));
    EXPECT_EQ(Director::getRunningScene(), nullptr);
    Director::frame(0);
    EXPECT_EQ(take(), (Events{"town enters", "town is there", "never dies"}));

    Director::replace(stage("cave"));
    Director::frame(0);
    EXPECT_EQ(take(), (Events{"town leaves", "town is cleaned up", "town dies", "cave enters", "cave is there"}));
}

TEST_F(SceneChanges, AFadeRunsBothScenesAndEndsTheOldOneBeforeTheNewIsThere) {
    hooks::sceneHasKind = [](Scene*, int) { return true; };
    Stage* town = stage("town");
    Director::run(town);
    Director::frame(0);
    take();
    Stage* cave = stage("cave");
    for (Stage* each : {town, cave}) each->schedule(&Stage::tick, 0.6f);
    Director::replace(new FadeTransition(1.2f, cave));

    Director::frames(1);
    EXPECT_EQ(take(), (Events{"cave enters", "town ticks", "cave ticks"}));
    EXPECT_EQ(Director::findScene(1), nullptr);
    Director::frames(0.2f);
    EXPECT_EQ(take(), (Events{"town ticks"}));
    Director::frame(1 / 30.0f);
    EXPECT_EQ(take(), (Events{"cave ticks", "town leaves", "town is cleaned up", "town dies", "cave is there"}));
    EXPECT_EQ(Director::findScene(1), cave);
    hooks::sceneHasKind = [](Scene*, int) { return false; };
}

TEST_F(SceneChanges, ARequestDuringAFadeEndsItAtOnce) {
    Director::run(stage("town"));
    Director::frame(0);
    Director::replace(FadeTransition::create(1.2f, stage("cave")));
    Director::frames(0.5f);
    take();
    Director::replace(stage("city"));
    Director::frame(0);
    EXPECT_EQ(take(), (Events{"town leaves", "town is cleaned up", "town dies", "cave is there", "cave leaves",
                              "cave is cleaned up", "cave dies", "city enters", "city is there"}));
}

TEST_F(SceneChanges, TheNotificationNodeStaysAndIsDrawnInFront) {
    struct Place : Scene {
        void visit() override { seen.push_back("scene"); }
    };
    struct Notice : Node {
        void visit() override { seen.push_back("notice"); }
        void onExit() override { seen.push_back("left"); }
    };
    const auto notice = make<Notice>();
    notice->onEnter();
    Director::setNotificationNode(notice.get());
    for (int change = 0; change < 2; ++change) {
        Director::replace(autoreleased(new Place));
        Director::frame(0);
        EXPECT_EQ(take(), (Events{"scene", "notice"}));
    }
}

TEST_F(SceneChanges, AFadeTakesAllTouchesAway) {
    struct Pad : Layer {
        bool touchBegan(Touch*) override { return seen.push_back("began"), true; }
        void touchCancelled(Touch*) override { seen.push_back("cancelled"); }
        void touchEnded(Touch*) override { seen.push_back("ended"); }
    };
    const auto pad = make<Pad>();
    pad->setTouchEnabled(true);
    scene()->addChild(pad.get());
    Input::touch(Input::began, 1, 5, 5);
    Director::replace(FadeTransition::create(0.1f, Scene::create()));
    Director::frame(0);
    EXPECT_EQ(take(), (Events{"began", "cancelled"}));
    Input::touch(Input::ended, 1, 5, 5);
    Input::tap(5, 5);
    EXPECT_EQ(take(), Events{});
}

TEST_F(Frames, ServeInputThenTimersThenActionsThenTheSceneChangeAndDrawLast) {
    struct Drawn : Actor {
        using Actor::Actor;
        void visit() override { tell("is drawn"); }
    };
    struct Pad : Layer {
        Actor* actor = nullptr;
        bool touchBegan(Touch*) override {
            actor->tell("is touched");
            actor->schedule(&Actor::tick);
            actor->run(call(actor, &Actor::act));
            return false;
        }
    };
    Scene* here = scene();
    auto* actor = autoreleased(new Drawn("he"));
    auto* pad = autoreleased(new Pad);
    pad->actor = actor;
    pad->setTouchEnabled(true);
    here->addChild(pad);
    here->addChild(actor);
    take();

    Input::touch(Input::began, 1, 0, 0);
    Director::frame(0.1f);
    EXPECT_EQ(take(), (Events{"he is touched", "he is drawn"}));  // both start in the next frame
    Director::replace(Scene::create());
    Director::frame(0.1f);
    EXPECT_EQ(take(), (Events{"he ticks", "he acts", "he leaves", "he is cleaned up", "he dies"}));
}

TEST_F(Frames, WhatAHandlerRemovesLivesToTheEndOfItsFrame) {
    struct Guest : Actor {
        using Actor::Actor;
        void go(float) {
            removeFromParent();
            tell("is gone");
        }
    };
    Scene* here = scene();
    auto* guest = new Guest("guest");
    here->addChild(guest);
    guest->release();
    guest->schedule(&Guest::go);
    take();
    Director::frame(0.1f);
    EXPECT_EQ(take(), (Events{"guest leaves", "guest is cleaned up", "guest is gone", "guest dies"}));
}

// What a test leaves behind may point to what went with it.
TEST_F(Frames, AnotherViewCallsNothingOfTheOneBefore) {
    struct Keeper : TextFieldDelegate {
        bool onDetach(TextField*) override { return seen.push_back("asked"), false; }
    } keeper;
    Scene* here = scene();
    auto* field = TextField::create("", "", 20);
    field->setDelegate(&keeper);
    here->addChild(field);
    field->attachToKeyboard();
    autoreleased(new Actor("he"));

    View::open(View::none, 960, 640);
    TextField::create("", "", 20)->attachToKeyboard();
    Director::frame(0);
    EXPECT_EQ(take(), Events{});
}

TEST_F(Frames, StandStillWhileTheAnimationIsStopped) {
    scene()->schedule(&Scene::setRotation);
    Director::stopAnimation();
    Director::frames(1);
    EXPECT_EQ(Director::getRunningScene()->getRotation(), 0);
    Director::startAnimation();
    Director::frame(0.5f);
    EXPECT_EQ(Director::getRunningScene()->getRotation(), 0.5f);
}

// A request may block the game for half a minute: nothing may jump to its end then.
TEST_F(Frames, AGapCountsAsOneOrdinaryStep) {
    scene()->schedule(&Scene::setRotation);
    const std::pair<double, float> steps[] = {{0.02, 0.02f}, {0.2, 0.2f}, {0.3, 1 / 30.0f}, {1000, 1 / 30.0f}};
    for (const auto& [gone, counted] : steps) {
        Clock::step(gone);
        Director::mainLoop();
        EXPECT_NEAR(Director::getRunningScene()->getRotation(), counted, 1e-5) << gone;
    }
}

}  // namespace engine
