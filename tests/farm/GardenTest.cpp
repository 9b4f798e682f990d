/*
 * Checks the garden's price and upgrade rules, then drives its window through the fixture
 * GardenWindow with answers fed in by hand. The helpers bring the garden into a known state, such
 * as one free plot, a batch about to be confirmed or a fairy garden with given stores. The tests
 * then let answers arrive late, twice, in an awkward order or not at all, and check which
 * requests, questions and pictures follow. Requests are read with sent, which empties the list, so
 * a bare sent() marks where checking begins.
 */
#include "UI/Hints.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/files/UserDefaults.h"
#include "engine/objects/Array.h"
#include "engine/platform/Clock.h"
#include "features/farm/garden/GardenRules.h"
#include "features/farm/garden/ZV_UIFarmland.h"
#include "features/farm/garden/ZV_UIFarmlandContent.h"
#include "protocol/Module_Farm.h"
#include "protocol/Requests.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/Shown.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

// Seconds are cut to whole minutes before quarters are counted. 59 seconds are 0 minutes and free,
// 959 are 15 minutes and one quarter, 960 are 16 minutes and begin a second. 21600 seconds make 24
// quarters, or 120 ingots.
TEST(Garden, ACooldownCostsFiveIngotsForEveryQuarterHourBegun) {
    for (const auto& [seconds, price] : {std::pair{-70, 0}, {59, 0}, {60, 5}, {959, 5}, {960, 10}, {21600, 120}})
        EXPECT_EQ(cooldownPrice(seconds), price) << seconds;
}

// The index names the first plot that is due. Level 0 in the result means nothing can be improved:
// {2, 2, 2} gets no black land while allOpen is false, but {3, 2, 2} with all open gets it for
// plot 1.
TEST(Garden, AllLandTurnsRedBeforeAnyTurnsBlack) {
    const struct {
        std::vector<int> levels;
        bool allOpen;
        int level, index;
    } cases[] = {{{}, false, 0, 0},        {{2, 1, 1}, false, redLand, 1},  {{2, 2, 0}, false, redLand, 2},
                 {{2, 2, 2}, false, 0, 0}, {{3, 2, 2}, true, blackLand, 1}, {{3, 3, 3}, true, 0, 0}};
    for (const auto& given : cases) {
        const LandUpgrade upgrade = nextUpgrade(given.levels, given.allOpen);
        EXPECT_EQ(std::pair(upgrade.level, upgrade.index), std::pair(given.level, given.index));
    }
}

namespace {
// The herb table must be given before the window opens, so the constructor does both in that
// order. Tests start with an open window that has not been told of any plots.
struct GardenWindow : testing::Test {
    GardenWindow() {
        tables.give("map_herbs.plist", R"({"11": {"herbs_type": 2, "start_level": 1}})");
        town.open<ZV_UIFarmland>();
    }

    // Plot 4 has no cooldown and is_plant 1, so it counts as one free plot. It is at level 1, so
    // red land is offered for it beside the next locked plot.
    void listOnePlot() {
        town.reply("farm.get_farmlandinfo_list",
                   {{"farminfo_list", {{{"farmland_id", 4}, {"farmland_level", 1}, {"is_plant", 1}}}}});
    }
    // Touches the spot where the picture or text lies. It must be on show, since the result of
    // find is used unchecked.
    void tapAtOnce(const char* what) {  // whatever is still to be answered
        town.tapAt(Shown::find(shownIn(town.scene()), what)->middle());
    }
    // Needs a plot list first. The answers follow the order in which the window asks: partners,
    // then a seed, then whether the partner may plant. It ends with the question for the batch
    // still open.
    void chooseBatch() {
        town.tap("药园_批量种植");
        town.reply("farm.get_player_roleinfo_list", {{"get_player_roleinfo_list", {{{"player_role_id", 9}}}}});
        town.reply("farm.get_herbs_seed", {{"herbs_id", 11}});
        town.reply("farm.check_role_state", {{"result", 16}});
        town.tap(town.current(), "批量种植");
    }
    // Both stores get the same stock. The cooldown of 90 seconds on plot 4 is one whole minute, so
    // buying it off costs 5 ingots.
    void becomeFairy(int stock) {
        town.reply("fairy_tree.is_fairy_tree_open", {{"open", 0}});
        town.reply("fairy_tree.get_fairy_tree_info",
                   {{"coin_num", stock},
                    {"expr_num", stock},
                    {"farm_list", {{{"farm_id", 4}, {"cd_time", 90}, {"is_plant", 1}}}}});
    }
    // Adds one to both stores and gives plot 4 a new cooldown.
    void treeYields(int cooldown = 60) {
        town.reply("fairy_tree.notify_fairy_tree_harvest",
                   {{"farm_id", 4}, {"cd_time", cooldown}, {"new_expr_num", 1}, {"new_coin_num", 1}});
    }

    // Declared before the town so that the tables exist first and are destroyed last.
    MemoryTables tables;
    TestTown town{{{"vip_level", 6}, {"player_ingot", 500}}};
};
}  // namespace

TEST_F(GardenWindow, AFairyGardenSellsNoDewThoughTheAnswerToItsChangeWasLost) {
    const Ref<Array> functions = make<Array>();
    functions->append(box(function::coinTree));
    town.world()->set(functions.get(), key::mod_player_function_list);
    town.reply("farm.buy_coin_tree_count_info");
    EXPECT_TRUE(town.shows("购买仙露"));
    // Only the fairy garden's own state is told here, with no answer to the change itself, and
    // that must be enough to remove the offer.
    becomeFairy(1);
    EXPECT_FALSE(town.shows("购买仙露"));
}

TEST_F(GardenWindow, TheWindowStaysWhenItsPlotWasTappedTooQuicklyToPlantThere) {
    GivenList plots;
    for (int id = 1; id <= 8; ++id) plots.add({{"farmland_id", id}, {"farmland_level", 1}, {"is_plant", 1}});
    town.reply("farm.get_farmlandinfo_list", {{"farminfo_list", plots}});
    const Point lowestPlot(480, 145);  // where the window's button comes
    town.tapAt(lowestPlot);
    town.reply("farm.get_player_roleinfo_list", {{"get_player_roleinfo_list", {{{"player_role_id", 9}}}}});
    town.reply("farm.get_herbs_seed", {{"herbs_id", 11}});
    town.reply("farm.check_role_state", {{"result", 16}});
    town.sent();
    for (const bool isRead : {false, true}) {
        // The first tap comes 0.8 seconds after the planting window is ready and must send
        // nothing. The second comes later and sends one request; the bool is compared as 0 or 1.
        town.wait(isRead ? 1.5f : 0.8f);
        town.tapAt(lowestPlot);
        EXPECT_EQ(town.sent().size(), isRead);
    }
}

TEST_F(GardenWindow, OnlyThePriceOfTheLandTouchedLastIsOffered) {
    listOnePlot();
    for (const char* land : {"药园_土地_锁住", "药园_升级红土地"}) tapAtOnce(land);
    // Answers belong to requests in the order they were made, so 50 is the price of the locked
    // land touched first and is passed over. The 200 belongs to the red land.
    town.reply("farm.ingot_for_farmland", {{"ingot", 50}});
    EXPECT_EQ(town.question(), "");
    town.reply("farm.ingot_for_farmland", {{"ingot", 200}});
    EXPECT_NE(town.question().find("升级为红土地"), std::string::npos) << town.question();
}

TEST_F(GardenWindow, APriceThatComesLateIsAskedNoFurtherWhenThePlayerHasGoneOn) {
    listOnePlot();
    town.tap("药园_土地_锁住");
    town.reply("farm.ingot_for_farmland", {{"ingot", 50}});
    town.tap("取消");
    // The last touch goes to the player's own plot, so neither of the two prices asked for before
    // it is wanted any longer.
    for (const char* land : {"药园_土地_锁住", "药园_升级红土地", "药园_土地_黄"}) tapAtOnce(land);
    town.wait(11);
    town.sent();
    town.reply("farm.ingot_for_farmland", {{"ingot", 50}});
    EXPECT_EQ(town.sent(), Texts{});
}

TEST_F(GardenWindow, APlotThatIsBeingImprovedIsNotOfferedAgain) {
    listOnePlot();
    town.tap("药园_升级红土地");
    town.reply("farm.ingot_for_farmland", {{"ingot", 200}});
    town.tap("确定");
    town.wait(0.5f);
    town.sent();
    town.tap("药园_升级红土地");
    EXPECT_EQ(town.sent(), Texts{});
    // Result 7 makes the window fetch the list afresh. That list still has plot 4 at level 1, so
    // red land may be offered again and its price is asked for.
    town.reply("farm.up_farmland_level", {{"result", 7}});
    EXPECT_EQ(town.sent(), Texts{"farm.get_farmlandinfo_list"});
    listOnePlot();
    town.tap("药园_升级红土地");
    EXPECT_EQ(town.sent(), Texts{"farm.ingot_for_farmland level=2"});
}

TEST_F(GardenWindow, NoMoreLandIsOfferedBeforeTheLastHasCome) {
    listOnePlot();
    town.tap("药园_土地_锁住");
    town.reply("farm.ingot_for_farmland", {{"ingot", 50}});
    town.tap("确定");
    town.wait(0.5f);
    town.sent();
    // The bought plot has not arrived yet, so a touch on locked land asks for no price. The answer
    // naming plot 5 lifts this.
    town.tap("药园_土地_锁住");
    EXPECT_EQ(town.sent(), Texts{});
    town.reply("farm.reclamation", {{"result", 7}, {"farmland_id", 5}});
    town.sent();
    town.wait(0.5f);
    town.tap("药园_土地_锁住");
    EXPECT_EQ(town.sent(), Texts{"farm.ingot_for_farmland level=1"});
}

TEST_F(GardenWindow, ThePriceOfAnOldCooldownDoesNotBuyOffTheNextOne) {
    becomeFairy(2);
    town.tap("药园_土地_黄");
    EXPECT_EQ(town.question(), "花费5元宝将时间设为0?");
    // Eight hours are 480 minutes or 32 quarters, which would cost 160 ingots. The open question
    // for 5 must therefore vanish instead of being confirmed for the new cooldown.
    treeYields(8 * 3600);
    town.wait(3);
    EXPECT_EQ(town.question(), "");
}

TEST_F(GardenWindow, WhoTouchesACooldownWhileHeBuysDewIsAskedAfterwards) {
    town.reply("farm.get_farmlandinfo_list", {{"farminfo_list", {{{"farmland_id", 4}, {"is_plant", 1}, {"cd", 90}}}}});
    // Sent past the window, so that a purchase of dew is under way when the cooldown is touched.
    // The question is held back, not lost, and appears with the answer.
    Module_Farm::_instance()->sendBuy_coin_tree_count();
    tapAtOnce("按钮_清除CD");
    EXPECT_EQ(town.question(), "");
    town.reply("farm.buy_coin_tree_count", {{"result", 20}});
    EXPECT_EQ(town.question(), "花费5元宝将时间设为0?");
}

TEST_F(GardenWindow, ASecondTapForALateHarvestDoesNotBuyOffTheCooldown) {
    // With cooldown 0 and a partner the plot is ready for harvest; with 3600 and partner 0 it has
    // been harvested and rests.
    const auto list = [this](int cooldown, int partner) {
        town.reply("farm.get_farmlandinfo_list", {{"farminfo_list",
                                                   {{{"farmland_id", 4},
                                                     {"cd", cooldown},
                                                     {"is_plant", 1},
                                                     {"player_role_id", partner},
                                                     {"herbs_id", 11}}}}});
    };
    list(0, 9);
    const std::string ticked = spendSetting("clear_field_time");
    // Ticked, the setting clears a cooldown without a question, so a tap repeated too early would
    // spend ingots unseen.
    UserDefaults::setBool(ticked, true);
    town.tap("药园_仙树");
    town.wait(1);
    town.reply("farm.harvest", {{"result", 7}});
    list(3600, 0);
    town.sent();
    // The same spot now means clearing the cooldown. It is ignored just after the change and
    // obeyed a second later.
    town.tapAgain();
    EXPECT_EQ(town.sent(), Texts{});
    town.wait(1);
    town.tapAgain();
    EXPECT_EQ(town.sent(), Texts{"farm.clear_farmland_cd farmland_id=4"});
    UserDefaults::setBool(ticked, false);
}

TEST_F(GardenWindow, ABatchPlantsNoMoreThanWasAskedAbout) {
    listOnePlot();
    chooseBatch();
    EXPECT_EQ(town.question(), "要消耗100元宝批量种植吗?");
    // Plot 5 becomes free while the question about one plot is open. The price agreed to was for
    // plot 4 alone, so no request for plot 5 may follow.
    town.reply("farm.reclamation", {{"result", 7}, {"farmland_id", 5}});
    town.sent();
    town.tap("确定");
    EXPECT_EQ(town.sent(), (Texts{"farm.get_herbs_seed type=2", "farm.get_top_herbs_seed type=2"}));
    town.reply("farm.get_top_herbs_seed", {{"result", 7}});
    EXPECT_EQ(town.sent(), Texts{"farm.plant_herbs farmland_id=4 player_role_id=9 type=2"});
    town.reply("farm.plant_herbs", {{"farmland_id", 4}, {"herbs_id", 11}});
    town.wait(2);
    EXPECT_EQ(town.sent(), Texts{});
}

TEST_F(GardenWindow, WhoHasLeftHearsOnlyOfWhatWasPlanted) {
    // Herb 0 stands for a planting that failed, of which nothing is said once the window is
    // closed. The window is opened again at the end for the next round.
    for (const auto& [herb, told] : {std::pair(0, ""), {11, "种植成功"}}) {
        listOnePlot();
        chooseBatch();
        town.tap("确定");
        town.reply("farm.get_top_herbs_seed", {{"result", 7}});
        town.close();
        awaitNoQuestion();
        town.reply("farm.plant_herbs", {{"farmland_id", 4}, {"herbs_id", herb}});
        EXPECT_EQ(town.hint(), told);
        town.open<ZV_UIFarmland>();
    }
}

TEST_F(GardenWindow, ABatchWhoseAnswerNeverComesHoldsUpNothing) {
    listOnePlot();
    chooseBatch();
    town.tap("确定");
    // No seed answer comes, so after 11 seconds the batch must be given up and its window must
    // open again.
    town.wait(11);
    town.tap("药园_批量种植");
    EXPECT_TRUE(town.shows("当前草药"));
}

TEST_F(GardenWindow, NewsOfTheVipLevelBringBackNoButtonThatHasNoPlaceThere) {
    // Setting the level makes the window renew its buttons, though the value is the 6 it already
    // has. Buttons that are hidden while the planting window or the fairy garden is on show must
    // stay hidden.
    const auto tellVipLevel = [] { world()->set(box(6), key::vip_level); };
    listOnePlot();
    town.tap("药园_批量种植");
    tellVipLevel();
    EXPECT_TRUE(town.shows("种植数量"));
    EXPECT_FALSE(town.shows("满级"));
    becomeFairy(2);
    tellVipLevel();
    EXPECT_FALSE(town.shows("药园_批量种植"));
}

TEST_F(GardenWindow, WhetherAPartnerMayPlantIsNotReadFromTheAnswerForAnother) {
    listOnePlot();
    town.tap("药园_批量种植");
    town.reply("farm.get_player_roleinfo_list",
               {{"get_player_roleinfo_list", {{{"player_role_id", 9}}, {{"player_role_id", 8}}}}});
    town.reply("farm.get_herbs_seed", {{"herbs_id", 11}});
    tapAtOnce("右边箭头");
    town.wait(1);
    // This answer was asked for partner 9, who is no longer on show. Only the second one is about
    // partner 8 and may bring the button.
    town.reply("farm.check_role_state", {{"result", 16}});
    EXPECT_FALSE(town.shows("批量种植", town.current()));
    town.reply("farm.check_role_state", {{"result", 16}});
    EXPECT_TRUE(town.shows("批量种植", town.current()));
}

TEST_F(GardenWindow, AnUnknownRefusalOpensNoPlot) {
    listOnePlot();
    town.reply("farm.reclamation", {{"result", 3}});
    // Result 3 changes nothing, while result 7 with a plot number adds a free plot.
    EXPECT_EQ(gardenLand()->getFreeLandCount(), 1);
    town.reply("farm.reclamation", {{"result", 7}, {"farmland_id", 5}});
    EXPECT_EQ(gardenLand()->getFreeLandCount(), 2);
}

TEST_F(GardenWindow, NewLandIsImprovedAfterTheOlder) {
    listOnePlot();
    town.reply("farm.reclamation", {{"result", 7}, {"farmland_id", 5}});
    town.tap("药园_升级红土地");
    town.reply("farm.ingot_for_farmland", {{"ingot", 200}});
    town.sent();
    town.tap("确定");
    // Both plots can be improved, and the choice falls on 4, which was there before 5.
    EXPECT_EQ(town.sent(), Texts{"farm.up_farmland_level player_farmland_id=4"});
}

TEST_F(GardenWindow, NobodyPaysForTheTimeThatHasPassed) {
    town.reply("farm.get_farmlandinfo_list",
               {{"farminfo_list", {{{"farmland_id", 4}, {"cd", 3600}, {"is_plant", 1}}}}});
    // Moves the clock without letting the window tick. Of 3600 seconds 900 remain, and after two
    // more seconds that is 14 whole minutes, so the price falls from 20 ingots to 5.
    Clock::step(2700);
    town.wait(2);
    town.tap("药园_土地_黄");
    EXPECT_EQ(town.question(), "花费5元宝将时间设为0?");
    town.sent();
    Clock::step(900);
    town.tap("确定");
    EXPECT_EQ(town.sent(), Texts{}) << "back from the background, before the countdown has ticked";
    town.wait(2);
    EXPECT_EQ(gardenLand()->getFreeLandCount(), 1);
    EXPECT_EQ(town.question(), "");
}

TEST_F(GardenWindow, APlotIsFreeWhenTheEndOfItsCooldownHasBeenPaidFor) {
    town.reply("farm.get_farmlandinfo_list", {{"farminfo_list", {{{"farmland_id", 4}, {"cd", 90}, {"is_plant", 1}}}}});
    // Result 19 is a refusal and leaves the plot resting, so it can be tapped again. Result 7
    // frees it.
    for (const int result : {19, 7}) {
        town.tap("药园_土地_黄");
        town.tap("确定");
        town.reply("farm.clear_farmland_cd", {{"result", result}});
        EXPECT_EQ(gardenLand()->getFreeLandCount(), int(result == 7)) << result;
    }
}

TEST_F(GardenWindow, FullStoresFreezeTheTreesAndLeaveLockedLandLocked) {
    // A store holds 24, so the yield that follows finds no room and the plot freezes. Using up dew
    // then makes the window ask for the state again.
    becomeFairy(24);
    treeYields();
    EXPECT_FALSE(town.shows("经验丹 +1"));
    EXPECT_TRUE(town.shows("药园_土地_锁住"));
    town.tap("药园_土地_黄");
    EXPECT_EQ(town.hint(), "该地处于冻结状态");
    town.wait(3);
    town.sent();
    town.reply("fairy_tree.use_fairy_tree_coin", {{"result", 2}});
    EXPECT_EQ(town.sent(), Texts{"fairy_tree.get_fairy_tree_info"}) << "they grow again";
}

TEST_F(GardenWindow, YieldsMayComeBeforeTheStoresStandAndAsTheGardenCloses) {
    listOnePlot();
    // This yield comes before any stores are known and must not be counted. With 2 in store, the
    // yield after it makes 3; counting both would show 4.
    treeYields();
    becomeFairy(2);
    treeYields();
    EXPECT_TRUE(town.shows("x3/24"));
    town.close();
    town.wait(3);
    EXPECT_FALSE(town.shows("经验丹 +1"));
}

TEST_F(GardenWindow, ATreeStaysWhenItYieldsBeforeItsRestIsSaidToBePaidOff) {
    becomeFairy(2);
    town.tap("药园_土地_黄");
    town.tap("确定");
    // The tree yields and rests anew before the payment for the old rest is confirmed. The late
    // answer must not clear the plot as if it were empty.
    treeYields();
    town.wait(3);
    town.reply("farm.clear_farmland_cd", {{"result", 7}});
    EXPECT_TRUE(town.shows("药园_仙树"));
}

TEST_F(GardenWindow, MorePillsUsedThanHeldLeaveNone) {
    becomeFairy(3);
    town.tap("药园_仙苑按钮2");
    EXPECT_TRUE(town.shows("3颗"));
    // Nine used out of 3 held must end at 0, not at -6.
    town.reply("fairy_tree.use_fairy_tree_expr", {{"result", 2}, {"use_num", 9}, {"expr", 100}});
    EXPECT_TRUE(town.shows("没有经验丹"));
    EXPECT_TRUE(town.shows("x0"));
    town.reply("fairy_tree.get_fairy_tree_info", {{"expr_num", 5}});  // after a lost answer or connection
    EXPECT_TRUE(town.shows("5颗"));
    // Plot 1 is not in the list that was told, yet its pill still counts: 5 becomes 6.
    town.reply("fairy_tree.notify_fairy_tree_harvest", {{"farm_id", 1}, {"new_expr_num", 1}});
    EXPECT_TRUE(town.shows("6颗"));
}

TEST_F(GardenWindow, AFeedingIsToldOfThePartnerWhoWasFed) {
    becomeFairy(7);
    town.tap("药园_仙苑按钮2");
    town.reply(
        "farm.get_player_roleinfo_list",
        {{"get_player_roleinfo_list",
          {{{"player_role_id", 8}, {"player_role_level", 20}}, {{"player_role_id", 9}, {"player_role_level", 30}}}}});
    town.tap("1颗");
    town.tap("右边箭头");
    town.wait(1);
    town.tap("7颗");
    // This answers the pill given to partner 8, who rises to level 21. Partner 9 is on show by now
    // and must keep level 30.
    town.reply("fairy_tree.use_fairy_tree_expr", {{"result", 2}, {"use_num", 1}, {"expr", 100}, {"level", 21}});
    EXPECT_EQ(town.hint(), "");
    EXPECT_TRUE(town.shows("等级 30级"));
}

TEST_F(GardenWindow, ASeedIsNotExchangedBeforeItHasBeenSeen) {
    listOnePlot();
    town.tap("药园_土地_黄");
    town.reply("farm.get_herbs_seed", {{"herbs_id", 11}, {"refresh_ingot", 10}});
    town.tap("刷新");
    town.tap("确定");
    town.wait(1);
    // The exchange has been paid for but the new seed has not come, so a second one must not even
    // be asked about.
    town.tap("刷新");
    EXPECT_EQ(town.question(), "");
    town.reply("farm.refresh_herbs_seed", {{"result", 9}, {"refresh_ingot", 10}});
    town.tap("刷新");
    EXPECT_EQ(town.question(), "花费10元宝刷新?");
}
