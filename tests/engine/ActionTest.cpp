#include "Witness.h"

namespace engine {

namespace {
struct Lamp : Actor, ColorNode, TweenTarget {
    std::vector<float> values;
    Lamp() : Actor("lamp") {}
    void updateTweenAction(float value, const char*) override { values.push_back(value); }
    void reset(Node* node) { node->setPosition(50, 50); }
    void stop() { stopAllActions(); }
};

struct Actions : Frames {
    Ref<Lamp> lamp = make<Lamp>();
    Actions() {
        scene()->addChild(lamp.get());
        take();
    }
    static CallAction* act(Lamp* lamp) { return call(lamp, &Actor::act); }
};
}  // namespace

TEST_F(Actions, EndExactlyWhereTheyShould) {
    struct {
        const char* name;
        IntervalAction* action;
        std::function<float(Lamp&)> value;
        float half, end;
    } const cases[] = {
        {"move to", MoveTo::create(1, {0.3f, 0}), [](Lamp& l) { return l.getX(); }, 5.15f, 0.3f},
        {"move by", MoveBy::create(1, {100, 0}), [](Lamp& l) { return l.getX(); }, 60, 110},
        {"back", MoveBy::create(1, {100, 0})->reverse(), [](Lamp& l) { return l.getX(); }, -40, -90},
        {"scale", ScaleTo::create(1, 3), [](Lamp& l) { return l.getScaleY(); }, 2, 3},
        {"turn the short way", RotateTo::create(1, 350), [](Lamp& l) { return l.getRotation(); }, 0, 350},
        {"fade in", FadeIn::create(1), [](Lamp& l) { return l.getOpacity(); }, 127, 255},
        {"fade out", FadeOut::create(1), [](Lamp& l) { return l.getOpacity(); }, 127, 0},
        {"fade to", FadeTo::create(1, 100), [](Lamp& l) { return l.getOpacity(); }, 150, 100},
        {"ease in", EaseIn::create(MoveTo::create(1, {110, 0}), 2), [](Lamp& l) { return l.getX(); }, 35, 110},
        {"at once", EaseIn::create(MoveTo::create(1, {110, 0}), 0), [](Lamp& l) { return l.getX(); }, 110, 110},
        {"past the end", EaseBackOut::create(MoveTo::create(1, {110, 0})), [](Lamp& l) { return l.getX(); }, 118.76975f,
         110},
        {"ease out", EaseOut::create(MoveTo::create(1, {110, 0}), 2), [](Lamp& l) { return l.getX(); }, 80.71068f, 110},
        {"scale apart", ScaleTo::create(1, 5, 3), [](Lamp& l) { return l.getScaleX() / l.getScaleY(); }, 1.5f,
         5.0f / 3},
        {"jump", JumpTo::create(1, {0, 10}, 15, 3), [](Lamp& l) { return l.getY(); }, 20, 10},
        {"curve", BezierTo::create(1, {90, 0}, {170, 0}, {0.3f, 0}), [](Lamp& l) { return l.getX(); }, 98.7875f, 0.3f},
        {"five times", Repeat::create(Sequence::create({Delay::create(0.2f), DisplaceBy::create({7, 0})}), 5),
         [](Lamp& l) { return l.getX(); }, 24, 45},
        {"faster", Speed::create(MoveBy::create(4, {100, 0}), 4), [](Lamp& l) { return l.getX(); }, 60, 110},
        {"show", Sequence::create({Delay::create(1), Show::create()}), [](Lamp& l) { return l.isVisible(); }, 0, 1},
        {"tween", Tween::create(1, "value", 4, 8), [](Lamp& l) { return l.values.back(); }, 6, 8},
        {"side by side", Spawn::create({Delay::create(0.2f), MoveTo::create(1, {0, 0})}),
         [](Lamp& l) { return l.getX(); }, 5, 0},
    };
    std::vector<Ref<IntervalAction>> held;
    for (const auto& c : cases) held.emplace_back(c.action);
    for (const auto& c : cases) {
        lamp->setPosition(10, 0);
        lamp->setScale(1);
        lamp->setRotation(10);
        lamp->setOpacity(200);
        lamp->setVisible(false);
        lamp->run(c.action);
        Director::frame(0.5f);
        EXPECT_NEAR(c.value(*lamp), c.half, 1e-4) << c.name;
        Director::frame(0.6f);
        EXPECT_EQ(c.value(*lamp), c.end) << c.name;
        EXPECT_EQ(lamp->actionCount(), 0) << c.name;
    }
}

TEST_F(Actions, OfASequenceHandOnTheTimeLeft) {
    lamp->run(Sequence::create({Delay::create(0.1f), callNode(lamp.get(), &Lamp::reset), act(lamp.get()),
                                MoveTo::create(1, {150, 50}), act(lamp.get())}));
    EXPECT_EQ(take(), Events{});
    Director::frame(0.6f);
    EXPECT_EQ(take(), Events{"lamp acts"});
    EXPECT_NEAR(lamp->getX(), 100, 1e-3);
    Director::frame(0.5f);
    EXPECT_EQ(take(), Events{"lamp acts"});
}

TEST_F(Actions, GoRoundWithoutLosingTimeAndThreeTimesAFrameWhenARoundTakesNone) {
    lamp->run(RepeatForever::create(Sequence::create({Delay::create(0.3f), act(lamp.get())})));
    for (int i = 0; i < 30; ++i) Director::frame(0.1f);
    EXPECT_EQ(take().size(), 10u);
    lamp->stopAllActions();
    lamp->run(RepeatForever::create(act(lamp.get())));
    Director::frame(0.1f);
    EXPECT_EQ(take().size(), 3u);
}

TEST_F(Actions, AtAnotherSpeedMakeTheirCallsAndHandOnTheRealTimeLeft) {
    Speed* hurried = Speed::create(Sequence::create({Delay::create(1), act(lamp.get())}), 4);
    EXPECT_EQ(hurried->getDuration(), 0.25f);
    lamp->run(Sequence::create({hurried, MoveBy::create(1, {100, 0})}));
    Director::frame(0.75f);
    EXPECT_EQ(take(), Events{"lamp acts"});
    EXPECT_NEAR(lamp->getX(), 50, 1e-3);

    lamp->run(Speed::create(Sequence::create({call(lamp.get(), &Lamp::stop), act(lamp.get())}), 2));
    Director::frame(0.1f);
    EXPECT_EQ(take(), Events{});
}

TEST_F(Actions, ThereAndBackForEverDoesNotDrift) {
    lamp->setPosition(0.1f, 100.3f);
    const Point start = lamp->getPosition();
    auto* up = MoveBy::create(0.5f, {33.3f, 0.7f});
    lamp->run(RepeatForever::create(Sequence::create({up, up->reverse()})));
    for (int i = 0; i < 40000; ++i) Director::frame(0.125f);
    EXPECT_NEAR(lamp->getX(), start.x, 1e-4);
    EXPECT_NEAR(lamp->getY(), start.y, 1e-4);
}

TEST_F(Actions, StoppedFromTheirOwnCallGoNoFurther) {
    lamp->run(Sequence::create({call(lamp.get(), &Lamp::stop), act(lamp.get())}));
    lamp->run(Spawn::create({Delay::create(0.5f), act(lamp.get())}));
    Director::frame(0.1f);
    EXPECT_EQ(take(), Events{});
    EXPECT_EQ(lamp->actionCount(), 0);
}

TEST_F(Actions, KeptByTheirMakerRunAnewOnAnotherNode) {
    const auto move = make<MoveTo>(1, Point(100, 0));
    const auto other = make<Lamp>();
    Director::getRunningScene()->addChild(other.get());
    lamp->run(move.get());
    Director::frame(0.5f);
    other->run(move.get());
    Director::frame(0.5f);
    EXPECT_EQ(lamp->getX(), 50);
    EXPECT_EQ(other->getX(), 50);
    EXPECT_EQ(lamp->actionCount(), 0);
}

TEST_F(Actions, AFadeInHidesTheNodeAtOnce) {
    lamp->run(Sequence::create({act(lamp.get()), Spawn::create({FadeIn::create(1), Delay::create(2)})}));
    EXPECT_EQ(lamp->getOpacity(), 0);
}

TEST_F(Actions, DoNotKeepTheirNode) {
    const Weak<Node> weak(lamp.get());
    lamp->run(RepeatForever::create(Delay::create(1)));
    lamp->removeFromParent(false);
    lamp = nullptr;
    EXPECT_FALSE(weak.lock());
    Director::frame(0.1f);
}

TEST_F(Actions, ACallHoldsItsTargetOrNot) {
    const auto strong = Ref<CallAction>(call(lamp.get(), &Actor::act)),
               weak = Ref<CallAction>(weakCall(lamp.get(), &Actor::act));
    lamp->removeFromParent();
    lamp = nullptr;
    take();
    weak->execute();
    strong->execute();
    EXPECT_EQ(take(), (Events{"lamp acts", "lamp acts"}));
    strong->setObject(nullptr);
}

TEST_F(Actions, AFollowedNodeStaysInTheMiddleAndTheGroundCoversTheWindow) {
    auto* ground = Layer::create();
    Director::getRunningScene()->addChild(ground);
    lamp->removeFromParent(false);
    ground->addChild(lamp.get());
    ground->run(Follow::create(lamp.get(), {0, 0, 2000, 640}));
    const std::pair<float, float> places[] = {{100, 0}, {1000, -520}, {1990, -1040}};
    for (const auto& [x, ground_x] : places) {
        lamp->setPosition(x, 300);
        Director::frame(0.1f);
        EXPECT_EQ(ground->getPosition(), Point(ground_x, 0));
    }
    lamp->removeFromParent();
    Director::frame(0.1f);
    EXPECT_EQ(ground->actionCount(), 0);
}

TEST_F(Actions, AnAnimationShowsItsFramesAndPutsTheOldOneBack) {
    struct Screen : Sprite {
        std::vector<float> widths;
        void setDisplayFrame(SpriteFrame* frame) override {
            Sprite::setDisplayFrame(frame);
            widths.push_back(getContentSize().width);
        }
    };
    const auto texture = make<Texture>(make<Image>(1, 1, std::vector<unsigned char>(4)).get());
    const auto frame = [&](float width) { return SpriteFrame::create(texture.get(), {0, 0, width, 1}); };
    const auto screen = make<Screen>();
    Director::getRunningScene()->addChild(screen.get());
    screen->setDisplayFrame(frame(9));
    const auto animation = make<Animation>(std::vector<Ref<SpriteFrame>>{frame(1), frame(2), frame(3)}, 0.1f);
    animation->setRestoring(true);
    screen->run(Animate::create(animation.get()));
    animation->frames().clear();
    for (int i = 0; i < 5; ++i) Director::frame(0.1f);
    EXPECT_EQ(screen->widths, (std::vector<float>{9, 2, 3, 9}));
    EXPECT_EQ(Animate::create(animation.get()), nullptr);
}

}  // namespace engine
