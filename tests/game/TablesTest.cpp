/*
 * Checks the rules that read game tables: pet stages, oils, soul lines, wearing of equipment,
 * dragonballs and the steps of a race. Tables are given as JSON in memory under the names the code
 * loads, and the results are compared as numbers or joined texts. Many cases sit just at or beyond
 * a limit, or ask for entries that don't exist.
 */
#include "core/Files.h"
#include "core/Text.h"
#include "game/GoldOil.h"
#include "game/ItemRules.h"
#include "game/RaceSteps.h"
#include "game/SoulText.h"
#include "game/tables/DragonballTable.h"
#include "game/tables/PetLevels.h"
#include "tests/support/Given.h"
#include "tests/support/MemoryTables.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
struct Tables : testing::Test, MemoryTables {};
}  // namespace

TEST_F(Tables, APetCarriesAllEarlierStagesAndIsCappedByItsMaster) {
    using namespace PetLevels;
    give("map_dragon.plist", R"({
        "宠物等级": {"1": {"龙": "幼龙", "origin_name": ""}, "2": {"龙": "青龙", "origin_name": "qinglong"}},
        "宠物升级属性": {"1": {"等级": 10, "1": {"普攻": 1}, "10": {"普攻": 20, "生命": 7}},
                         "2": {"等级": 40, "1": {"普攻": 300}, "2": {"普攻": 4000}}, "3": {"等级": 50}}})");
    EXPECT_EQ(addition_by_lv(0, 1), nullptr);
    // Level 9 has not reached the entry at 10, so only the 1 of the first entry counts.
    EXPECT_EQ(numOf(addition_by_lv(1, 9), "attack"), 1);
    // The whole first stage is carried along: 1 + 20, and 300 from the first level of stage 2.
    EXPECT_EQ(numOf(addition_by_lv(2, 1), "attack"), 321);
    // Far too great numbers must end at the last entry, without a loop over two thousand million
    // stages.
    EXPECT_EQ(numOf(addition_by_lv(2'000'000'000, 2'000'000'000), "health"), 7);
    // An empty origin_name falls back to the name under "龙", and a stage that isn't in the table
    // has no name.
    EXPECT_EQ(origin_name_by_lv(1) + origin_name_by_lv(2) + origin_name_by_lv(11), "幼龙qinglong");

    EXPECT_EQ(effectiveGrowth({3, 5}, 50), (Growth{3, 5}));
    // A master of level 39 is below the 40 of stage 2, so the pet counts as stage 2 at its first
    // level. At 50 no stage asks for more, allow_lv_by_player_level gives 0 and nothing is cut.
    EXPECT_EQ(effectiveGrowth({3, 5}, 39), (Growth{2, 1}));
    EXPECT_EQ(allow_lv_by_player_level(50), 0);
}

TEST_F(Tables, AnOilAsksForTheJobOnWeaponsOnly) {
    using namespace GoldOil;
    EXPECT_EQ(oil_attr(9, 1, 0), nullptr);
    give("map_oil.plist", R"({"金油种类": {"9": {"oil_lv": 2}}, "金油数据": {"9": {
        "1": [{"n": 1}, {"attack_type": 0, "n": 2}, {"attack_type": 0, "n": 3}],
        "2": [{"attack_type": 0, "n": 4}, {"attack_type": 3, "n": 5}]}}})");
    // The caller gets a record of its own: clearing it must not empty the table for the next call.
    oil_attr(9, 1, 3)->clear();
    // On type 1 the job 3 is ignored and the first entry with attack_type 0 is taken; the entry
    // without any attack_type is passed over.
    EXPECT_EQ(numOf(oil_attr(9, 1, 3), "n"), 2);
    EXPECT_EQ(numOf(oil_attr(9, 2, 3), "n"), 5);
    // On type 2 the job must match exactly. An entry with attack_type 0 does not serve for job 1.
    EXPECT_EQ(oil_attr(9, 2, 1), nullptr);
    // Oil 8 is unknown and leaves the bare "星". The level is kept in one byte, so 266 becomes 266
    // - 256 = 10.
    EXPECT_EQ(star_text_by_lv(oil_lv_by_id(9)) + star_text_by_lv(oil_lv_by_id(8)) + star_text_by_lv(266), "二星星十星");
}

TEST_F(Tables, ASoulLineTellsWhereItsValueStands) {
    give("map_soul_warAttributeid.plist", R"({"1": [3], "2": [4], "3": [], "4": [99]})");
    give("map_soul_type.plist", R"({"4": {"type_name": "暴击", "isPercentage": 1}, "3": {"type_name": "攻击",
        "qualityColorData": [[{"min": 1, "max": 10}, {"min": 10, "max": 12.3}], []]}})");
    // Values are in thousandths, so 10000 is 10. That lies in both ranges and the first one wins,
    // colour 0. 12300 reaches the upper end 12.3 and reads as full. 20000 is in no range and gets
    // colour 5, as does any quality without ranges. Types marked as percentage are divided by 100
    // instead: 12345 gives 123.
    const struct {
        int attribute, value, quality;
        const char* line;
    } cases[] = {{1, 10000, 1, "攻击 +10 0 (1-12)"},
                 {1, 12300, 1, "攻击 +12 1 (满)"},
                 {1, 20000, 1, "攻击 +20 5 (1-12)"},
                 {1, 5000, 0, "攻击 +5 5 "},
                 {1, 5000, 2, "攻击 +5 5 "},
                 {2, 12345, 1, "暴击 +123 5 "},
                 {3, 1, 1, "none"},
                 {4, 1, 1, "none"},
                 {5, 1, 1, "none"}};
    for (const auto& [attribute, value, quality, expected] : cases) {
        // Only the third location is filled, so the first two have to be skipped and not end the
        // search.
        const auto soul = recordOf({{"location_3_attribute_id", attribute}, {"location_3_attribute_value", value}});
        const auto lines = SoulText::linesOf(soul.get(), quality);
        EXPECT_EQ(
            lines.empty() ? "none" : lines[0].text + " " + std::to_string(lines[0].colorId) + " " + lines[0].range,
            expected);
    }
}

TEST(ItemRules, APieceWantsItsSlotJobAndLevel) {
    const auto staff = recordOf({{"type_id", 2}, {"require_level", 10}, {"equip_job_4", 1}, {"equip_job_6", 1}});
    EXPECT_TRUE(canWear(staff.get(), slot::weapon, 6, 10));
    EXPECT_FALSE(canWear(staff.get(), slot::helmet, 6, 10));
    // Jobs 4 and 6 are both marked, yet the piece counts as one for job 6 alone.
    EXPECT_FALSE(canWear(staff.get(), slot::weapon, 4, 10));
    EXPECT_FALSE(canWear(staff.get(), slot::weapon, 6, 9));
    // Type 7 belongs to no slot, and that must not match a question about slot::none.
    EXPECT_FALSE(canWear(recordOf({{"type_id", 7}, {"equip_job_1", 1}}).get(), slot::none, 1, 10));
    EXPECT_EQ(shownJobOfItem(staff.get(), 0), 6);
}

TEST(Dragonballs, HaveTheirLevelsInSubTables) {
    // Entries are regrouped by their id. "a" and "c" share id 7, and the later name replaces the
    // earlier; "b" is no record and is left out.
    Dictionary* table = DragonballTable::regrouped(dictOf(jsonToObject(R"({"a": {"id": "7", "name": "old"}, "b": 5,
        "c": {"id": "7", "name": "碧珠", "level_10": "攻击", "level_1_exp2": "both", "2_exp": "30", "1_costs_x": "500"},
        "d": {"id": "27", "price": "9"}})")));
    EXPECT_EQ(table->count(), 2);
    // The digits in a key are gathered into one number, so level_1_exp2 lands under 12. The words
    // around them choose the group.
    const std::pair<const char*, const char*> found[] = {
        {"7/name", "碧珠"}, {"7/effect/10", "攻击"}, {"7/effect/12", "both"}, {"7/exp/2", "30"}, {"7/cost/1", "500"}};
    for (const auto& [path, text] : found) EXPECT_EQ(textOf(valueAt(table, path)), text);
    EXPECT_EQ(valueAt(table, "27/effect"), nullptr);
    // A number too long for an int must not turn negative.
    EXPECT_GT(DragonballTable::getNumberFromString("99999999999999999999999"), 0);
}

TEST(RaceSteps, LeadFromStageToStage) {
    using namespace RaceSteps;
    std::string all;
    // Even steps end a stage and lead on, odd ones stay where they are. After 16 a race within one
    // server skips the 32强赛 and goes to 19, one across servers goes to 17. Step 28 is the end, and
    // unknown steps have no name and lead to themselves.
    for (const int step : {-2, 11, 13, 15, 16, 17, 18, 19, 20, 25, 26, 28, 30})
        all += formatText("%d %s%s: %d, %d/%d\n", step, name_by_race_step(step).c_str(),
                          war_done_by_race_step(step) ? " done" : "", index_by_race_step(step),
                          next_step_by_complete(step, inServer), next_step_by_complete(step, crossServer));
    EXPECT_EQ(all,
              "-2 : 0, -2/-2\n11 准备: 0, 11/11\n13 报名: 0, 13/13\n15 淘汰赛: 0, 15/15\n16 淘汰赛 done: 0, 19/17\n"
              "17 32强赛: 0, 17/17\n18 32强赛 done: 0, 19/19\n19 16强赛: 1, 19/19\n20 16强赛 done: 2, 21/21\n"
              "25 半决赛: 4, 25/25\n26 半决赛 done: 5, 27/27\n28 决赛 done: 5, 28/28\n30 : 0, 30/30\n");
}

TEST(RaceSteps, TellWhichBoutHasStarted) {
    GivenList times;
    times.add({{"race_step", recordOf({{"step", 19}}).get()}, {"time", 1000}});
    const auto reply = recordOf({{"time_list", times}, {"cup_race_time_step", 100}});
    EXPECT_FALSE(RaceSteps::time_info_by_race_step(21, reply.get(), false, 0));
    // Bouts start every 100 from 1000 on: 1399 gives (1399 - 1000) / 100 = 3, rounded down. Bout 4
    // is the last, and from 1401 on the step counts as over.
    const std::pair<int, const char*> cases[] = {
        {999, "before 0"}, {1000, "0"}, {1399, "3"}, {1400, "4"}, {1401, "after 4"}};
    for (const auto& [now, expected] : cases) {
        const auto info = RaceSteps::time_info_by_race_step(19, reply.get(), false, now).value();
        EXPECT_EQ(formatText("%s%s%d", info.before ? "before " : "", info.after ? "after " : "", info.round), expected);
    }
}
