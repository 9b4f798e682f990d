/*
 * Plays the town's dungeon, sweep and idle practice windows against a scripted server: a test
 * hands in answers with reply, taps texts or points, lets time run with wait, and looks at what is
 * shown, written to the world or sent. MissionPanel fills tables and world values first and opens
 * the dungeon window last, while the other tests call plain functions or set up a town of their
 * own. Reading sent() also empties the record, so it is often called just before the step whose
 * requests are compared.
 */
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/FunctionIds.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/objects/Array.h"
#include "engine/platform/Clock.h"
#include "features/story/missions/MissionList.h"
#include "features/story/missions/ZV_UIMission.h"
#include "features/story/sweeps/SweepOpeners.h"
#include "features/story/sweeps/ZV_UIMissionPracticeBase.h"
#include "features/story/sweeps/ZV_UIMissionPracticeBaseContent.h"
#include "protocol/Module_Player.h"
#include "tests/support/ItemDatabase.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
// The panel of a town with twelve missions and three for heroes.
struct MissionPanel : testing::Test {
    MemoryTables tables;
    TestTown town{{{"town_id", 1}, {"player_power", 5}, {"player_max_power", 200}, {"vip_level", 7}}};

    MissionPanel() {
        tables.give("missionid2townid.plist", R"({"1": {"town_id": 1}, "101": {"town_id": 1, "is_hero": 1},
                                                   "201": {"town_id": 2, "is_hero": 1}})");
        // The a in the file name is the origin_name given to town 1 below. Mission 102 has no
        // record here, which lets a test send a hero mission that the map does not know.
        tables.give("instance_map_a_精英.plist", R"({"101": {"name": "甲"}, "103": {"name": "丙"}, "104": {}})");
        town.world()->set(record({{"1", record({{"origin_name", box("a")}})}}), key::map_towns);
        Dictionary* map = Dictionary::create();
        for (int id = 1; id <= 12; ++id) map->set(record({{"name", box("洞" + std::to_string(id) + "号")}}), id);
        town.world()->set(map, key::instance_map);
        Array* functions = Array::create();
        for (const int id : {function::sweep, function::heroSweep}) functions->append(box(id));
        town.world()->set(functions, key::mod_player_function_list);
        town.open<ZV_UIMission>()->set(box(1), "town_id");
        town.sent();
    }

    void listCleared(int count) {
        GivenList missions;
        for (int id = 1; id <= count; ++id) missions.add({{"mission_id", id}, {"status", 1}});
        town.reply("mission.get_sections", {{"missions", missions}});
    }
    void setFigure(int type, int value) {
        town.reply("player.update_player_data", {{"user_data", {{{"data_type", type}, {"data_value", value}}}}});
    }
    void openHeroes() {
        openHeroSweep(1, {101, 103});
        town.wait(0.2f);
    }
};
constexpr int power = 15, freeGrids = 24, autoBuyBox = 2;
}  // namespace

TEST_F(MissionPanel, EnteringTakesStaminaAndAsksWhenTheBagIsNearlyFull) {
    listCleared(2);
    setFigure(power, 4);
    town.tap("洞2号");
    EXPECT_EQ(town.hint(), "体力不足");
    town.wait(4);

    // Stamina 4 was refused; with one extra point the same tap gets as far as the question about
    // the bag, so the extra counts towards the price of entry.
    town.world()->set(box(1), key::player_extra_power);
    setFigure(freeGrids, 3);
    town.tap("洞2号");
    EXPECT_EQ(town.question(), "背包所剩空间不多，是否进入副本？");
    EXPECT_EQ(worldNum(key::mission_id), 0);
    town.tap("确定");
    EXPECT_EQ(worldNum(key::mission_id), 2);
    EXPECT_TRUE(worldBool(key::the_mission_status));
    EXPECT_EQ(worldNum(key::mission_hero_town_id), 1);
}

TEST_F(MissionPanel, TurnsToTheLastOpenMissionOnTheWayToTheQuests) {
    // The quest's mission is 12 while the answer lists 1 to 11, so the window has to stop where 11
    // can be tapped.
    town.world()->set(box(12), key::tips_mission_id);
    listCleared(11);
    town.wait(0.5f);
    EXPECT_TRUE(town.shows("当前任务副本"));
    town.tap("洞11号");
    EXPECT_EQ(worldNum(key::mission_id), 11);
}

TEST_F(MissionPanel, AHeroMissionThatTheMapLacksIsLockedAndTheRestAreShown) {
    town.reply("hero_mission.get_hero_mission_list",
               {{"mission_list", {{{"mission_id", 101}}, {{"mission_id", 102}}, {{"mission_id", 103}}}}});
    EXPECT_TRUE(town.shows("已上锁"));
    town.tap("丙");
    EXPECT_EQ(worldNum(key::mission_id), 0);  // no challenge is left

    town.tap("刷新");
    town.tap("确定");
    // No new list follows this answer, so the window itself must open 103 to challenge again.
    town.reply("hero_mission.buy_hero_challenge", {{"result", 3}});
    town.wait(0.2f);
    town.tap("丙");
    EXPECT_EQ(worldNum(key::mission_id), 103);
    EXPECT_TRUE(worldBool(key::has_hero_mission));
}

TEST_F(MissionPanel, TheNextTownsDungeonsAreNotRefreshedForThisOnesPrice) {
    const auto list = [this](int mission, int price) {
        town.reply("hero_mission.get_hero_mission_list",
                   {{"buy_price", price}, {"mission_list", {{{"mission_id", mission}}}}});
    };
    list(101, 50);
    town.tap("刷新");
    EXPECT_EQ(town.question(), "要消耗50元宝刷新副本吗?");
    // The open question still names 50 while the list to come costs 100. Were it left standing, 确定
    // would agree to a price that the player was not shown.
    openPanel<ZV_UIMission>(panel::mission)->set(box(2), "town_id");
    list(201, 100);
    town.wait(1);
    EXPECT_EQ(town.question(), "");
}

TEST_F(MissionPanel, EntersTheDungeonOnShowWhileTheNextTownsAreAwaited) {
    town.reply("hero_mission.get_hero_mission_list",
               {{"mission_list", {{{"mission_id", 103}, {"is_can_challenge", 1}}}}});
    // The window's town_id is now 2, but the dungeons on show came with the answer for town 1.
    // Entry goes by the town of that list, or 丙 would count as a dungeon of town 2.
    findPanel(panel::mission)->set(box(2), "town_id");
    town.tap("丙");
    EXPECT_EQ(worldNum(key::mission_hero_town_id), 1);
}

TEST_F(MissionPanel, WhenASweepTakesItsPlaceTheNextListIsOfThePlayersTownAgain) {
    listCleared(1);
    town.world()->set(box(true), key::autoQuest);
    town.tap("人物界面小按钮");
    EXPECT_FALSE(worldBool(key::autoQuest));
}

TEST_F(MissionPanel, ASecondTapDoesNotSweepAnewAndALateAnswerDoesNotEndTheNextSweep) {
    setFigure(power, 20);
    openSweep(1);
    town.wait(0.2f);
    town.tap("开始扫荡");
    town.reply("mission_practice.start_practice");
    town.wait(1);
    town.sent();
    town.tap("取消扫荡");
    // After a cancel the button offers 开始扫荡 again, so a hasty second tap would start a new sweep.
    town.tapAgain();
    EXPECT_EQ(town.sent(), Texts{"mission_practice.cancel_practice"});

    town.wait(1);
    town.tap("开始扫荡");
    // This answers the cancel of the first sweep after the second was started. It must not be
    // taken for news of the second, or the button would offer a start while the server is
    // sweeping.
    town.reply("mission_practice.cancel_practice");
    town.reply("mission_practice.start_practice");
    EXPECT_TRUE(town.shows("取消扫荡"));

    town.wait(1);
    town.sent();
    town.reply("mission_practice.notify", {{"notify_type", 2}});
    town.tapAgain();
    EXPECT_EQ(town.sent(), Texts{}) << "he wanted to call off what has just ended by itself";
}

TEST_F(MissionPanel, ASweepNamesNoFoesOfTheDungeonChosenBefore) {
    for (const int mission : {1, 2}) {
        town.close();
        openSweep(mission);
        town.wait(0.2f);
    }
    // Both answers are alike and carry no mission id; their order alone tells that the first
    // belongs to mission 1 and the second to mission 2, now on show.
    for (const bool isItsOwn : {false, true}) {
        town.reply("mission_practice.get_practice_info",
                   {{"practice_info", {{"monster_list", {{{"level", 9}, {"number", 3}}}}}}});
        EXPECT_EQ(town.shows("9级x3"), isItsOwn);
    }
}

TEST_F(MissionPanel, ASweepCountsItsRoundsAndKeepsItsBoxesMeanwhile) {
    listCleared(1);
    setFigure(power, 20);
    town.tap("人物界面小按钮");
    town.sent();
    town.tap("开始扫荡");
    EXPECT_EQ(town.sent(), Texts{"mission_practice.start_practice mission_id=1 practice_time=0 is_auto_sale_item=0"});
    town.reply("mission_practice.start_practice", {{"war_times", 12}});
    // Four remaining fights are told as two rounds, so the label is reckoned from the report and
    // does not repeat remain_war_times.
    town.reply("mission_practice.notify", {{"notify_type", 5}, {"report_data", {{{"remain_war_times", 4}}}}});
    EXPECT_TRUE(town.shows("剩余2轮"));

    town.tap("勾选框");
    EXPECT_EQ(town.hint(), "正在扫荡中");
    EXPECT_FALSE(town.shows("确认勾"));
    town.wait(4);

    town.tap("取消扫荡");
    // They were under way already.
    town.reply("mission_practice.notify",
               {{"notify_type", 5}, {"report_data", {{{"remain_war_times", 3}, {"war_monster_team_index", 2}}}}});
    town.reply("mission_practice.notify", {{"notify_type", 6}});
    EXPECT_TRUE(town.shows("关卡二"));
    EXPECT_FALSE(town.shows("第2次战斗"));
    EXPECT_EQ(town.hint(), "");
    town.sent();
    // The first cancel was not answered, so closing sends another. The brackets around Texts below
    // keep the macro from splitting the list at its comma.
    town.close();
    EXPECT_EQ(town.sent(), (Texts{"mission_practice.cancel_practice", "quest.town_quest_show"}));
}

TEST_F(MissionPanel, AHeroSweepBuysStaminaAgainOnceTheLastPurchaseIsAnswered) {
    openHeroes();
    town.tap(openPanel<ZV_UIMissionPracticeBase>(panel::heroMissionPractice)->getContent(), autoBuyBox);
    town.sent();
    // 150 is not below the limit, 149 is and sends the request, and 100 arrives while that request
    // is unanswered: three figures, one purchase.
    for (const int stamina : {150, 149, 100}) setFigure(power, stamina);
    EXPECT_EQ(town.sent(), Texts{"player.buy_power"});
    town.reply("player.buy_power", {{"result", 53}, {"left_buy_times", 2}});
    EXPECT_TRUE(town.shows("体力低于150自动购买(2次)"));
    setFigure(power, 140);
    EXPECT_EQ(town.sent(), Texts{"player.buy_power"});
    town.reply("player.buy_power", {{"result", 53}, {"left_buy_times", 1}});
    // This equals the figure before it, and a repeated 140 must not use up the last purchase.
    setFigure(power, 140);
    EXPECT_EQ(town.sent(), Texts{}) << "it is only told again";
}

TEST_F(MissionPanel, WhoReadsTheLogOfASweepKeepsHisPlace) {
    openHeroes();
    const auto sweep = [this] { town.reply("hero_mission.notify", {{"notify_type", 9}}); };
    for (int mission = 0; mission < 6; ++mission) sweep();
    town.swipe(openPanel<ZV_UIMissionPracticeBase>(panel::heroMissionPractice)->getContent(), {0, -2000});
    EXPECT_TRUE(town.shows("第1次战斗"));
    sweep();
    EXPECT_TRUE(town.shows("第1次战斗"));
}

TEST_F(MissionPanel, ASweepThatGoesWithItsSceneStopsTheServer) {
    openHeroes();
    town.sent();
    town.world()->changeScene(sceneCity);
    town.wait(2);
    const Texts sent = town.sent();
    EXPECT_EQ(std::ranges::count(sent, "hero_mission.stop_practice"), 1);
}

TEST(MissionList, DropsAreNamedByTwoWholeCharactersEachOnce) {
    // X takes one byte in UTF-8 and 龙 three, so the cut has to go by characters. Items 2 and 3
    // both begin with 玄鳞 and give it once; 99 is not in the table and adds nothing.
    const ItemDatabase items(
        "create table item(id, name); insert into item values (1, 'X龙剑'), (2, '玄鳞甲'), (3, '玄鳞盔');");
    const auto map = make<Dictionary>();
    for (const int item : {1, 2, 3, 99}) {
        Array* drops = Array::create();
        drops->append(box(item));
        map->set(record({{"drop_item", drops}}), item);
    }
    EXPECT_EQ(dropsText(map.get()), "X龙套装，玄鳞套装制作卷轴");
}

TEST(MissionList, NeighbourTownsLeaveOutTheOtherCampAndWhatIsNotReached) {
    const auto towns = make<Dictionary>();
    for (int id = 1; id <= 9; ++id) towns->set(record({{"town_key", box(id == 7 ? 0 : id)}}), id);
    // Zero means no neighbour. For town 6 in camp 3, town 5 is passed over and 4 found, while 7
    // has town_key 0 and leads on to 8. In camp 4 with 7 as the highest, 5 is found, and 8 lies
    // beyond what was reached.
    const struct {
        int town, camp, highest, previous, next;
    } cases[] = {{3, 3, 9, 0, 4}, {3, 4, 9, 0, 5}, {6, 3, 9, 4, 8}, {6, 4, 7, 5, 0}, {8, 3, 9, 6, 0}, {20, 3, 9, 0, 0}};
    for (const auto& one : cases) {
        const NeighbourTowns found = neighbourTowns(towns.get(), one.town, one.camp, one.highest);
        EXPECT_EQ(std::pair(found.previous, found.next), std::pair(one.previous, one.next)) << one.town;
    }
}

TEST(IdlePractice, IsSignedFinishedOnlyWhenItsTimeIsUp) {
    TestTown town;
    town.reply("player.get_practice_data", {{"practice_time", 60}, {"practice_experience", 100}});
    // The notice adds to the gain so far, 100 + 25, and the zero that follows must neither end the
    // practice nor wipe out the sum.
    town.reply("player.practice_notify", {{"notify_type", 66}, {"data", 25}});
    town.reply("player.get_practice_data", {{"practice_time", 0}});  // from before he sat down
    town.wait(1.1f);
    EXPECT_TRUE(town.shows("获得经验 125"));
    town.sent();
    town.tapAt({100, 500});
    EXPECT_EQ(town.current(), nullptr);
    EXPECT_EQ(town.sent(), Texts{});

    // An answer with time left opens the window again. After 2.7 of 3 seconds it still stands; 1.5
    // more make 4.2, and only then is the finish signed.
    town.reply("player.get_practice_data", {{"practice_time", 3}});
    town.wait(2.7f);
    EXPECT_NE(town.current(), nullptr);
    town.wait(1.5f);
    EXPECT_EQ(town.hint(), "练功完成");
    EXPECT_EQ(town.sent(), Texts{"player.sign_finished_practice"});
}

TEST(IdlePractice, GoesOnWhileThePhoneIsInTheBackground) {
    TestTown town;
    town.reply("player.get_practice_data", {{"practice_time", 3600}});
    town.wait(1.1f);
    // Moves the clock an hour ahead without running the town meanwhile, so the practice must
    // measure by the clock; adding up frames would leave nearly an hour to go.
    Clock::step(3600);
    town.wait(1);
    EXPECT_EQ(town.hint(), "练功完成");
}

TEST(IdlePractice, IsEndedNeitherByAnOlderAnswerNorByAWindowThatClosesBeforeItsOwn) {
    TestTown town;
    Module_Player::_instance()->sendGet_practice_data();  // as every town does
    town.open(panel::playerPractice);
    Module_Player::_instance()->sendStart_practice();
    Module_Player::_instance()->sendGet_practice_data();
    town.sent();
    for (int time = 0; time < 2; ++time) town.reply("player.get_practice_data", {{"practice_time", 0}});
    town.wait(1.5f);
    EXPECT_NE(town.current(), nullptr);
    town.tapAt({100, 500});
    EXPECT_EQ(town.current(), nullptr);
    EXPECT_EQ(town.sent(), Texts{});
}

TEST(IdlePractice, TellsItsGainThoughNeitherItsStartNorTheLastOnesEndIsAnswered) {
    TestTown town;
    Module_Player::_instance()->sendCancel_practice();
    town.open(panel::playerPractice);
    Module_Player::_instance()->sendStart_practice();
    town.reply("player.get_practice_data", {{"practice_time", 60}, {"practice_experience", 5}});
    EXPECT_TRUE(town.shows("获得经验 5"));
}

TEST(IdlePractice, AWindowThatClosesBeforeItsAnswerStaysClosed) {
    TestTown town({}, TestTown::lived);
    town.world()->doPractice();
    // Stops the test if no window opened, since the last check would then hold without a tap
    // having closed anything.
    ASSERT_NE(town.current(), nullptr);
    town.tapAt({100, 500});
    town.reply("player.start_practice");
    town.reply("player.get_practice_data", {{"practice_time", 60}});
    EXPECT_EQ(town.current(), nullptr);
}
