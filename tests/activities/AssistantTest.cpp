#include "core/FunctionIds.h"
#include "core/Values.h"
#include "features/activities/assistant/Chores.h"
#include "features/activities/assistant/JadeAwards.h"
#include "features/activities/board/ZV_UIActivityBoard.h"
#include "tests/support/HudTown.h"
#include "tests/support/MemoryTables.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
class Assistant : public testing::Test {
protected:
    void giveAwards() {
        tables.give("map_assistant.plist", R"({
            "玉牌领取": {"1": {"次数": 1}, "2": {"次数": 4, "阅历": 150, "玉牌": 2, "龙鱼令": 5}, "4": {"次数": 9, "vip": 3}},
            "玉牌品质": {"白玉": {"min": 1, "max": 29, "name": "白玉牌"}, "紫玉": {"min": 30, "max": 99}}})");
    }
    void open(const std::vector<int>& functions) {
        town.tellFunctions(functions);
        town.open<ZV_UIActivityBoard>()->change_content(ZV_UIActivityNavBar::assistantTab);
        town.wait(3);
        town.sent();
    }

    MemoryTables tables;
    HudTown town{{{"player_level", 30}}};
};
}  // namespace

TEST_F(Assistant, TheFirstUnclaimedAwardWaitsOnceItsChoresAreDone) {
    giveAwards();
    town.reply("assistant.info", {{"complete_number", 3}, {"assistant_award_id1", 1}, {"assistant_award_id3", 1}});
    EXPECT_EQ(nextJadeAward(), 2);
    EXPECT_FALSE(worldBool(key::activity_flag_assistant));
    town.reply("assistant.complete_number", {{"complete_number", 4}});
    EXPECT_TRUE(worldBool(key::activity_flag_assistant));

    town.reply(
        "assistant.info",
        {{"complete_number", 99}, {"assistant_award_id1", 1}, {"assistant_award_id2", 1}, {"assistant_award_id3", 1}});
    EXPECT_FALSE(worldBool(key::activity_flag_assistant)) << "the fourth is for VIPs";
}

TEST_F(Assistant, AsksBeforeFishTokensPassTheirLimitWithTheFestivals) {
    giveAwards();
    open({function::assistant});
    town.reply("assistant.info", {{"complete_number", 4}, {"festival_times", 2}, {"assistant_award_id1", 1}});
    EXPECT_TRUE(town.shows("阅历150 紫玉x2 龙鱼令x10"));

    town.reply("find_immortal.open_find_immortal", {{"can_buy_number", 10}});
    town.tap("领取");
    town.tap("领取");  // an impatient one
    EXPECT_EQ(town.sent(), Texts{"assistant.get_award id=2"});
    town.reply("assistant.get_award", {{"result", 5}});
    town.reply("find_immortal.open_find_immortal", {{"can_buy_number", 11}});
    town.tap("领取");
    EXPECT_EQ(town.question(), "继续领取将超过龙鱼令每日20个上限，是否领取奖励？");
}

TEST_F(Assistant, HasNoAwardWithoutItsTable) {
    tables.give("map_assistant.plist", R"({"玉牌领取": {"1": {"次数": 1}}})");
    open({function::assistant});
    town.reply("assistant.info", {{"complete_number", 9}});
    EXPECT_TRUE(town.shows("今日所有日常任务已完成"));
    EXPECT_FALSE(worldBool(key::activity_flag_assistant));
}

TEST_F(Assistant, OffersToBuyBackOnlyWhatTheServerAllows) {
    open({function::worship, function::flowers, function::moneyRune, function::autoRune});
    auto offers = make<Dictionary>();
    offers->set(recordOf({{"back_times_type", 10}, {"ingot", 20}}).get(), 0);
    offers->set(recordOf({{"back_times_type", 7}, {"is_can_back", 1}}).get(), 1);
    town.reply("player.get_game_assistant_info", {{"back_times_list", offers.get()}});
    EXPECT_TRUE(town.shows("今日聚宝盆次数已用完"));
    EXPECT_FALSE(town.shows("招财神符"));
    EXPECT_EQ(std::ranges::count(town.texts(), "找回"), 1);

    town.tap("找回");
    EXPECT_EQ(town.question(), "花费20元宝找回昨日祭拜关公次数");
    town.sent();
    town.tap("确定");
    EXPECT_EQ(town.sent(), Texts{"player.back_times back_times_type=10"});
}

TEST_F(Assistant, ASecondTapOnARowDoesNothing) {
    open({function::salary});
    town.reply("assistant.info");  // no award, so the row's button is the only one
    town.reply("player.get_game_assistant_info", {{"camp_salary", 500}});
    town.sent();
    town.tap("领取");
    town.tap("领取");
    EXPECT_EQ(town.sent(), Texts{"player.get_player_camp_salary"});
}

TEST_F(Assistant, RowsWithRulesOfTheirOwn) {
    const auto reads = [](int type, GivenFields counters) {
        const ChoreLine line = choreLine(type, recordOf(counters).get());
        return line.text + "|" + line.button;
    };
    EXPECT_EQ(reads(1, {{"buy_power_chance", -1}}), "今日还可无限购买体力|购买");
    EXPECT_EQ(reads(12, {{"get_stone_state", 2}}), "今日还可领取灵石|领取");
    EXPECT_EQ(reads(12, {{"get_stone_state", 2}, {"is_can_get_stone", 1}}), "今日灵石已领取|");
    EXPECT_EQ(reads(12, {{"get_stone_state", 1}}), "灵石领取功能未开放|");
    EXPECT_EQ(reads(13, {{"super_sports_chance", 2}, {"super_sports_cd_time", 3725}}),
              "今日还可在竞技场挑战2次，cd时间02:05|竞技");
    EXPECT_EQ(reads(99, {}), "|");
}
