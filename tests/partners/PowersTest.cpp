#include "features/partners/powers/PowerRecords.h"
#include "features/partners/powers/ZV_UISuperNatural.h"
#include "tests/partners/PartnersTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
struct Powers : testing::Test, PartnersTown {
    Powers() {
        give("map_role_supernatural.json", R"([
            {"id": 1, "name": "淬毒1级", "level": 1, "supernatural_level": 2, "need_ling_qi": 20},
            {"id": 2, "name": "镇魂1级", "level": 1, "supernatural_level": 1, "need_ling_qi": 10}])");
        give("map_second_role_supernatural.json", R"([{"id": 49, "name": "神力1级", "supernatural_level": 3}])");
        open<ZV_UISuperNatural>();
        sent();
    }
    void steps(int taken) {
        const GivenFields path = {
            {"supernatural_job_id", 1}, {"supernatural_job_level", taken}, {"next_is_can_lean", 3}};
        reply("supernatural.get_supernatural_info", {{"supernatural_info_list", {path}}});
    }
    void beginToLearn() {
        steps(0);
        EXPECT_EQ(sent(), Texts{"supernatural.get_supernatural_info type=0"});  // he was led to the first stage
        steps(0);
        tap("加号");
        EXPECT_EQ(question(), "升级需要消耗10武魂");
    }
};
}  // namespace

TEST_F(Powers, AStepIsPaidOnceWhileItsReplyIsAwaited) {
    beginToLearn();
    tap("确定");
    tap("加号");
    EXPECT_EQ(question(), "");
    reply("supernatural.up_supernatural_level", {{"result", 5}});
    EXPECT_EQ(sent(), (Texts{"supernatural.up_supernatural_level supernatural_job_id=1",
                             "supernatural.get_supernatural_info type=0"}));
}

TEST_F(Powers, AQuestionAboutAStepTakenMeanwhileBuysNoOther) {
    beginToLearn();
    steps(1);
    wait(0.5f);
    EXPECT_EQ(question(), "");
}

TEST_F(Powers, APowerGoesToTheRoleOnShowAndUnknownOnesAreLeftOut) {
    reply("supernatural.get_supernatural_info",
          {{"supernatural_list", {{{"supernatural_id", 2}}, {{"supernatural_id", 200}}}},
           {"player_role_list",
            {{{"role_id", 7}, {"player_role_id", 70}, {"level", 20}},
             {{"role_id", 99}, {"player_role_id", 990}, {"is_deploy", 1}},
             {{"role_id", 8}, {"player_role_id", 80}, {"level", 30}, {"is_deploy", 1}}}}});
    EXPECT_TRUE(shows("老周"));
    tap("右边箭头");
    wait(1);
    tap("神通_图标_镇魂");
    tap("使用");
    EXPECT_EQ(sent(), Texts{"supernatural.use_supernatural supernatural_id=2 player_role_id=70"});
}

TEST_F(Powers, TheSecondStageIsToldByItsBonuses) {
    EXPECT_EQ(powerDescription(recordOf({{"id", 50}, {"strength", 20}, {"dodge", 3}, {"health", 0}}).get()),
              "武力 +20\n闪避等级 +30\n");
    EXPECT_EQ(powerDescription(recordOf({{"id", 49}, {"strength", 20}, {"description", "不动"}}).get()), "不动");
}

TEST_F(Powers, TheFourthPathBeginsWithTheFiftiethAndShortTablesEndEarly) {
    const auto table = make<Dictionary>();
    for (int id = 60; id >= 1; --id) table->set(recordOf({{"id", id}}).get(), id);
    EXPECT_EQ(numOf(powersOfJob(table.get(), 4).front(), "id"), 50);
    EXPECT_EQ(powersOfJob(table.get(), 4).size(), 11u);
    EXPECT_TRUE(powersOfJob(table.get(), 6).empty());
}

TEST_F(Powers, OfPathsThatLagEquallyTheLaterIsNamed) {
    EXPECT_EQ(laggingPathText({3, 4, 4}), "战神等级不够");
    EXPECT_EQ(laggingPathText({4, 4, 7}), "金刚等级不够");
    EXPECT_EQ(laggingPathText({4, 5, 4}), "仙法等级不够");
}
