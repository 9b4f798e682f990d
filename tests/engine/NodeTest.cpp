/*
 * Nodes are put into, moved within and taken out of a running scene, and the tests check their
 * order, their places and the calls they get on the way. Actors note each step as an event, and
 * take() hands over the events since it was last called. Many tests change the tree from inside
 * such a call, because entering and leaving walk through lists of children that the callee may
 * alter.
 */
#include "Witness.h"

namespace engine {

namespace {
// Joins the tags in the order of the children, so "3142" means that 3 is drawn first. It reads
// clearly only with tags of one digit.
std::string order(const Node& parent) {
    std::string tags;
    for (Node* child : parent.getChildren()) tags += std::to_string(child->getTag());
    return tags;
}

// The returned pointer is not retained, so it is good only while the parent holds the child.
Node* add(Node* parent, int zOrder, int tag) {
    auto* child = Node::create();
    parent->addChild(child, zOrder, tag);
    return child;
}
}  // namespace

TEST_F(Frames, ChildrenStandInTheOrderOfDrawing) {
    const auto parent = make<Node>();
    Node* one = add(parent.get(), 0, 1);
    // The two extreme orders would overflow if they were compared by subtraction.
    add(parent.get(), std::numeric_limits<int>::max(), 2);
    add(parent.get(), std::numeric_limits<int>::min(), 3);
    add(parent.get(), 0, 4);
    EXPECT_EQ(order(*parent), "3142");
    // Equal orders stand as they came. Setting the same order again puts the child behind its
    // equals, so 1 goes behind 4.
    parent->reorderChild(one, 0);
    EXPECT_EQ(order(*parent), "3412");
    one->setZOrder(-1);
    EXPECT_EQ(order(*parent), "3142");
    EXPECT_EQ(parent->childByTag(1), one);
    // Adding a child to the parent it already has changes nothing, not even its order of -1.
    parent->addChild(one);
    EXPECT_EQ(order(*parent), "3142");
    one->addChild(parent.get());  // its own ancestor
    EXPECT_EQ(parent->getParent(), nullptr);
}

TEST_F(Frames, NothingIsHarmless) {
    const auto node = make<Sprite>();
    Node* none = nullptr;
    scene()->addChild(node.get());
    node->addChild(none);
    node->removeChild(none);
    node->reorderChild(none, 1);
    // This one is a stranger to the node, and the second removeFromParent below finds no parent.
    node->removeChild(Node::create());
    node->removeFromParent();
    node->removeFromParent();
    node->schedule(nullptr);
    node->unschedule(&Node::setRotation);
    node->run(static_cast<MoveTo*>(nullptr));
    node->stopAction(Delay::create(1));
    node->setShader(nullptr);
    // Combined actions made of null parts must still be actions that can run, since the frames
    // below step them.
    for (IntervalAction* action : std::initializer_list<IntervalAction*>{
             Sequence::create({nullptr, nullptr}), Spawn::create(nullptr), RepeatForever::create(nullptr),
             EaseIn::create(nullptr, 2), call(nullptr, &Actor::act), callNode(node.get(), nullptr)})
        node->run(action);
    node->run(Follow::create(nullptr, {}));
    scene()->addChild(node.get());
    Director::replace(nullptr);
    Director::replace(FadeTransition::create(1, nullptr));
    TouchDispatcher::add(nullptr, 0, true);
    TouchDispatcher::remove(nullptr);
    ParallaxNode::create()->addChild(none, 0, {}, {});
    BarTimer::create(nullptr)->setPercentage(50);
    Notifications::observe(nullptr, nullptr, "");
    Notifications::post("");
    Animations::add(nullptr, "");
    Shaders::add("", nullptr);
    Director::frames(0.1f);
    // Had the null scene replaced the running one, the node would have left with it.
    EXPECT_TRUE(node->isRunning());
}

TEST_F(Frames, AChildEntersAndIsThereOnceHoweverItIsAdded) {
    struct Case {
        const char* when;
        bool whileEntering, whileFinishing, baseFirst;
    } const cases[] = {{"before entering", true, false, false},
                       {"after entering", true, false, true},
                       {"before it is there", false, true, false},
                       {"after it is there", false, true, true}};
    // The child is added before or after the base method, which passes the step on to the children
    // already there. Added before, it hears of the step from the base; added after, addChild has
    // to tell it. Neither way may tell it twice or not at all.
    struct Panel : Node {
        const Case& c;
        explicit Panel(const Case& c) : c(c) {}
        void build() { addChild(autoreleased(new Actor("child"))); }
        void onEnter() override {
            if (c.baseFirst) Node::onEnter();
            if (c.whileEntering) build();
            if (!c.baseFirst) Node::onEnter();
        }
        void onEnterTransitionDidFinish() override {
            if (c.baseFirst) Node::onEnterTransitionDidFinish();
            if (c.whileFinishing) build();
            if (!c.baseFirst) Node::onEnterTransitionDidFinish();
        }
    };
    Scene* here = scene();
    for (const auto& c : cases) {
        const auto panel = make<Panel>(c);
        here->addChild(panel.get());
        EXPECT_EQ(take(), (Events{"child enters", "child is there"})) << c.when;
        here->removeChild(panel.get());
        EXPECT_EQ(take(), (Events{"child leaves", "child is cleaned up"})) << c.when;
    }
}

TEST_F(Frames, WhoeverIsCalledMayRemoveAndMoveAnybody) {
    Scene* here = scene();
    const auto a = make<Actor>("a"), b = make<Actor>("b"), group = make<Actor>("group");
    group->addChild(a.get());
    group->addChild(b.get());

    // This runs while the group walks through its children. b has not entered yet, so it is
    // cleaned up without leaving.
    a->entering = [&] { b->removeFromParent(); };
    here->addChild(group.get());
    EXPECT_EQ(take(), (Events{"a enters", "b is cleaned up", "group enters", "a is there", "group is there"}));
}

TEST_F(Frames, WhoeverLeavesWhileItEntersIsToldOfEachStepOnce) {
    struct Hasty : Actor {
        using Actor::Actor;
        void onEnter() override {
            // It is gone before the base method runs, so "leaves" comes before "enters". The base
            // must then notice that it is out of the scene and not set it running.
            removeFromParent();
            Actor::onEnter();
        }
    };
    Scene* here = scene();
    const auto hasty = make<Hasty>("hasty");
    here->addChild(hasty.get());
    EXPECT_EQ(take(), (Events{"hasty leaves", "hasty is cleaned up", "hasty enters"}));
    EXPECT_FALSE(hasty->isRunning());

    // Out of a group that isn't there yet, into the scene that is.
    const auto group = make<Actor>("group"), child = make<Actor>("child");
    group->addChild(child.get());
    child->entering = [&] {
        // The child enters twice, and the second time its parent is the scene. Without the
        // condition it would leave again and start over.
        if (child->getParent() == group.get()) child->removeFromParent();
    };
    child->leaving = [&] { here->addChild(child.get()); };
    here->addChild(group.get());
    // The scene is already there, so the child is told both steps at once, before its old group
    // has even entered. The group must not tell it again.
    EXPECT_EQ(take(), (Events{"child enters", "child leaves", "child enters", "child is there", "group enters",
                              "group is there"}));
    // Left in place, the hook would put the child back into the scene when that is taken down.
    child->leaving = nothing();
}

// The leaving child goes over to another parent, or leaves again.
TEST_F(Frames, AChildMayChangeItsMindWhileItLeaves) {
    Scene* here = scene();
    const auto other = make<Node>();
    here->addChild(other.get());
    const auto child = make<Actor>("child");
    here->addChild(child.get());
    take();
    // The second removal comes while the first is at work, and each step must still be told once.
    child->leaving = [&] { child->removeFromParent(); };
    child->removeFromParent();
    EXPECT_EQ(take(), (Events{"child leaves", "child is cleaned up"}));

    here->addChild(child.get());
    child->leaving = [&] { other->addChild(child.get()); };
    take();
    child->removeFromParent();
    // No cleaning up here, as the child has a new parent by the time it has left.
    EXPECT_EQ(take(), (Events{"child leaves", "child enters", "child is there"}));
    EXPECT_TRUE(child->isRunning());
    EXPECT_EQ(child->getParent(), other.get());
    EXPECT_EQ(here->getChildren().size(), 1u);

    const auto next = make<Node>();
    child->leaving = [&] { child->addChild(next.get()); };  // a ring would never end
    // Moving the child makes it leave first, and its hook then takes next as a child. Going on
    // would close the ring, so the move is given up and the child ends without a parent.
    next->addChild(child.get());
    EXPECT_EQ(next->getParent(), child.get());
    EXPECT_EQ(child->getParent(), nullptr);
}

TEST_F(Frames, PlacesGoThroughEveryAncestor) {
    const auto ground = make<Layer>();
    ground->setPosition(10, 20);
    const auto panel = make<Node>();
    panel->setContentSize({100, 50});
    panel->setAnchorPoint({0.5f, 0.5f});
    panel->setPosition(200, 100);
    panel->setScale(2);
    ground->addChild(panel.get());
    // Twice 100 by 50 around (200, 100) starts at (100, 50). The ground adds (10, 20), which puts
    // the panel's corner at (110, 70) in the world.
    EXPECT_EQ(panel->boundingBox(), Rect(100, 50, 200, 100));
    EXPECT_EQ(panel->toWorld({0, 0}), Point(110, 70));
    EXPECT_EQ(panel->toLocal(Point(310, 170)), Point(100, 50));

    panel->setRotation(90);  // clockwise: what was up points right
    // The middle of the upper edge lies 25 above the anchor, or 50 when scaled. Turned to the
    // right that is 210 + 50 = 260.
    EXPECT_NEAR(panel->toWorld({50, 50}).x, 260, 1e-3);
    // A width of zero can't be undone, so every place maps to the origin instead of to infinity.
    panel->setScaleX(0);
    EXPECT_EQ(panel->toLocal(Point(310, 170)), Point(0, 0));

    ground->setScale(0.5f);  // around the window's centre, while it stands on its corner
    // The window is 960 by 640. Half its size around its centre starts at (240, 160), and the
    // position adds (10, 20).
    EXPECT_EQ(ground->boundingBox(), Rect(250, 180, 480, 320));
}

TEST_F(Frames, ParallaxChildrenFollowAtTheirOwnPace) {
    Scene* here = scene();
    auto* camera = ParallaxNode::create();
    here->addChild(camera);
    Node *far = Node::create(), *gone = Node::create();
    camera->addChild(far, 0, {0.5f, 1}, {30, 0});
    camera->addChild(gone, 0, {1, 1}, {});
    gone->removeFromParent();
    // The place is the camera's times the ratio plus the offset: -200 * 0.5 + 30 = -70, and 10 * 1
    // + 0 = 10.
    camera->setPosition(-200, 10);
    Director::frame(0);
    EXPECT_EQ(far->toWorld({}), Point(-70, 10));
    // A child that was removed must take its entry with it.
    EXPECT_EQ(camera->entries().size(), 1u);
    camera->entries()[0].offset = {0, 5};
    // The camera itself stays where it is, so it has to be told that an offset changed. The child
    // then stands at -100 and 10 + 5 = 15.
    camera->placeAnew();
    Director::frame(0);
    EXPECT_EQ(far->toWorld({}), Point(-100, 15));
}

}  // namespace engine
