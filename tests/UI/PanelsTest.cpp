#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/SecondTap.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZVWindows.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/tips/ZVTipWindows.h"
#include "core/Callbacks.h"
#include "engine/input/Touch.h"
#include "protocol/Module_Pet_animal.h"
#include "protocol/Requests.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
enum Type { first = 51, second = 55, third = 56, sub = 58, closing = 86, tip = 107, growing = 127 };
Texts events;

// Writes down what happens to it, as "51 face".
struct Noted : ZVWindows {
    void note(const std::string& event) { events.push_back(std::to_string(getUIType()) + " " + event); }
    void setDialogInfo(ZV_DLG_INFO* info) override { note("info " + Zelvan::textOf(info->getAppendData(), "id")); }
    void loadUIFace() override {
        note("face");
        setBackground("ui_test", "window_400_300.png");
        scalePanel(this);
    }
    void appearDidFinish() override { note("appeared"); }
    void asyncProcessData(Dictionary* reply, int tag) override {
        note("reply " + std::to_string(tag) + " " + Zelvan::textOf(reply, "result"));
    }
    ~Noted() override { note("gone"); }
};

// Takes everything down over a reply.
struct Closing : Noted {
    void asyncProcessData(Dictionary*, int) override {
        openController()->closeSelf();
        note("closed all");
    }
};

// Gets a button in its middle a moment after each reply.
struct Growing : Noted {
    void asyncProcessData(Dictionary*, int) override {
        after(this, 0.1f, [this] {
            placeInMiddle(blankButton({100, 100}, this, 1), this);
            showHint("one more");
        });
    }
    void ZVOnTouch(Object*, int) override { note("touched"); }
};

// Wants every touch that the panels leave.
struct Behind : ZVUIBase {
    int touched = 0;
    Behind() {
        setEnableTouch(true);
        setTouchPriority(-2);  // as in scenes
    }
    bool touchBegan(Touch*) override { return ++touched; }
};

// Whoever touches it pays.
struct Dear : ZVContentPlaneBase {
    void loadUIFace() override { place(blankButton({960, 640}, this, 1), bottomLeft, 0, 0, this); }
    void ZVOnTouch(Object*, int) override {
        Module_Pet_animal::_instance()->sendFeed_pet_animal(box<unsigned char>(0));
    }
};

struct Tip : ZVContentPlaneBase {
    void loadUIFace() override { setContentSize({200, 150}); }
};

struct Panels : testing::Test {
    TestTown town;

    void SetUp() override {
        for (int type : {first, second, third}) registerPanel<Noted>(type);
        registerPanel<Noted>(sub);
        registerPanel<Closing>(closing);
        registerPanel<Growing>(growing);
        registerPanel<Tip>(tip);
        events.clear();
    }
    static ZVUIController* controller() { return ZVUIController::_instance(); }
    void open(int type, bool cached) {
        controller()->openWithDLGST(type, ZV_DLG_INFO::with(nullptr), cached);
        town.wait(0.1f);
    }
    static Texts take() { return std::exchange(events, {}); }
    int top() const { return town.current() ? town.current()->getUIType() : 0; }
};
}  // namespace

TEST_F(Panels, ComeAndGoInTheirOrder) {
    controller()->pushOpen(first, ZV_DLG_INFO::with(record({{"id", box(5)}})));
    EXPECT_EQ(take(), (Texts{"51 info 5", "51 face"}));
    town.wait(0.1f);
    EXPECT_EQ(take(), Texts{"51 appeared"});

    controller()->pushOpen(second);
    const int priorityAbove = town.current()->getTouchPriority();
    EXPECT_LT(priorityAbove, openPanel<Noted>(first)->getTouchPriority());
    controller()->openWithDLGST(third, ZV_DLG_INFO::with(nullptr));
    EXPECT_EQ(town.current()->getTouchPriority(), priorityAbove);
    town.wait(0.1f);
    EXPECT_EQ(take(), (Texts{"55 info ", "55 face", "56 info ", "56 face", "55 appeared", "56 appeared", "55 gone"}));

    town.close();
    EXPECT_EQ(top(), first);
    town.close();
    EXPECT_EQ(openController(), nullptr);
    EXPECT_EQ(take(), (Texts{"56 gone", "51 gone"}));
    controller()->pushOpen(200);
    EXPECT_EQ(top(), 0);
}

TEST_F(Panels, OfACacheHideAndComeBackAsTheyWere) {
    open(first, true);
    open(second, true);
    take();
    open(first, true);
    EXPECT_EQ(take(), Texts{"51 appeared"});
    EXPECT_FALSE(openPanel<Noted>(second)->isVisible());
    open(200, false);  // nobody registered it, but the hidden ones go
    EXPECT_EQ(take(), Texts{"55 gone"});

    // A panel without cache takes the place of the current one and clears the cache.
    open(third, false);
    EXPECT_EQ(controller()->getPanelCount(), 1);
    EXPECT_EQ(openPanel<Noted>(first), nullptr);
    // A closed one is made anew.
    open(first, true);
    town.close();
    open(first, true);
    EXPECT_TRUE(town.shows("window_400_300"));
}

TEST_F(Panels, OfACacheMayLieBeneathOthers) {
    open(first, true);
    town.open(second);
    open(third, true);  // hides the first one
    town.close();
    EXPECT_EQ(top(), first);
    EXPECT_TRUE(town.shows("window_400_300"));

    town.open(second);
    open(first, true);
    EXPECT_EQ(controller()->getPanelCount(), 1);

    town.open(second);
    open(third, false);  // clears the cache
    town.close();
    EXPECT_EQ(top(), 0);
}

TEST_F(Panels, AllCloseAtOnceForTheNextOne) {
    openWithBackdrop(first);
    controller()->pushOpen(second);
    town.wait(0.1f);
    EXPECT_TRUE(town.shows("界面背景"));
    take();
    controller()->close(true, 0);
    controller()->pushOpen(third);
    town.wait(0.1f);
    EXPECT_EQ(take(), (Texts{"56 info ", "56 face", "56 appeared", "55 gone", "51 gone"}));
    EXPECT_FALSE(town.shows("界面背景"));
    town.close();
    EXPECT_EQ(top(), 0);
}

TEST_F(Panels, GetTheRepliesThatAreTheirs) {
    auto* host = town.open(first);
    host->setParentUIType(third);
    auto* inner = new Noted;
    inner->setUIType(sub);
    host->addContent(inner);
    inner->release();
    take();
    const auto reply = record({{"result", box(3)}});
    const struct {
        int target, type, tag;
        Texts heard;
    } cases[] = {
        {first, first, 1, {"51 reply 1 3"}},
        {first, sub, 2, {"58 reply 2 3"}},
        {third, sub, 3, {"58 reply 3 3"}},
        {third, third, 4, {}},
        {second, second, 5, {}},
        {panel::controller, first, 6, {"51 reply 6 3"}},
    };
    for (const auto& [target, type, tag, heard] : cases) {
        controller()->asyncProcessDispatchEx(target, type, reply, tag);
        EXPECT_EQ(take(), heard) << tag;
    }
    controller()->asyncProcessDispatchWithDictionary(record({{"51", box(8)}, {"2", box(9)}}), reply);
    EXPECT_EQ(take(), Texts{"51 reply 8 3"});
}

TEST_F(Panels, MayCloseEverythingOverAReply) {
    town.open(closing);
    take();
    controller()->asyncProcessDispatch(closing, record({}), 1);
    town.wait(0.1f);
    EXPECT_EQ(take(), (Texts{"86 closed all", "86 gone"}));
}

TEST_F(Panels, LeaveNothingBehind) {
    const auto openAndClose = [&] {
        town.open(first);
        controller()->openWithDLGST(second, ZV_DLG_INFO::with(nullptr), true);
        town.close();
        town.tap(town.open(third), ZVWindows::closeTouched);
        EXPECT_EQ(top(), 0);
    };
    town.world()->onReceivedMemoryWarning();  // the first one makes the connection, which stays
    awaitNoQuestion();
    town.wait(61);  // for what earlier tests left behind, and for answers that don't come
    openAndClose();
    const auto living = Object::living();
    for (int opened = 3; opened < 1000; opened += 3) openAndClose();
    EXPECT_EQ(Object::living(), living);
}

TEST_F(Panels, OfWindowsKeepAllTouchesAndCloseBesideThem) {
    const auto behind = make<Behind>();
    town.scene()->addChild(behind.get());

    auto* window = dynamic_cast<ZVWindows*>(town.open(first));
    const Point beside(5, 5);
    town.tapAt(beside);
    EXPECT_EQ(top(), first);
    EXPECT_EQ(behind->touched, 0);
    town.open(second);
    window->setCloseOnOutsideTouch(true);
    town.close();
    town.tap(window);
    EXPECT_EQ(top(), first);
    town.tapAt(beside);
    EXPECT_EQ(top(), 0);
}

TEST_F(Panels, KeepTheSecondTapFromWhatLayBeneathThem) {
    const auto behind = make<Behind>();
    town.scene()->addChild(behind.get());
    for (const bool isBeside : {false, true}) {
        auto* window = dynamic_cast<ZVWindows*>(town.open(first));
        window->setCloseOnOutsideTouch(isBeside);
        const Size face = window->getContentSize();
        const Point place = isBeside ? Point(5, 5) : window->toWorld({face.width + 5, face.height - 44});
        behind->touched = 0;
        town.wait(0.3f);
        town.tapAt(place);
        EXPECT_EQ(top(), 0);
        town.tapAt(place);
        EXPECT_EQ(behind->touched, 0) << isBeside;
        town.wait(0.3f);
        town.tapAt(place);
        EXPECT_EQ(behind->touched, 1);
    }
}

TEST_F(Panels, LetNobodyPayForWhatHeHasNotRead) {
    registerPanel<Dear>(second);
    constexpr Point icon(200, 320);
    town.tapAt(icon);
    town.wait(2.5f);  // it loads
    town.open(second);
    town.tapAt(icon);
    EXPECT_EQ(town.sent(), Texts{}) << "it has just opened";

    auto* window = dynamic_cast<ZVWindows*>(town.open(first));
    const Point close = window->toWorld({window->getContentSize().width + 5, window->getContentSize().height - 44});
    town.wait(0.3f);
    town.tapAt(close);
    for (const Texts& expected : {Texts{}, Texts{"pet_animal.feed_pet_animal type=0"}}) {
        town.wait(0.6f);
        town.tapAt(close);
        EXPECT_EQ(town.sent(), expected) << "a window has just closed over it";
    }
}

TEST_F(Panels, StayOpenForASecondTapAtThePlaceThatOpenedThem) {
    constexpr Point cross(680, 426), beside(100, 100), trembling(15, 15);
    for (const Point& place : {cross, beside}) {
        town.tapAt(place);
        for (const Type type : {first, second}) dynamic_cast<ZVWindows*>(town.open(type))->setCloseOnOutsideTouch(true);
        town.wait(0.5f);
        town.tapAt(place + trembling);
        EXPECT_EQ(top(), second);
        town.wait(0.5f);
        for (const int beneath : {int(first), 0}) {
            town.tapAt(place);
            EXPECT_EQ(top(), beneath) << "one after the other";
            town.wait(0.5f);
        }
    }
}

TEST_F(Panels, CloseOneAtATapOnTheEdgeOfTheirButton) {
    town.open(first);
    auto* window = dynamic_cast<ZVWindows*>(town.open(second));
    window->setCloseOnOutsideTouch(true);
    const Size face = window->getContentSize();
    town.tapAt(window->toWorld(Point(face.width + 5, face.height - 44)));
    EXPECT_EQ(top(), first);
}

TEST_F(Panels, StayModalWhenOthersGoFromBeneathThem) {
    for (const bool isPurged : {true, false}) {
        open(first, isPurged);
        town.open(second);
        if (isPurged)
            open(second, false);
        else
            closePanel(first);
        const int beneath = town.current()->getTouchPriority();
        EXPECT_LT(town.open(third)->getTouchPriority(), beneath) << isPurged;
        closeAllPanels();
        town.wait(0.1f);
    }
    open(first, true);
    controller()->openWithDLGST(second, nullptr);
    town.wait(0.1f);
    EXPECT_EQ(openPanel<Noted>(first), nullptr);
}

TEST_F(Panels, TakeNoTouchesBeneathAnotherForWhatComesToThemLate) {
    const Node* beneath = town.open(growing);
    town.open(first);
    controller()->asyncProcessDispatch(growing, record({}), 1);
    town.wait(0.2f);
    take();
    const Point middle = beneath->getPosition();
    EXPECT_EQ(town.hint(), "one more");
    town.tapAt(middle);
    EXPECT_EQ(town.hint(), "");
    EXPECT_EQ(take(), Texts{});
    EXPECT_LT(town.open(second)->getTouchPriority(), openPanel<Noted>(first)->getTouchPriority());
    town.close();
    town.close();
    town.wait(0.3f);
    town.tapAt(middle);
    EXPECT_EQ(take(), (Texts{"55 info ", "55 face", "55 appeared", "55 gone", "51 gone", "127 touched"}));
}

TEST_F(Panels, OfTipsStandWhereTheScreenHasRoom) {
    const struct {
        Ref<Dictionary> data;
        Point anchor, place;
    } cases[] = {
        {recordOf({{"x", 900}, {"y", 100}}), {0, 1}, {760, 155}},
        {recordOf({{"x", 100}, {"y", 400}}), {0, 1}, {100, 400}},
        {recordOf({{"id", 1}}), {0.5f, 0.5f}, {480, 320}},
    };
    for (const auto& [data, anchor, place] : cases) {
        controller()->pushOpen(panel::tipWindows, ZV_DLG_INFO::with(data.get(), tip));
        town.wait(0.1f);
        EXPECT_EQ(town.current()->getAnchorPoint(), anchor);
        EXPECT_EQ(town.current()->getPosition(), place);
        EXPECT_EQ(town.pictures().size(), 9u);  // the frame
        town.close();
    }
    town.open(panel::tipWindows);  // around nothing
    EXPECT_EQ(top(), 0);
}
