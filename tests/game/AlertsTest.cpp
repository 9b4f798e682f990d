/*
 * Opens questions over the panels of a test town and answers them by tapping their words or fixed
 * points. The tests cover who gets a touch, which window an answer closes and when a question is
 * skipped because its box was ticked. An empty question means that no alert is open. The waits
 * matter, since a new alert does not take taps at once.
 */
#include "AccountCenter/RoleSession.h"
#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/ZVWindows.h"
#include "engine/files/UserDefaults.h"
#include "engine/input/Touch.h"
#include "game/Openers.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
struct Listener : ZVContentPlaneBase {
    int touches = 0;
    Listener() { setEnableTouch(true); }
    // The count is above zero after the first touch, so the panel claims whatever reaches it.
    bool touchBegan(Touch*) override { return ++touches; }
};

struct Wheel : ZVContentPlaneBase {
    // The button fills the whole panel, so a tap at any point of it asks the question.
    Wheel() { place(blankButton({960, 640}, this, 1), bottomLeft, 0, 0, this); }
    void ZVOnTouch(Object*, int) override {
        askSpend("花费50元宝?", "wheel", [] {});
    }
};
}  // namespace

TEST(Alerts, KeepEveryTouchFromThePanelBeneathOnAnyScreen) {
    TestTown town;
    View::open(View::none, 1920, 1080);
    registerPanel<Listener>(999);
    const auto* beneath = town.open<Listener>();
    askOk("确定吗?", {});
    town.wait(0.2f);
    // Two opposite corners of a screen wider in shape than the panels' 960 x 640, where an alert
    // of that size might leave a gap.
    for (const Point corner : {Point(2, 2), Point(1918, 1078)}) town.tapAt(corner);
    EXPECT_EQ(beneath->touches, 0);
    EXPECT_EQ(town.question(), "确定吗?");
}

TEST(Alerts, CloseTheirOwnWindowAndMayAskAgain) {
    TestTown town;
    // The second question opens while the first is being answered, and closing the first must not
    // take it along.
    askOk("一", [] { askOk("二", {}); });
    town.wait(0.2f);
    town.tap("确定");
    EXPECT_EQ(town.question(), "二");
    // Cancelling has to remove the alert from beneath this newer panel and leave the panel itself
    // open.
    const ZVContentPlaneBase* pushed = town.open(panel::plain);
    town.tap("取消");
    EXPECT_EQ(findPanel(panel::tipWindows), nullptr);
    EXPECT_EQ(town.current(), pushed);
}

TEST(Alerts, AreNotAnsweredByTheSecondTapOfAnImpatientFinger) {
    constexpr Point ok(450, 300);
    TestTown town;
    askOk("一", [] { askOk("二", {}); });
    town.wait(0.3f);
    // The first tap answers the first question. The other three fall on the second one, which is
    // too new to take them.
    for (int taps = 0; taps < 4; ++taps) town.tapAt(ok);
    EXPECT_EQ(town.question(), "二");
    town.wait(0.5f);
    town.tapAt(ok);
    EXPECT_EQ(town.question(), "");
}

TEST(Alerts, TheTickCountsAsItStandsAtTheEnd) {
    const struct {
        int taps;
        const char* button;
        bool asksAgain;
    } cases[] = {{1, "取消", false}, {2, "确定", true}, {1, "确定", false}};
    for (const auto& [taps, button, asksAgain] : cases) {
        TestTown town;
        // The setting is kept outside the town, so each case must begin with it cleared.
        UserDefaults::setBool(spendSetting("rune"), false);
        askSpend("花费5元宝?", "rune", [] {});
        town.wait(0.2f);
        for (int i = 0; i < taps; ++i) town.tap("下次不再提示");
        town.tap(button);
        bool spent = false;
        askSpend("花费5元宝?", "rune", [&] { spent = true; });
        // When the box was left ticked, the action runs within the call and no window opens.
        // Cancelling keeps a tick too, while two taps undo each other.
        EXPECT_EQ(spent, !asksAgain) << taps << button;
    }
}

TEST(Alerts, AreNotTickedByASecondTapWhereTheyWereOpened) {
    constexpr Point box(414, 331);
    TestTown town;
    UserDefaults::setBool(spendSetting("wheel"), false);
    registerPanel<Wheel>(998);
    auto* wheel = town.open<Wheel>();
    for (int taps = 0; taps < 2; ++taps) {
        // The first tap presses the wheel and opens the alert, whose box then lies under the same
        // finger. The second comes 0.6 seconds later, when alerts already take taps, and still
        // must not tick it.
        town.tapAt(box);
        town.wait(0.6f);
    }
    town.tap("取消");
    town.tap(wheel);
    EXPECT_EQ(town.question(), "花费50元宝?");
}

TEST(Alerts, AskWhoeverPlaysTheNextRole) {
    // Both ways to begin anew must forget the tick. The plus turns the lambda into a plain
    // function pointer, so that the two entries have one type.
    for (void (*const begin)() : {clearRoleSession, +[] { newIdentity(); }}) {
        TestTown town;
        UserDefaults::setBool(spendSetting("rune"), true);
        begin();
        askSpend("花费5元宝?", "rune", [] {});
        town.wait(0.2f);
        EXPECT_EQ(town.question(), "花费5元宝?");
    }
}

TEST(Alerts, OutliveTheLoadingNoticeThatTheyReplaced) {
    TestTown town;
    showLoadingNotice();
    town.wait(0.2f);
    EXPECT_TRUE(town.shows("加载中..."));
    askOk("连接已断开", {});
    // The notice is hidden only after the alert took its place, so this must not close the alert.
    hideLoadingNotice();
    town.wait(0.2f);
    EXPECT_EQ(town.question(), "连接已断开");
    EXPECT_FALSE(town.shows("加载中..."));
}
