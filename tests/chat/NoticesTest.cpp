// The banner and the choice of a camp.
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/WorldKeys.h"
#include "features/chat/notices/ZV_UINotifyGlobal.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
// With a banner of its own, which no other test has filled.
struct Banner : testing::Test {
    Banner() { Announcer::provide(banner.get()); }
    ~Banner() override { Announcer::provide(ZV_UINotifyGlobal::_instance()); }

    Texts saidTo(const char* message, GivenFields fields) {
        town.reply(message, fields);
        town.wait(3);
        Texts said;
        for (; !town.texts().empty(); town.wait(4.3f)) said.push_back(town.texts().front());
        return said;
    }

    MemoryTables tables;
    TestTown town;
    Ref<ZV_UINotifyGlobal> banner = make<ZV_UINotifyGlobal>();
};
}  // namespace

TEST_F(Banner, WaitsForTheEndOfABattleAndThenShowsTheOldestFirst) {
    town.open(panel::plain)->setParentUIType(panel::fightStage);
    banner->show_text("甲");
    banner->show_text("乙");
    town.wait(3);
    EXPECT_EQ(town.texts(), Texts{});
    town.close();
    for (const Texts& shown : {Texts{"甲"}, Texts{"乙"}, Texts{}}) {
        town.wait(4.3f);
        EXPECT_EQ(town.texts(), shown);
    }
}

TEST_F(Banner, TellsAgainWhatABattleHasCutShort) {
    banner->show_text("甲");
    town.wait(3);
    town.open(panel::plain)->setParentUIType(panel::fightStage);
    town.wait(4.3f);
    EXPECT_EQ(town.texts(), Texts{});
    town.close();
    town.wait(4.3f);
    EXPECT_EQ(town.texts(), Texts{"甲"});
}

TEST_F(Banner, HasWordsForWhatIsWorthTelling) {
    EXPECT_EQ(saidTo("notify.pass_tower", {{"nickname", "甲"}, {"layer", 6}, {"type", 1}}),
              Texts{"【甲】势不可挡，通关天道"});
    EXPECT_EQ(saidTo("notify.find_immortal_five_notify", {{"nick_name", "甲"}, {"yu_qi", 3}, {"stage", 4}}),
              Texts{"【甲】运气奇佳，将【紫龙鱼】吹至第四阶"});
    EXPECT_EQ(saidTo("notify.update_server_war_step", {{"race_step", {{"step", 27}}}}),
              Texts{"天下第一澜星赛决赛开始了"});
    EXPECT_EQ(saidTo("notify.notify_lantern_festival_award", {{"nickname", "甲"}, {"count", 5000}}),
              Texts{"【甲】用走马灯获得了铜钱x5000"});
    EXPECT_EQ(saidTo("st_world_boss.open_st_world_boss", {{"monster_name", "甲"}}), Texts{"挑战仙界BOSS开始准备"});
    EXPECT_EQ(saidTo("st_world_boss.close_st_world_boss", {{"monster_name", "甲"}, {"win_server_name", "乙"}}),
              Texts{"挑战仙界BOSS甲已结束 胜利方:乙"});
    EXPECT_TRUE(saidTo("st_world_boss.st_world_boss_low_health", {}).at(0).ends_with("重伤了，大家快冲啊"));
    EXPECT_EQ(
        saidTo("st_world_boss.defeat_st_world_boss", {{"player_nickname", "甲"}, {"win_server_name", "乙"}}),
        (Texts{"【甲】击杀了仙界BOSS,【】每个参赛者获得击杀礼包一份", "【乙】获得了最后的胜利,每个参赛者获得3个礼包"}));
}

TEST_F(Banner, IsSilentAboutWhatItDoesNotKnow) {
    for (const char* message : {"notify.pass_tower", "notify.update_server_war_step",
                                "notify.spring_festival_pet_award", "notify.sacrifice_dragonball_notify",
                                "notify.award_library_stunt_notify", "notify.notify_unlock_supernatural",
                                "notify.study_exclusive_supernatural_notify", "world_boss.open_world_boss"})
        EXPECT_EQ(saidTo(message, {}), Texts{}) << message;
    EXPECT_EQ(saidTo("super_sport.notify_global", {{"notify_type", 11}}), Texts{});
}

TEST_F(Banner, ANameForgesNoLineAndFillsNoScreen) {
    EXPECT_EQ(saidTo("notify.server_war_winner", {{"nickname", "\n<c:R>%s</c>"}}),
              Texts{"恭喜【□＜c:R>%s＜/c>】获得天下第一澜星赛冠军"});
    const Texts said = saidTo("notify.server_war_winner", {{"nickname", std::string(32767, 'x')}});
    EXPECT_LT(said.at(0).size(), 120u);
}

TEST(Camp, StaysUntilTheServerHasACampForThePlayer) {
    for (const auto& [result, stays, camp] : {std::tuple{53, false, 3}, {54, true, 2}, {55, false, 2}}) {
        TestTown town({{"player_cmp_id", 2}});
        town.open(panel::selCamp);
        town.tap("加入蜀山");
        town.tap("加入昆仑");  // the answer to come would count for it
        EXPECT_EQ(town.sent(), Texts{"player.set_player_camp camp_id=3"});
        town.reply("player.set_player_camp", {{"result", result}});
        EXPECT_EQ(town.current() != nullptr, stays);
        EXPECT_EQ(worldNum(key::player_cmp_id), camp);
    }
}
