/*
 * Covers the tower's rules as plain functions and its panel as a player would use it. The panel
 * tests open the tower at a given progress, then mix taps, server replies and waiting time, mostly
 * in awkward orders: answers lost, late or ahead of the battle. The figure's floor,
 * getPlayUnitNum(), is the main measure, and it stands one above the last floor passed. Requests
 * are compared through sent(), which also empties the record, so open() calls it to drop what the
 * opening itself asked.
 */
#include "battle/Launch.h"
#include "features/challenges/tower/TowerRules.h"
#include "features/challenges/tower/ZV_UITower.h"
#include "playground/convert/PropertyListText.h"
#include "tests/support/MemoryFiles.h"
#include "tests/support/Shown.h"
#include "tests/support/TestTown.h"
#include "tests/support/Until.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
class Tower : public testing::Test {
protected:
    // Passed is the floor reached now and highest the best ever, which is as far as an automatic
    // climb goes. The panel pointer is set only here, so a test must call this before using it.
    void open(int passed, int highest) {
        panel = town.open<ZV_UITower>();
        town.reply("tower.get_tower_info", {{"cur_layer", 1}, {"cur_sequence", passed}, {"max_sequence", highest}});
        town.sent();
    }

    void startClimbing() {
        town.tap("自动爬塔");
        town.wait(0.6f);  // a second tap
        town.reply("tower.start_auto_challenge");
    }

    void report(int floor) { town.reply("tower.notify_auto_challenge_report", {{"sequence", floor}}); }

    TestTown town{{{"player_level", 60}, {"main_role_plist", "role_JianLingNan"}}};
    ZV_UITower* panel = nullptr;
};
}  // namespace

TEST(TowerRules, WarnsOnlyBeforeARealmAboveThePlayersLevel) {
    EXPECT_EQ(tower::levelWarning(5, 25, 120),
              "成功通关后，可直接兑换紫色零件5，并会进入天道，挑战等级为121级，是否进行挑战？");
    // Changes one condition at a time: level 121 is already enough, floor 24 is not the last one
    // before the next realm, and realms 6, 0 and 255 give no warning even at floor 25.
    for (const auto& [realm, floor, level] :
         {std::array{5, 25, 121}, {5, 24, 1}, {6, 25, 1}, {0, 25, 1}, {255, 25, -1}})
        EXPECT_EQ(tower::levelWarning(realm, floor, level), "") << realm;
}

TEST(TowerRules, FetchesTheFilesOnAFloorsList) {
    // Pretends that names ending in ghost.plist are missing and records what is fetched. The name
    // with the parent folder has that ending too, so only a check of the path itself keeps it from
    // being fetched.
    struct Downloads : MemoryFiles {
        Downloads() : MemoryFiles({}) {}
        bool isFileNeedsDownload(const char* name) override { return std::string_view(name).ends_with("ghost.plist"); }
        std::string getRemoteFile(const char* name) override { return fetched.emplace_back(name); }
        Texts fetched;
    } files;
    files.add("tower_2_7.plist", propertyListOf(nlohmann::ordered_json::parse(
                                     R"({"0": {"file": "ghost.plist"}, "1": {"file": "../ghost.plist"}, "2": {}})")));
    // Floor 8 has no list at all, and the third entry of floor 7 names no file; both must be
    // passed over quietly.
    for (const int floor : {7, 8}) tower::fetchBattleFiles(2, floor);
    EXPECT_EQ(files.fetched, Texts{"ghost.plist"});
}

TEST_F(Tower, ASuccessWithoutItsBattleIsARefusalAndTheBoxesExcludeEachOther) {
    open(0, 0);
    // Both boxes are tapped, yet the request carries a 1 for only one quality.
    for (const char* touched : {"勾选框", "勾选框.png"}) town.tap(touched);
    town.tap("开始挑战");
    EXPECT_EQ(town.sent(), Texts{"tower.start_challenge sequence=1 sale_quality_1=1 sale_quality_2=0"});
    EXPECT_TRUE(panel->getStartNormalChallenge());
    // Passed but without a war_result, so there is no battle to show. The panel asks for the
    // tower's state instead and keeps the challenge pending until that answer comes.
    town.reply("tower.start_challenge", {{"is_pass", 1}});
    EXPECT_EQ(town.sent(), Texts{"tower.get_tower_info"}) << "it may have been refused for being another floor's";
    town.reply("tower.get_tower_info", {{"cur_layer", 1}});
    EXPECT_FALSE(panel->getStartNormalChallenge());
    EXPECT_EQ(town.current(), panel);
}

TEST_F(Tower, NoResetIsTakenForTheFreeOneWhoseAnswerWasLost) {
    open(3, 3);
    town.tap("刷新");
    // Long enough for the panel to give up on the answer to its reset and ask for the tower's
    // state.
    town.wait(11);
    EXPECT_EQ(town.sent(), (Texts{"tower.reset_layer", "tower.get_tower_info"}));
    // Whether the first reset was carried out is still unknown here, so another tap must send
    // nothing; a second reset might no longer be the free one.
    town.tapAt(Shown::find(shownIn(town.scene()), "刷新")->middle());  // without waiting
    EXPECT_EQ(town.sent(), Texts());
}

// A notice that his battle is loading would lock the town.
TEST_F(Tower, WhoHasLeftIsToldWhatHisFightHasBrought) {
    open(0, 0);
    town.tap("开始挑战");
    // The panel is gone before the answer comes, so the reward can only be told as a hint, and no
    // window may open for the battle.
    town.close();
    GivenList battle;
    battle.add({});
    town.reply("tower.start_challenge", {{"is_pass", 1}, {"award_experience", 500}, {"war_result", battle}});
    EXPECT_EQ(town.hint(), "经验+500 ");
    EXPECT_EQ(town.current(), nullptr);
}

// The server's progress overtakes the battle at a different moment on each floor: on floor 1
// before the challenge is answered, on floor 2 once the stage has loaded, on floor 3 not at all.
// The figure must move up by exactly one each time.
TEST_F(Tower, CountsAFloorOnceThoughTheServerTellsOfItBeforeTheBattleIsOver) {
    GivenList battle;
    battle.add({});
    const auto tellProgress = [this](int passed) {
        town.reply("tower.get_tower_info", {{"cur_layer", 1}, {"cur_sequence", passed}, {"max_sequence", passed}});
    };
    open(0, 0);
    for (const int floor : {1, 2, 3}) {
        town.tap("开始挑战");
        if (floor == 1) town.wait(11);  // the panel asks what has become of it
        if (floor == 1) tellProgress(floor);
        town.reply("tower.start_challenge", {{"is_pass", 1}, {"war_result", battle}});
        ASSERT_TRUE(until([] { return openStage() && !openStage()->getIsLoading(); }));
        if (floor == 2) tellProgress(floor);
        town.wait(2);
        while (town.current() && town.current() != panel) town.close();
        // Called once the windows above the panel are closed; the wait after it gives the figure
        // time to climb.
        panel->exitFight();
        town.wait(3);
        EXPECT_EQ(panel->getPlayUnitNum(), floor + 1);
    }
}

TEST_F(Tower, AFullSoulBagStopsTheClimbWhichCatchesUpWithTheServer) {
    open(0, 200);
    startClimbing();
    // Three reports without any time between them: the figure sets out for floor 2 and the others
    // have to wait. After the stop it catches up to 4, one above the last report.
    for (const int floor : {1, 2, 3}) report(floor);
    EXPECT_EQ(panel->getPlayUnitNum(), 2);  // the figure is still on its way there
    town.sent();
    town.reply("tower.notify_auto_challenge_report", {{"result", 5}});
    EXPECT_EQ(town.hint(), "灵件背包已满");
    town.wait(1.1f);
    EXPECT_EQ(panel->getPlayUnitNum(), 4);
    EXPECT_TRUE(town.shows("自动爬塔"));

    // The climb is over for the panel but evidently not for the server, so it answers a stray
    // report with a stop request.
    town.reply("tower.notify_auto_challenge_report", {{"result", 5}});
    EXPECT_EQ(town.sent(), Texts{"tower.stop_auto_challenge"});  // and no new start
}

TEST_F(Tower, TheClimbGoesOnWhenTheFigureHasHadToWaitForTheServer) {
    open(0, 3);
    startClimbing();
    // Report 200 is far out of turn and beyond the highest floor, 3. It must neither move the
    // figure there nor block reports 2 and 3, after which the climb ends by itself at 4.
    for (const int floor : {1, 200, 2, 3}) {
        report(floor);
        town.wait(3);
    }
    EXPECT_EQ(panel->getPlayUnitNum(), 4);
    EXPECT_TRUE(town.shows("开始挑战"));
}

TEST_F(Tower, TheLadderStaysWhereItIsWhenTheServerNamesTheSameFloorAgain) {
    open(0, 5);
    startClimbing();
    for (const int floor : {1, 2, 3, 4, 5}) {
        report(floor);
        town.wait(3);
    }
    // Taken when the climb has reached its end. Comparing all texts shows whether the repeated
    // state has shifted or redrawn the ladder with other floors.
    const Texts seen = town.texts();
    town.reply("tower.get_tower_info", {{"cur_layer", 1}, {"cur_sequence", 5}, {"max_sequence", 5}});
    EXPECT_EQ(town.texts(), seen);
}

TEST_F(Tower, AClimbThatIsStartedAgainBeforeTheCatchUpGoesOnWhereTheServerIs) {
    open(0, 9);
    startClimbing();
    for (const int floor : {1, 2, 3, 4}) report(floor);
    // Stops while reports 2 to 4 are still waiting to be shown. The new climb must not lose them
    // or start from the old floor: after report 5 the figure belongs on 6.
    town.tap("停止爬塔");
    startClimbing();
    report(5);
    town.wait(3);
    EXPECT_EQ(panel->getPlayUnitNum(), 6);
}

TEST_F(Tower, APanelThatWasOpenedDuringAClimbFollowsItToItsEnd) {
    open(2, 5);
    // No climb is started from this panel; the reports alone must move it. The last one carries 40
    // + 5 free places, hence the 45 expected below, and floor 5 is the highest, so the climb ends
    // there.
    for (const int floor : {3, 4, 5}) {
        town.reply("tower.notify_auto_challenge_report", {{"sequence", floor}, {"free_soul_bag", 40 + floor}});
        town.wait(1.1f);
        EXPECT_EQ(panel->getPlayUnitNum(), floor + 1);
    }
    EXPECT_TRUE(town.shows("45"));
    EXPECT_TRUE(town.shows("开始挑战"));
}
