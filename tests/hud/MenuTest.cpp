/*
 * Drives the town's menu bar the way a player and the server would: taps, waits of game time and
 * told function lists go in, and the buttons on screen, the sent requests and the world's flags
 * are compared. A list of functions names those already seen and those that are fresh; some fresh
 * ones wait as tips in the single ZV_UITipGuide until the quest answer lets them be shown. While
 * tips or their flights are pending, key::is_handle_function_list stays false.
 */
#include "UI/ContentTypes.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/FunctionIds.h"
#include "protocol/Requests.h"
#include "scene/hud/ZVMenuBarSystem.h"
#include "tests/support/HudTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
// Game seconds after which a button's flight must be over and the next tip may be open.
constexpr float flightSeconds = 11;

// The words of the buttons that are out, in the order of their places.
std::string menuOf(HudTown& town) {
    // The order is that of this list and isn't read from positions on screen. A button whose word
    // isn't listed doesn't appear in the answer.
    std::string words;
    for (const std::string word : {"人物", "布阵", "强化", "奇术", "命格", "帮派", "龙珠", "地图", "任务", "系统"})
        if (town.shows("菜单项_" + word)) words += (words.empty() ? "" : " ") + word;
    return words;
}

// Compares whole texts, so a request with parameters is found only if they are written out too.
bool has(const Texts& requests, const std::string& request) {
    return std::ranges::count(requests, request) != 0;
}

}  // namespace

TEST(FunctionList, FillsTheMenuAndHoldsBackWhatGetsATip) {
    // Rows three and four differ by the fresh 13: with 24 and 8 alone two tips wait and their
    // buttons are held back, with 13 added no tip is left and all three buttons are out at once.
    // Row one names 1 twice and still gets one button for it. The dungeon rows lack 任务 and 系统.
    const struct {
        ZVSceneType scene;
        std::vector<int> seen, fresh;
        const char* menu;
        int tips;
    } cases[] = {
        {sceneCity, {1, 5, 15, 35, 3, 1}, {}, "人物 布阵 强化 地图 任务 系统", 0},
        {sceneCity, {}, {5, 18, 33}, "人物 任务 系统", 0},
        {sceneCity, {1}, {24, 8}, "人物 强化 任务 系统", 2},
        {sceneCity, {}, {24, 8, 13}, "人物 奇术 命格 帮派 任务 系统", 0},
        {sceneInstanceDungeon, {5}, {24}, "人物 命格", 0},
        {sceneInstanceDungeon, {}, {5}, "人物 地图", 0},
    };
    // The tip guide outlives a town, yet each row has to start with none waiting: row four expects
    // 0 straight after row three ended with 2.
    for (const auto& [scene, seen, fresh, menu, tips] : cases) {
        HudTown town;
        town.enter(scene);
        town.tellFunctions(seen, fresh);
        // Folding and unfolding before the buttons are read shows that the menu comes back with
        // the same ones. Each half second lets the movement end.
        town.tap("menubar_popup");
        town.wait(0.5f);
        EXPECT_FALSE(town.hud()->getMenuBar()->isExpand());
        town.tap("menubar_popup");
        town.wait(0.5f);
        EXPECT_EQ(menuOf(town), menu);
        EXPECT_EQ(ZV_UITipGuide::_instance()->count(), tips) << menu;
        EXPECT_EQ(worldBool(key::is_handle_function_list), tips == 0) << menu;
    }
}

// The whole list is compared, so an extra request or another order fails as well. sent() gives
// only what was asked since its last call, which is why the second comparison is short.
TEST(FunctionList, AsksForWhatTheOpenFunctionsShow) {
    HudTown town({{"main_player_id", 7}});
    town.tellFunctions({function::faction}, {6, 31});
    EXPECT_EQ(town.sent(),
              (Texts{"player.sign_play_player_function game_function_id=31", "player.update_player_data data_type=16",
                     "player.update_player_data data_type=15", "player.update_player_data data_type=22",
                     "player.update_player_data data_type=23", "faction.get_blessing_count", "player.get_affiche_list",
                     "faction_war.notify_status", "faction_war.get_faction_war_gift_detail",
                     "player.receive_player_delay_notify_message"}));
    // 6 was told as fresh beside 31, but it is neither open nor signed for.
    EXPECT_FALSE(isFunctionOpen(6));

    town.enter(sceneWorldBoss);
    // A new list replaces the former one. Without faction in it, that function closes and its
    // requests aren't repeated.
    town.tellFunctions({function::upgrade});
    EXPECT_EQ(town.sent(), (Texts{"player.get_affiche_list",  // once more: no answer has come yet
                                  "player.receive_player_delay_notify_message"}));
    EXPECT_FALSE(isFunctionOpen(function::faction));
}

TEST(MenuBar, OpensAnItemAndGoesAway) {
    HudTown town;
    // A plain base panel is enough here, since only the type of the opened panel matters.
    registerPanel<ZVContentPlaneBase>(panel::roleList);
    town.tellFunctions({});
    town.tellFunctions({function::fate});  // once more, as when a session resumes: the menu stays out
    town.tap("菜单项_命格");
    ASSERT_TRUE(town.current());
    EXPECT_EQ(town.current()->getUIType(), panel::roleList);
    EXPECT_FALSE(town.hud()->getMenuBar()->isExpand());

    town.tap("menubar_popup");  // through the panel
    EXPECT_FALSE(town.hud()->getMenuBar()->isExpand());
    town.close();
    town.tap("menubar_popup");
    EXPECT_TRUE(town.hud()->getMenuBar()->isExpand());
    // A touch away from the buttons folds the menu too.
    town.tapAt({300, 300});
    EXPECT_FALSE(town.hud()->getMenuBar()->isExpand());
}

// The same item works as a switch: the first call starts practice and opens its panel, the second
// cancels it and closes the panel. In the bare town, which has no figure, neither call sends its
// request or opens anything.
TEST(MenuBar, PracticeStartsAndEndsButNeedsTheFigure) {
    for (const auto furnishing : {TestTown::bare, TestTown::lived}) {
        TestTown town({}, furnishing);
        registerPanel<ZVContentPlaneBase>(panel::playerPractice);
        const bool hasFigure = furnishing == TestTown::lived;
        openMenuItem(function::practice);
        EXPECT_EQ(has(town.sent(), "player.start_practice"), hasFigure);
        EXPECT_EQ(town.current() != nullptr, hasFigure);
        openMenuItem(function::practice);
        EXPECT_EQ(has(town.sent(), "player.cancel_practice"), hasFigure);
        EXPECT_FALSE(town.current());
    }
}

TEST(NewFunctions, AreShownInTurnBeforeTheTutorialGoesOn) {
    HudTown town;
    town.tellFunctions({}, {function::fate, function::research});
    // The tips don't start before this answer has come.
    town.reply("quest.town_quest_show");
    EXPECT_TRUE(town.shows("功能引导_命格"));
    town.tap("我知道了");
    town.wait(2);
    EXPECT_EQ(menuOf(town), "人物 命格 任务 系统");
    EXPECT_FALSE(town.current());

    // Together with the two seconds above this makes the full 11 since the tap.
    town.wait(flightSeconds - 2);
    EXPECT_TRUE(town.shows("功能引导_奇术"));
    town.tap("我知道了");
    town.wait(0.5f);
    EXPECT_FALSE(worldBool(key::is_handle_function_list));

    town.tapAt({300, 300});  // cuts the flight short while the button is still growing
    EXPECT_TRUE(worldBool(key::is_handle_function_list));
    // The tap that cut the flight also folded the menu, so it has to be opened again before the
    // buttons can be read. The long wait shows that nothing left of the flight disturbs them.
    town.tap("menubar_popup");
    town.wait(flightSeconds);
    EXPECT_EQ(menuOf(town), "人物 奇术 命格 任务 系统");
}

TEST(NewFunctions, AreShownOnceWhenTheyComeBehindTheQuests) {
    HudTown town;
    awaitNoQuestion();
    town.tellFunctions({}, {function::fate});
    EXPECT_TRUE(has(town.sent(), "quest.town_quest_show"));
    town.tellFunctions({}, {function::fate});  // the answer that was given up comes too
    town.reply("quest.town_quest_show");
    // One tap must be enough although the function was told twice; a second tip would be the
    // current panel after the flight.
    town.tap("我知道了");
    town.wait(flightSeconds);
    EXPECT_FALSE(town.current());
}

TEST(NewFunctions, PracticeHoldsUpNeitherTheOthersNorTheTutorial) {
    HudTown town;
    town.tellFunctions({}, {function::practice, function::buyPower});
    // Practice comes first in the list but gets no tip, so the one behind it is shown at once.
    town.reply("quest.town_quest_show");
    EXPECT_TRUE(town.shows("功能引导_购买体力"));
    town.tap("我知道了");
    // No wait is needed: this tip ends with the tap, without a flight to the menu.
    EXPECT_TRUE(worldBool(key::is_handle_function_list));

    town.enter(sceneCity);
    town.tellFunctions({}, {function::practice});
    EXPECT_FALSE(worldBool(key::is_handle_function_list));
    // With practice alone nothing is shown, and the answer itself sets the flag.
    town.reply("quest.town_quest_show");
    EXPECT_TRUE(worldBool(key::is_handle_function_list));
}

TEST(NewFunctions, WaitOutsideTheTown) {
    HudTown town;
    town.enter(sceneInstanceDungeon);
    // Outside the town the tip is kept, not dropped: the count is still 1 after the attempt to
    // show it.
    ZV_UITipGuide::_instance()->add_tip(function::fate);
    ZV_UITipGuide::_instance()->show_tip();
    EXPECT_FALSE(town.current());
    EXPECT_EQ(ZV_UITipGuide::_instance()->count(), 1);
}

TEST(NewFunctions, AFlightSurvivesASecondOneAndTheEndOfTheTown) {
    HudTown town;
    town.hud()->getMenuBar()->addMenuWithAnimation(function::fate);
    // The first flight is still under way when the second begins, and both buttons must arrive. 任务
    // and 系统 are missing below because no function list was told.
    town.wait(0.6f);
    town.hud()->getMenuBar()->addMenuWithAnimation(menuItem::dragonball);
    town.wait(2);
    EXPECT_EQ(menuOf(town), "人物 命格 龙珠");
    town.enter(sceneInstanceDungeon);
    // Long enough for whatever the flights had still planned; none of it may unfold the menu in
    // the new scene.
    town.wait(flightSeconds);
    EXPECT_FALSE(town.hud()->getMenuBar()->isExpand());
}
