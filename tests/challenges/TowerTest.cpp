#include "features/challenges/tower/TowerRules.h"
#include "features/challenges/tower/ZV_UITower.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
class Tower : public testing::Test {
protected:
    void open(int passed, int highest) {
        panel = town.open<ZV_UITower>();
        town.reply("tower.get_tower_info", {{"cur_layer", 1}, {"cur_sequence", passed}, {"max_sequence", highest}});
        town.sent();
    }

    TestTown town{{{"player_level", 60}}};
    ZV_UITower* panel = nullptr;
};
}  // namespace

TEST(TowerRules, WarnsOnlyBeforeARealmAboveThePlayersLevel) {
    EXPECT_EQ(tower::levelWarning(5, 25, 120),
              "成功通关后，可直接兑换紫色零件5，并会进入天道，挑战等级为121级，是否进行挑战？");
    for (const auto& [realm, floor, level] :
         {std::array{5, 25, 121}, {5, 24, 1}, {6, 25, 1}, {0, 25, 1}, {255, 25, -1}})
        EXPECT_EQ(tower::levelWarning(realm, floor, level), "") << realm;
}

TEST_F(Tower, ASuccessWithoutItsBattleIsARefusalAndTheBoxesExcludeEachOther) {
    open(0, 0);
    for (const char* touched : {"勾选框", "勾选框.png"}) town.tap(touched);
    town.tap("开始挑战");
    EXPECT_EQ(town.sent(), Texts{"tower.start_challenge sequence=1 sale_quality_1=1 sale_quality_2=0"});
    EXPECT_TRUE(panel->getStartNormalChallenge());
    town.reply("tower.start_challenge", {{"is_pass", 1}});
    EXPECT_FALSE(panel->getStartNormalChallenge());
    EXPECT_EQ(town.current(), panel);
}

TEST_F(Tower, AFullSoulBagStopsTheClimbWhichCatchesUpWithTheServer) {
    open(0, 200);
    town.tap("自动爬塔");
    town.reply("tower.start_auto_challenge");
    for (const int floor : {1, 2, 3}) town.reply("tower.notify_auto_challenge_report", {{"sequence", floor}});
    town.sent();
    town.reply("tower.notify_auto_challenge_report", {{"result", 5}});
    EXPECT_EQ(town.hint(), "灵件背包已满");
    town.wait(1.1f);
    EXPECT_EQ(panel->getPlayUnitNum(), 4);
    EXPECT_TRUE(town.shows("自动爬塔"));

    town.reply("tower.notify_auto_challenge_report", {{"result", 5}});
    EXPECT_EQ(town.sent(), Texts{"tower.stop_auto_challenge"});  // and no new start
}
