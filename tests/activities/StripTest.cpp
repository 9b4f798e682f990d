#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "core/FunctionIds.h"
#include "features/activities/strip/GiftTexts.h"
#include "features/activities/strip/ZV_UIActivityArea.h"
#include "features/activities/strip/ZV_UIActivityCell.h"
#include "protocol/Requests.h"
#include "tests/support/HudTown.h"
#include "tests/support/MemoryFiles.h"
#include "tests/support/Shown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
class Strip : public testing::Test {
protected:
    Strip() {
        registerEntrance({treasureBowlCell, 140, {"agate"}, nullptr});  // as the shop does
        town.enter(sceneCity);
    }
    static ZV_UIActivityArea* strip() { return ZV_UIActivityArea::current(); }

    // From left to right, once the row has closed up.
    std::vector<int> shown() {
        town.wait(0.3f);
        std::vector<int> types;
        for (int type = 0; type <= dailyActivityCell; ++type)
            if (strip()->cell(type) && strip()->cell(type)->isVisible()) types.push_back(type);
        std::ranges::sort(types, {}, [](int type) { return strip()->cell(type)->getX(); });
        return types;
    }
    void tap(int type) {
        town.wait(3.5f);  // the last hint would take the touch
        town.sent();
        town.tap(strip()->cell(type));
    }

    MemoryFiles files{
        {"particles_star.plist",
         "<plist><dict><key>count</key><string>1</string><key>life</key><string>1</string></dict></plist>"}};
    HudTown town{{{"player_level", 45}}};
};
using Cells = std::vector<int>;
}  // namespace

TEST_F(Strip, ClosesUpToTheRight) {
    town.tellFunctions({function::arena, function::melee, function::autoRune});
    EXPECT_EQ(shown(), (Cells{arenaCell, activityBoardCell}));
    town.reply("chaos_pk.get_chaos_pk_open_time", {{"status", 1}});
    town.reply("agate.agate_list", {{"count", 12}});
    town.reply("rune.rune_list", {{"count", 3}});  // gives way to the bowl
    town.reply("lantern_festival.get_status", {{"is_open", 1}});
    EXPECT_EQ(shown(), (Cells{dailyActivityCell, lanternCell, arenaCell, treasureBowlCell, activityBoardCell}));
    EXPECT_EQ(town.texts(strip()), Texts{"12"});

    town.reply("agate.agate_list");
    shown();
    const Node *board = strip()->cell(activityBoardCell), *arena = strip()->cell(arenaCell);
    EXPECT_EQ(board->getPosition(), Point(817, 570));
    EXPECT_EQ(arena->getX(), board->boundingBox().minX() - 5);
}

TEST_F(Strip, AsksEveryMinuteAndLightsTheBoard) {
    town.world()->set(box(40), key::player_level);
    town.tellFunctions({function::arena, function::faction, function::nimbus});
    town.sent();
    awaitNoQuestion();
    town.wait(60);
    EXPECT_EQ(town.sent(), (Texts{"faction.is_can_join_activity", "faction.get_faction_level",
                                  "server_war.get_race_step", "nimbus.notify_get"}));
    EXPECT_EQ(shown().front(), serverNewsCell);

    const Node* board = strip()->cell(activityBoardCell);
    const auto dark = board->getChildren().size();
    town.world()->set(box(true), key::activity_flag_can_join_faction_activity);
    town.reply("faction.get_faction_level", {{"faction_level", 5}});
    EXPECT_EQ(town.sent(), Texts{"faction.call_eat_info"});
    town.reply("faction.call_eat_info", {{"is_join", 1}, {"rem_time", 60}});
    EXPECT_TRUE(strip()->getParticleFaction());
    EXPECT_GT(board->getChildren().size(), dark);
    town.reply("faction.get_faction_level", {{"faction_level", 4}});
    EXPECT_EQ(board->getChildren().size(), dark);
}

TEST_F(Strip, LeavesQuestionsOpenWhenItsAnswersComeLate) {
    town.world()->set(box(7), key::vip_level);
    town.tellFunctions({function::autoRune});
    town.wait(11);
    askOk("买吗?", {});
    town.reply("rune.set_auto_rune");
    town.wait(0.1f);
    EXPECT_EQ(town.question(), "买吗?");
}

TEST_F(Strip, TheMeleeComesBeforeTheBossesEvenWhenItIsClosedToThePlayer) {
    town.tellFunctions({function::worldBoss});
    town.reply("world_boss.get_world_boss_list", {{"boss_list", {{{"world_boss_id", 2}, {"status", 1}}}}});
    EXPECT_EQ(shown(), Cells{dailyActivityCell});
    EXPECT_TRUE(town.shows("chiyanshou_icon"));
    town.reply("chaos_pk.get_chaos_pk_open_time", {{"status", 1}});
    EXPECT_EQ(shown(), Cells{});
    town.reply("chaos_pk.get_chaos_pk_open_time");
    tap(dailyActivityCell);
    EXPECT_EQ(worldNum(key::town_id), 11);
}

TEST_F(Strip, TheArenaOpensEvenBeforeTheFigureHasCome) {
    registerPanel<ZVContentPlaneBase>(panel::superSport);
    town.world()->set(box("JianLingNv"), key::main_player_role_sign);
    town.tellFunctions({function::arena});
    tap(arenaCell);
    town.wait(2);
    EXPECT_EQ(town.scene()->getSceneType(), sceneEmpty);
    EXPECT_EQ(town.current() ? town.current()->getUIType() : panel::none, panel::superSport);
    EXPECT_EQ(worldText(key::player_role_sign), "JianLingNv");
}

TEST_F(Strip, RewardsAreClaimedOneAfterTheOther) {
    town.reply("login_sign.open_login_sign");
    town.reply("nimbus.notify_get", {{"state", 1}});
    town.reply("player.get_game_assistant_info", {{"camp_salary", 500}, {"is_can_get_stone", 1}});
    town.reply(
        "notify.update_player_super_gift",
        {{"player_gift_list", {{{"player_gift_id", 4}, {"type", 13}, {"message", "欢迎[回来]\n"}}, {{"type", 6}}}}});
    EXPECT_EQ(shown(), Cells{superGiftCell});
    EXPECT_TRUE(town.shows("activity_back_icon"));
    tap(superGiftCell);
    EXPECT_EQ(town.hint(), "欢迎回来");
    EXPECT_EQ(town.sent(), Texts{"item.player_get_super_gift player_gift_id=4"});
    town.reply("item.player_get_super_gift", {{"result", 4}});
    EXPECT_EQ(town.hint(), "背包格子已满");
    EXPECT_EQ(town.sent(), Texts{});
    town.reply("item.player_get_super_gift");
    EXPECT_EQ(town.sent(), Texts{"notify.update_player_super_gift"});
    town.reply("notify.update_player_super_gift");

    tap(campSalaryCell);
    EXPECT_EQ(town.sent(), Texts{"player.get_player_camp_salary"});
    town.reply("player.get_player_camp_salary", {{"result", 61}, {"coins", 500}});
    EXPECT_EQ(town.hint(), "您目前等级45级，已获得今日俸禄500铜钱！");

    tap(nimbusCell);
    town.tap(strip()->cell(nimbusCell));  // an impatient one
    EXPECT_EQ(town.sent(), Texts{"nimbus.get_nimbus_times"});
    town.reply("nimbus.get_nimbus_times", {{"times", 3}});
    EXPECT_EQ(town.hint(), "成功获得3次使用次数");
    EXPECT_EQ(shown(), Cells{loginChestCell});
}

TEST_F(Strip, TellsOfNoGiftThatASecondTapBeneathAClosedWindowHasNotClaimed) {
    town.reply("player.get_game_assistant_info", {{"camp_salary", 500}});
    ASSERT_EQ(shown(), Cells{campSalaryCell});
    const Point place = Shown::find(shownIn(strip()), "activity_salary_icon")->middle();
    town.tapAt(place);
    GivenList gifts;
    gifts.add({{"player_gift_id", 4}, {"type", 13}, {"message", "欢迎回来"}});
    town.reply("notify.update_player_super_gift", {{"player_gift_list", gifts}});
    town.open(panel::plain);
    town.tapAt(place);  // its ✕
    town.close();
    town.wait(0.6f);
    town.sent();
    town.tapAt(place);
    EXPECT_EQ(town.sent(), Texts{});
    EXPECT_EQ(town.hint(), "");
}

TEST_F(Strip, LeadsNobodyAwayWhoTakesHisGiftsWhereAWayOutMovesUp) {
    town.tellFunctions({function::worldBoss});
    town.reply("world_boss.get_world_boss_list", {{"boss_list", {{{"world_boss_id", 2}, {"status", 1}}}}});
    town.reply("player.get_game_assistant_info", {{"camp_salary", 500}});
    ASSERT_EQ(shown(), (Cells{dailyActivityCell, campSalaryCell}));
    const Point place = Shown::find(shownIn(strip()), "activity_salary_icon")->middle();
    town.tapAt(place);
    town.reply("player.get_player_camp_salary", {{"result", 61}});
    ASSERT_EQ(shown(), Cells{dailyActivityCell});
    const int home = worldNum(key::town_id);
    for (const bool isRead : {false, true}) {
        town.wait(isRead ? 1 : 0.1f);
        town.tapAt(place);
        EXPECT_EQ(worldNum(key::town_id) != home, isRead);
    }
}

TEST_F(Strip, TheContestLeadsToWhereThePlayerStands) {
    const struct {
        int step, playerStep, group, panel;
    } cases[] = {{12, 16, 29, panel::serverWarSignup},
                 {14, 9, 29, panel::serverWarSignup},
                 {14, 16, 29, panel::serverWarMyStandings},
                 {14, 14, 30, panel::serverWarMyStandings},
                 {15, 14, 31, panel::serverWarSignup}};
    for (const auto& [step, playerStep, group, type] : cases) {
        registerPanel<ZVContentPlaneBase>(type);
        town.reply(
            "server_war.get_race_step",
            {{"race_step", {{"step", step}}}, {"player_step", {{"step", playerStep}}}, {"group", {{"group", group}}}});
        tap(serverContestCell);
        EXPECT_EQ(town.current() ? town.current()->getUIType() : panel::none, type) << step << " " << playerStep;
        town.close();
    }
    for (const auto& [step, plate] : {std::pair{24, Texts{"半决赛"}}, {29, {"查看"}}, {10, {}}}) {
        town.reply("server_war.get_race_step", {{"race_step", {{"step", step}}}});
        shown();
        EXPECT_EQ(town.texts(strip()), plate);
    }
}

TEST(GiftTexts, PutPrizesAndRewardsIntoWords) {
    MemoryFiles files{{"map_fate.plist",
                       "<plist><dict><key>35</key><dict><key>name</key><string>破军</string></dict></dict></plist>"}};
    TestTown town;
    const auto contest = [](const char* text) {
        return giftMessage(recordOf({{"type", 12}, {"message", text}}).get());
    };
    EXPECT_EQ(contest("礼包<1_x_30_25>"), "恭喜您在澜星赛争霸赛天榜比赛获得半决赛礼包");
    EXPECT_EQ(contest("礼包_1_x_30_25"), "礼包_1_x_30_25");
    EXPECT_EQ(contest("[礼包]"), "<c:16776960>礼包</c>");

    EXPECT_EQ(rewardText(recordOf({{"coins", 1000}, {"ingot", 50}}).get()), "恭喜您获得1000铜钱，50元宝");
    EXPECT_EQ(
        rewardText(
            recordOf({{"fates", {{{"fate_id", 35}}, {{"fate_id", 999}}}}, {"items", {{{"item_id", 999}}}}}).get()),
        "恭喜您获得命格：破军");
    EXPECT_EQ(rewardText(recordOf({{"coins", 0}}).get()), "");
}
