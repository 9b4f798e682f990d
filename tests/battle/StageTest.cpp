#include "Descriptions.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "battle/Launch.h"
#include "battle/ZV_BattleDelegate.h"
#include "battle/ZV_UIInteractive.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/ZV_FightRoleInfo.h"
#include "core/WorldKeys.h"
#include "engine/actions/CallAction.h"
#include "engine/objects/Array.h"
#include "playground/server/BattleReport.h"
#include "scene/figures/ZVRoleHelper.h"
#include "tests/battle/BattleSheets.h"
#include "tests/support/TestTown.h"

#include "Wire.h"
#include "tests/support/ServerReply.h"

#include <gtest/gtest.h>

#include <future>
#include <random>

using namespace Zelvan;
using nlohmann::json;
using server::Team;

namespace {
constexpr int me = 7;

// Left: 1 and, behind him, 2. Right: -1, for whom the substitute -2 waits.
json reportOf(const std::string& bouts, int winner = me) {
    const Team left{me, "少侠", {{.id = 1, .sign = "Test", .place = 1}, {.id = 2, .sign = "Test", .place = 4}}};
    const Team right{-5, "山贼", {{.id = -1, .sign = "Test"}, {.id = -2, .sign = "Test", .isSubstitute = true}}};
    json report = server::battleReport(left, right, 1);
    report["bout_list"] = json::parse(bouts);
    report["winner_player_id"] = winner;
    return report;
}

struct Opener : ZVContentPlaneBase, ZV_BattleDelegate {
    void exitFight() override { ++returns; }
    int returns = 0;
};

class Stage : public testing::Test {
protected:
    Stage() { giveBattleSheets(files); }
    ~Stage() override { ZVRoleHelper::_purgeRelease(); }

    static void asArena(ZV_FightStage* stage) { stage->set_result_supersport(3, 40); }
    void start(const json& report, std::function<void(ZV_FightStage*)> result = asArena) {
        ASSERT_TRUE(startBattle(asReceived(report), {.replay = true, .result = std::move(result)}));
        awaitLoading();
    }
    static void awaitLoading() {
        ASSERT_TRUE(until([] { return !openStage()->getIsLoading(); }));
    }
    bool isOver() const { return town.current() != openStage() || !openStage(); }
    bool playsToItsEnd() {
        for (int frame = 0; frame < 20000 && !isOver(); ++frame) {
            Director::frame(0.1f);
            if (openStage() && openStage()->getIsLoading()) awaitLoading();
        }
        return isOver();
    }
    void leave() {
        closeAllPanels();
        town.wait(0.1f);
    }
    static int healthOf(int roleId) { return openStage()->field().playerById(roleId)->getInfo()->getRoleHealth(); }
    static bool isSeen(int roleId) {
        const ZV_FightRole* role = openStage()->field().playerById(roleId);
        return role && role->getParent() && role->isVisible();
    }

    MemoryTables files;
    TestTown town{{{key::main_player_id, me}, {key::town_key, 9}}};
};

// Over the seeds every stunt, power, add-on and pearl has its turn.
Team teamOf(int seed, int side) {
    constexpr int size = 3;
    Team team{side == 0 ? me : -5};
    for (int i = 0; i < size; ++i) {
        const int n = (seed * 2 + side) * size + i, addons = server::lastAddon - server::firstAddon + 1;
        team.fighters.push_back({.id = (side == 0 ? 1 : -1) * (i + 1),
                                 .sign = "Test",
                                 .job = n % 11 + 1,
                                 .place = (seed + 2 * i) % 9 + 1,
                                 .health = 200,
                                 .attack = 50,
                                 .stunt = n % server::lastStunt + 1,
                                 .momentum = 100,
                                 .power = n % server::lastPower + 1,
                                 .addons = std::vector(n % 3, server::firstAddon + n % addons)});
    }
    team.fighters.push_back(team.fighters[seed % size]);
    team.fighters.back().id *= 10;
    team.fighters.back().isSubstitute = true;
    const int kind = 5 + (seed + side) % 18;
    team.pearls = {kind == 5 ? 3 : kind, server::lastPearl};
    team.buff = seed % 4;
    return team;
}

std::map<int, int> lastHealthsOf(const json& report) {
    std::map<int, int> healths;
    for (const json& bout : report["bout_list"])
        for (const char* list : {"pearl_list", "fight_list"})
            for (const json& event : bout[list])
                for (const json& role : event["roles_left_health"]) healths[role["role_id"]] = role["left_health"];
    return healths;
}
}  // namespace

TEST_F(Stage, EveryBattleEndsWithTheReportsHealth) {
    std::mt19937 dice;
    for (int seed = 0; seed < 120; ++seed) {
        const json report = server::battleReport(teamOf(seed, 0), teamOf(seed, 1), seed);
        start(report);
        for (const bool skips : {false, true}) {
            SCOPED_TRACE(formatText("seed %d, %s", seed, skips ? "skipped" : "watched"));
            if (skips) {
                town.tap("回放");
                awaitLoading();
                for (int frames = int(dice() % 150); frames > 0; --frames) Director::frame(0.1f);
                openStage()->event_skip();
            }
            ASSERT_TRUE(playsToItsEnd());
            for (const auto& [id, health] : lastHealthsOf(report)) {
                if (!openStage()->field().playerById(id)) continue;  // a soul that has given its place back
                EXPECT_EQ(healthOf(id), health) << "role " << id;
                EXPECT_TRUE(health > 0 || !isSeen(id)) << "role " << id;
            }
            ASSERT_EQ(town.current()->getUIType(),
                      report["winner_player_id"] == me ? panel::pkSuccessWindow : panel::pkFailureWindow);
            town.wait(0.15f);
        }
        leave();
    }
}

TEST_F(Stage, LeavesNothingBehind) {
    std::vector<decltype(Object::living())> living;
    for (int round = 0; round < 3; ++round) {
        for (int seed = 0; seed < 13; ++seed) {
            start(server::battleReport(teamOf(seed, 0), teamOf(seed, 1), seed));
            if (seed % 2 == 0)
                playsToItsEnd();
            else
                town.wait(float(seed));
            leave();
        }
        town.wait(2);
        living.push_back(Object::living());
    }
    EXPECT_EQ(living[2], living[1]);
}

TEST_F(Stage, PlaysAllAddonsOfAnAttack) {
    start(reportOf(R"([{"fight_list": [{"attack_role_id": 1, "left_health": 100, "addon_item":
        [{"type": 14, "data": "-1,10"}, {"type": 14, "data": "-1,20"}, {"type": 14, "data": "2,5"}]}]}])"));
    ASSERT_TRUE(playsToItsEnd());
    EXPECT_EQ(healthOf(-1), 70);
    EXPECT_EQ(healthOf(2), 95);
}

TEST_F(Stage, DoesNotWaitForAnAttackerWhomHisSubstituteDisplaces) {
    const char* longAttack = R"({"fight_list": [{"attack_role_id": -1, "left_health": 100,
        "addon_item": [{"type": 9}, {"type": 9}, {"type": 9}, {"type": 9}, {"type": 9}, {"type": 9}],
        "be_fight_list": [{"role_id": 1, "is_hit": 1, "hurt": 100, "now_super_natural": "25|1|-1|100"}]}]})";
    const char* deadlyPearl = R"({"pearl_list": [{"data": "19|0|-1|100|0"}],
        "fight_list": [{"attack_role_id": -1, "left_health": 100, "be_fight_list": [{"role_id": 1, "left_health": 9}]}]})";
    for (const char* bout : {longAttack, deadlyPearl}) {
        start(reportOf(formatText("[%s]", bout)));
        ASSERT_TRUE(playsToItsEnd());
        town.wait(1);
        EXPECT_FALSE(isSeen(-1));
        EXPECT_TRUE(isSeen(-2));
        leave();
    }
}

TEST_F(Stage, ASoulGivesItsPlaceBackEvenWhenItIsAmongTheDefenders) {
    start(reportOf(R"([{"fight_list": [
        {"attack_role_id": -1, "left_health": 100,
         "be_fight_list": [{"role_id": 1, "is_hit": 1, "hurt": 100, "now_super_natural": "27|1|50|30|0"}]},
        {"attack_role_id": 1, "left_health": 30, "be_fight_list": [{"role_id": 50, "left_health": 30}]}]}])"));
    for (int frame = 0; frame < 100 && !isSeen(50); ++frame) Director::frame(0.05f);
    ASSERT_TRUE(playsToItsEnd());
    EXPECT_FALSE(openStage()->field().playerById(50));
    EXPECT_TRUE(isSeen(1));
    EXPECT_EQ(healthOf(1), 30);
}

TEST_F(Stage, OneMansSoulDoesNotTakeTheSoulOrSubstituteOfAnother) {
    start(reportOf(R"([{"fight_list": [{"attack_role_id": -1,
        "other_super_natural": [{"data": "27|1|50|30|0"}, {"data": "27|2|51|30|0"}],
        "be_fight_list": [{"role_id": 1, "is_hit": 1, "hurt": 100}, {"role_id": 2, "is_hit": 1, "hurt": 100}]}]}])"));
    ASSERT_TRUE(playsToItsEnd());
    town.wait(1);
    for (const int id : {50, 51, -2}) EXPECT_TRUE(isSeen(id)) << id;
}

TEST_F(Stage, AReplayBeginsWithTheReportsArmour) {
    start(reportOf(R"([{"pearl_list": [{"data": "3|0|2"}]}])"));
    ASSERT_TRUE(playsToItsEnd());
    town.tap("回放");
    awaitLoading();
    ASSERT_TRUE(playsToItsEnd());
    EXPECT_EQ(openStage()->field().playerById(2)->getInfo()->getArmorNum(), 2);
}

TEST_F(Stage, PearlsActInTheirOwnBoutAlsoWithoutAnAttacker) {
    start(reportOf(R"([{"fight_list": [{"attack_role_id": 99}]},
        {"pearl_list": [{"data": "19|0|-1|10|0"}, {"data": "3|0|2"}], "fight_list": [{"attack_role_id": 99},
            {"attack_role_id": 1, "left_health": 100, "be_fight_list": [{"role_id": 2, "is_hit": 1, "left_health": 60}]}]},
        {"pearl_list": [{"data": "19|1|1|25|0"}]}])"));
    ASSERT_TRUE(playsToItsEnd());
    EXPECT_EQ((std::vector{healthOf(-1), healthOf(2), healthOf(1)}), (std::vector{90, 60, 75}));
    EXPECT_EQ(openStage()->field().playerById(2)->getInfo()->getArmorNum(), 2);
}

TEST_F(Stage, AReviverRaisesTheFallenOfHisSide) {
    files.give("monster_group_5.plist", R"({"fuhuo_mission_monster_id": 3, "fuhuo_bout_number": 2})");
    const Team monsters{.id = -5,
                        .fighters = {{.id = -3, .sign = "Test", .place = 9, .health = 400, .attack = 1},
                                     {.id = -1, .sign = "Test", .place = 2, .health = 20, .attack = 1}},
                        .revivesEvery = 2};
    start(server::battleReport({me, "", {{.id = 1, .sign = "Test", .attack = 60}}}, monsters, 2));
    std::vector<bool> seen{true};
    for (; !isOver(); Director::frame(0.1f))
        if (isSeen(-1) != seen.back()) seen.push_back(isSeen(-1));
    EXPECT_GE(seen.size(), 4u);  // there, fallen, raised, fallen
}

TEST_F(Stage, WavesKeepTheSameActorsAndSkippingEndsOnlyOne) {
    const json first = reportOf(R"([{"fight_list": [{"attack_role_id": 1, "stunt": 42, "left_health": 100}]}])");
    json second = first;
    second["player_data"][0]["role_list"][1]["mission.class_role_info"]["role_position"] = 9;
    second["player_data"][1]["role_list"][0]["mission.class_role_info"]["role_position"] = 10;
    Array* waves = Array::create();
    for (const json& report : {first, second}) waves->append(waveOf(asReceived(report)));
    auto* stage = pushPanel<ZV_FightStage>(panel::fightStage);
    stage->set_war_result_multi(waves);
    asArena(stage);
    stage->fight_start();
    const Ref<ZV_FightRole> leader = stage->field().playerById(1);
    stage->event_skip();  // not while it loads
    awaitLoading();
    EXPECT_TRUE(isSeen(-1));

    stage->event_skip();
    awaitLoading();
    EXPECT_FALSE(isOver());
    EXPECT_EQ(stage->field().players_by_place(true, true), (std::vector{leader.get(), stage->field().playerById(2)}));
    EXPECT_FALSE(stage->field().playerById(-1));
    EXPECT_TRUE(playsToItsEnd());
}

TEST_F(Stage, KnowsThePlayerByTheIdThatTheReportUses) {
    constexpr int inRealm = 7000;
    world()->set(box(inRealm), key::st_main_player_id);
    for (const int id : {me, inRealm}) {
        json report = reportOf("[]", id);
        report["player_data"][0]["player_id"] = id;
        start(report);
        EXPECT_TRUE(openStage()->getWinnerIsMine());
        leave();
    }
    startBattle(asReceived(reportOf("[]")), {.won = false});
    EXPECT_FALSE(openStage()->getWinnerIsMine());
}

TEST_F(Stage, EachKindOfBattleEndsWithItsWindowAndReturnsToItsOpener) {
    const auto bossAwards = [](ZV_FightStage* stage) {
        stage->set_result_world_boss(asReceived(json::parse(R"([{"type": 0, "value": 100}, {"type": 7, "value": 1},
                                                                 {"type": 0, "value": 50}])")));
    };
    const struct {
        std::function<void(ZV_FightStage*)> result;
        int winner, window;
        const char* shows;
    } cases[] = {
        {asArena, -5, panel::pkFailureWindow, "40"},
        {[](auto* stage) { stage->set_result_peach(55); }, me, panel::pkSuccessWindow, "55"},
        {[](auto* stage) { stage->set_result_zodiac(2); }, me, panel::pkSuccessWindow, "金油二"},
        {bossAwards, me, panel::pkSuccessWindow, "150"},
        {[](auto* stage) { stage->set_result_server_war(); }, -5, panel::warReportWindow, "山贼战胜了少侠"},
        {[](auto* stage) { stage->set_result_mission(nullptr, nullptr); }, me, panel::missionSuccessWindows, "空"},
        {[](auto* stage) { stage->set_result_mission(nullptr, nullptr); }, -5, panel::missionFailureWindows, "确定"},
    };
    files.give("map_oil.plist", R"({"金油种类": {"2": {"name": "二"}}})");
    registerPanel<Opener>(panel::chaosPK);
    const Opener* opener = town.open<Opener>();
    int battles = 0;
    for (const auto& one : cases) {
        start(reportOf("[]", one.winner), one.result);
        town.wait(0.2f);
        EXPECT_EQ(town.current()->getUIType(), one.window);
        EXPECT_TRUE(town.shows(one.shows)) << one.shows;
        town.tap("确定");
        EXPECT_EQ(town.current(), opener);
        EXPECT_EQ(opener->returns, ++battles);
    }
}

TEST_F(Stage, ItsOpenerHearsOfTheEndAlsoBeneathAQuestion) {
    registerPanel<Opener>(panel::chaosPK);
    const Opener* opener = town.open<Opener>();
    askOk("还有一问？", [] {});  // while the report was on its way
    start(reportOf("[]"));
    ASSERT_TRUE(playsToItsEnd());
    town.tap("确定");
    EXPECT_EQ(town.question(), "还有一问？");
    EXPECT_EQ(opener->returns, 1);
}

TEST_F(Stage, ABeginnerWhoLosesTwiceIsAdvisedOnce) {
    world()->set(box(1), key::town_key);
    for (int battle = 0; battle < 2; ++battle) {
        start(reportOf("[]", -5), [](auto* stage) { stage->set_result_mission(nullptr, nullptr); });
        ASSERT_TRUE(playsToItsEnd());
        leave();
    }
    const Array* news = arrayOf(worldValue(key::delayNotification));
    ASSERT_TRUE(news);
    EXPECT_EQ(news->count(), 1);
}

TEST_F(Stage, ATribulationHasASceneOfItsOwnAndLeadsBackToTown) {
    files.give("map_roll_cake.plist", R"({"渡劫": {"1": {"name": "筑基"}}})");
    world()->set(box(1), key::town_id);
    CallAction* fill = callClosure([] {
        openStage()->set_war_result(asReceived(reportOf("[]")));
        openStage()->set_result_dujie(0, 500, 1, 1);
        openStage()->fight_start();
    });
    ZVUIController::_instance()->openInSceneEmpty(panel::fightStage, ZV_DLG_INFO::with(record({{"block", fill}})));
    town.wait(3);
    ASSERT_TRUE(openStage());
    awaitLoading();
    town.wait(0.2f);
    EXPECT_TRUE(town.shows("筑基初期"));
    town.tap("确定");
    town.wait(2);
    EXPECT_EQ(town.scene()->getSceneType(), sceneCity);
    EXPECT_FALSE(openStage());
}

TEST_F(Stage, AWatchedReportLeadsBackToTownAndAPreloadToItsOpener) {
    world()->set(box(1), key::town_id);
    registerPanel<Opener>(panel::chaosPK);
    const Ref<Opener> opener = town.open<Opener>();
    const json report = reportOf(R"([{"fight_list": [{"attack_role_id": 1, "stunt": 42, "left_health": 100}]}])");

    startBattle(asReceived(report), {.result = &ZV_FightStage::set_result_war_preload});
    EXPECT_FALSE(openStage()->isVisible());
    ASSERT_TRUE(until([] { return !openStage(); }));
    EXPECT_EQ(town.current(), opener.get());
    EXPECT_EQ(opener->returns, 1);

    start(report, &ZV_FightStage::set_result_war_replay);
    ASSERT_TRUE(playsToItsEnd());
    EXPECT_TRUE(town.shows("少侠战胜了山贼"));
    town.tap("确定");
    town.wait(2);
    EXPECT_EQ(town.scene()->getSceneType(), sceneCity);
    EXPECT_FALSE(town.current());
    EXPECT_EQ(opener->returns, 1);
}

TEST_F(Stage, ALongLoadShowsItsNoticeUntilTheFirstFight) {
    std::promise<void> download;
    runOnWorker(
        nullptr, [done = download.get_future().share()] { done.wait(); }, [] {});
    startBattle(asReceived(reportOf("[]")), {.result = asArena});
    town.wait(0.6f);
    EXPECT_FALSE(town.shows("加载中"));
    town.wait(0.3f);
    EXPECT_TRUE(town.shows("加载中"));
    download.set_value();
    awaitLoading();
    town.wait(0.2f);
    EXPECT_FALSE(town.shows("加载中"));
    town.tap("确定");
    EXPECT_FALSE(town.current());
}

TEST_F(Stage, GetsThroughBrokenReports) {
    json strangers =
        reportOf(R"([{"fight_list": [{"attack_role_id": 1, "stunt": 9999, "attack_type": 3, "left_health": 1,
        "team_buff": "3|x", "now_super_natural": "54|2|2147483647|-1|-2147483648",
        "addon_item": [{"type": 14, "data": ",|,"}, {"type": 99}],
        "be_fight_list": [{"role_id": -2, "is_hit": 1}, {"role_id": 77}, {"role_id": -1, "is_hit": 1, "hurt": 5,
                           "now_super_natural": "27|-1|1|5|0"}]}], "pearl_list": [{}, {"data": "7|5|x|1"}]}])");
    strangers["player_data"][0]["role_list"][0]["mission.class_role_info"]["role_sign"] = "../Nobody";
    json unseen = reportOf("[]");
    unseen["bout_list"].push_back({{"fight_list", std::vector<json>(20000, {{"attack_role_id", 99}})}});
    for (const json& report : {json{{"winner_player_id", 1}}, strangers, unseen}) {
        start(report);
        EXPECT_TRUE(playsToItsEnd());
        leave();
    }
}

TEST_F(Stage, MayGoWhileItLoads) {
    startBattle(asReceived(reportOf("[]")), {.result = asArena});
    const Weak<ZV_FightStage> stage = openStage();
    closeAllPanels();
    EXPECT_TRUE(until([&] { return !stage.lock(); }));
    town.wait(1);
    EXPECT_FALSE(town.current());
}

TEST_F(Stage, NobodySeesTheResultOfABattleThatHeHasLeft) {
    const json report = reportOf(R"([{"fight_list": [
        {"attack_role_id": 1, "left_health": 100, "be_fight_list": [{"role_id": -1, "left_health": 90}]}]}])");
    for (int frames = 0, over = 0; over < 3; ++frames) {
        start(report);
        for (int frame = 0; frame < frames; ++frame) Director::frame(1 / 30.0f);
        over += isOver();
        leave();
        EXPECT_FALSE(town.current()) << "left after " << frames << " frames";
        leave();
    }
}

TEST_F(Stage, ARecordingIsPlayedAsThePlayersOwnBattle) {
    for (const messages::Module& module : allMessages())
        if (module.name == "mission")
            for (const auto& [name, text] : messages::descriptionsOf(module)) files.giveText("Protocols/" + name, text);
    const Team recorded{1, "", {{.id = 1, .sign = "Other", .attack = 90}}, {{"main_role_id", 1}}};
    const json report = server::battleReport(recorded, {-5, "", {{.id = -1, .sign = "Test"}}}, 1);
    const json reply = {{"fight_monster_result", {{"war_result", json::array({{{"class_war_result", report}}})}}}};
    files.giveText("ambush.bin", messages::Wire("src/protocol/messages").reply("mission.fight_monster", reply).body);
    files.giveText("broken.bin", "\x01");
    world()->set(box(501), key::main_player_role_id);
    world()->set(box("Test"), key::main_player_role_sign);
    world()->set(box("少侠"), key::player_nickname);

    for (const char* file : {"lost.bin", "broken.bin"}) EXPECT_FALSE(ZV_UIInteractive::_instance()->play_war(file));
    EXPECT_FALSE(ZV_UIInteractive::_instance()->parse_war_multi({"ambush.bin", "lost.bin"}));
    const Array* waves = ZV_UIInteractive::_instance()->parse_war_multi({"ambush.bin", "ambush.bin"});
    ASSERT_TRUE(waves && waves->count() == 2);
    for (Object* wave : *waves) EXPECT_EQ(numOf(valueAt(wave, "war_result/winner_player_id")), me);

    ASSERT_TRUE(ZV_UIInteractive::_instance()->play_war("ambush.bin"));
    const Ref<ZV_FightStage> stage = openStage();
    EXPECT_TRUE(stage->getWinnerIsMine());
    EXPECT_EQ(stage->field().playerById(501)->getNickName(), "少侠");
    ASSERT_TRUE(playsToItsEnd());
    EXPECT_EQ(stage->field().playerById(-1)->getInfo()->getRoleHealth(), 0);
    EXPECT_FALSE(town.current());
    EXPECT_FALSE(worldValue(key::is_playing_custom_battle));
}
