/*
 * Checks which delegates hear of a touch, and in what order. A Pad notes its name and a sign for
 * each event: + began, ~ moved, - ended, x cancelled. Input::touch() only queues an event and
 * Director::frame() delivers it, so the phases passed to one touch() call arrive in one frame.
 * Claiming a touch brings its later events, and a delegate that also swallows keeps it from those
 * behind. Pads can run an action in the middle of an event, to change the dispatcher while it
 * works.
 */
#include "Witness.h"

namespace engine {

namespace {
struct Pad : Node, TouchDelegate {
    std::string name;
    bool claims = true, covers = false;
    std::function<void()> then = nothing();  // once, at the next event

    explicit Pad(std::string n) : name(std::move(n)) {}
    // The event is noted and the action run before claims is read, so the action can still change
    // the answer.
    bool touchBegan(Touch*) override { return tell("+"), claims; }
    bool isUnder(Touch*) override { return covers; }
    void touchMoved(Touch* touch) override {
        tell("~");
        moved = touch->location() - touch->previousLocation();
    }
    void touchEnded(Touch*) override { tell("-"); }
    void touchCancelled(Touch*) override { tell("x"); }

    Point moved;

private:
    void tell(const char* event) {
        seen.push_back(name + event);
        // The action is taken out of the pad before it runs, so it runs once, even if it leads to
        // another event.
        std::exchange(then, nothing())();
    }
};

struct Touches : Frames {
    Scene* here = scene();

    Ref<Pad> pad(const char* name, int priority = 0, bool swallows = false, Node* parent = nullptr, int zOrder = 0) {
        auto pad = make<Pad>(name);
        (parent ? parent : here)->addChild(pad.get(), zOrder);
        TouchDispatcher::add(pad.get(), priority, swallows);
        return pad;
    }

    static Events touch(std::initializer_list<int> phases, int id = 0, float x = 0, float y = 0) {
        for (int phase : phases) Input::touch(phase, id, x, y);
        Director::frame(0);
        return take();
    }
};
}  // namespace

TEST_F(Touches, AreOfferedByPriorityThenAncestorsThenWhatIsInFront) {
    struct Outsider : TouchDelegate {
        // Not a node, so it has no place in the scene. It comes after the nodes of equal priority
        // although it was registered first.
        bool touchBegan(Touch*) override { return seen.push_back("outsider+"), false; }
    } outsider;
    TouchDispatcher::add(&outsider, 0, true);
    const auto back = pad("back"), front = pad("front", 0, true, nullptr, 1), first = pad("first", -5);
    const auto inFront = pad("in front", 0, false, front.get(), -1), inBack = pad("in back", 0, false, back.get(), 9);
    for (const auto& each : {back, front, first, inFront, inBack}) each->claims = false;
    // Nobody claims this touch, so front and the outsider, though registered to swallow, hold
    // nothing back. Children come after their parent whatever their z order: -1 does not put one
    // behind it, nor does 9 lift one over another branch.
    EXPECT_EQ(touch({Input::began}), (Events{"first+", "front+", "in front+", "back+", "in back+", "outsider+"}));
    front->claims = first->claims = true;
    // The first pad claims without swallowing, so the touch goes on to front, which claims and
    // swallows it.
    EXPECT_EQ(touch({Input::began}, 1), (Events{"first+", "front+"}));
    EXPECT_EQ(touch({Input::moved, Input::ended}, 1), (Events{"first~", "front~", "first-", "front-"}));
}

TEST_F(Touches, AllMovesOfAFrameAreOne) {
    const auto one = pad("one", 0, true);
    Input::touch(Input::began, 0, 10, 600);
    Input::touch(Input::moved, 0, 11, 600);
    // This begin of a second finger lies between the two moves of the first, and they still become
    // one.
    Input::touch(Input::began, 1, 0, 0);
    Input::touch(Input::moved, 0, 30, 590);
    Director::frame(0);
    EXPECT_EQ(take(), (Events{"one+", "one~"}));
    // Measured from the begin at 10 and not from the dropped move at 11. Input counts y downwards,
    // so 600 to 590 is 10 upwards.
    EXPECT_EQ(one->moved, Point(20, 10));
}

TEST_F(Touches, ChangesTakeEffectAfterTheEventButRemovalAtOnce) {
    const auto one = pad("one", 1), two = pad("two", 2), three = pad("three", 3);
    Ref<Pad> late;
    one->then = [&] {
        TouchDispatcher::remove(two.get());
        TouchDispatcher::setPriority(three.get(), 0);
        late = pad("late", 9);
    };
    // The removed pad is skipped at once. The third keeps its old place for this event, and the
    // late one is not asked until the next touch.
    EXPECT_EQ(touch({Input::began}), (Events{"one+", "three+"}));
    touch({Input::ended});
    EXPECT_EQ(touch({Input::began}), (Events{"three+", "one+", "late+"}));

    // Registered anew during the touch: the claim stays.
    TouchDispatcher::remove(one.get());
    EXPECT_EQ(touch({Input::moved}), (Events{"three~", "late~"}));
    TouchDispatcher::add(one.get(), 5, true);
    // The pad gets the move without a new begin, now in the place its new priority of 5 gives it,
    // between 0 and 9.
    EXPECT_EQ(touch({Input::moved}), (Events{"three~", "one~", "late~"}));
}

TEST_F(Touches, ADelegateFollowsOneFinger) {
    const auto window = pad("window", 0, true), beneath = pad("beneath", 1);
    touch({Input::began});
    for (const bool isUnder : {true, false}) {
        window->covers = isUnder;
        // While the window holds finger 0, it is not offered finger 1. If it says the finger is
        // under it, the pad beneath hears nothing either; otherwise the touch passes through.
        EXPECT_EQ(touch({Input::began, Input::moved, Input::ended}, 1),
                  isUnder ? Events{} : (Events{"beneath+", "beneath~", "beneath-"}));
    }
    EXPECT_EQ(touch({Input::moved, Input::ended}), (Events{"window~", "window-"}));
}

TEST_F(Touches, ADelegateMayDieOfItsTouch) {
    auto one = pad("one");
    const auto two = pad("two", 1);
    // The exchange empties the variable first, and its temporary keeps the pad alive until
    // removeChild() has returned.
    one->then = [&] { here->removeChild(std::exchange(one, nullptr).get()); };
    EXPECT_EQ(touch({Input::began}), (Events{"one+", "two+"}));
    EXPECT_EQ(touch({Input::ended}), Events{"two-"});
}

TEST_F(Touches, TheLockKeepsNewOnesOutUntilNoneIsLeft) {
    const auto one = pad("one");
    touch({Input::began});
    TouchDispatcher::setMultiTouchLock(true);
    EXPECT_EQ(touch({Input::began, Input::ended}, 1), Events{});
    EXPECT_EQ(touch({Input::moved}), Events{"one~"});
    EXPECT_EQ(touch({Input::ended}), Events{"one-"});
    // Once the first finger is up, a new one gets in without another call to setMultiTouchLock().
    EXPECT_EQ(touch({Input::began}, 1), Events{"one+"});
}

TEST_F(Touches, EndWhenTheGameLeavesTheScreen) {
    const auto one = pad("one");
    touch({Input::began});
    Director::stopAnimation();
    // The cancellation comes from stopAnimation() itself, without waiting for a frame.
    EXPECT_EQ(take(), Events{"onex"});
}

}  // namespace engine
