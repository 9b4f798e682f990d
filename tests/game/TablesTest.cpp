#include "game/GoldOil.h"
#include "game/ItemRules.h"
#include "game/PetLevels.h"
#include "game/SoulText.h"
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
    EXPECT_EQ(numOf(addition_by_lv(1, 9), "attack"), 1);
    EXPECT_EQ(numOf(addition_by_lv(2, 1), "attack"), 321);
    EXPECT_EQ(numOf(addition_by_lv(2'000'000'000, 2'000'000'000), "health"), 7);
    EXPECT_EQ(origin_name_by_lv(1) + origin_name_by_lv(2) + origin_name_by_lv(11), "幼龙qinglong");

    EXPECT_EQ(effectiveGrowth({3, 5}, 50), (Growth{3, 5}));
    EXPECT_EQ(effectiveGrowth({3, 5}, 39), (Growth{2, 1}));
    EXPECT_EQ(allow_lv_by_player_level(50), 0);
}

TEST_F(Tables, AnOilAsksForTheJobOnWeaponsOnly) {
    using namespace GoldOil;
    EXPECT_EQ(oil_attr(9, 1, 0), nullptr);
    give("map_oil.plist", R"({"金油种类": {"9": {"oil_lv": 2}}, "金油数据": {"9": {
        "1": [{"n": 1}, {"attack_type": 0, "n": 2}, {"attack_type": 0, "n": 3}],
        "2": [{"attack_type": 0, "n": 4}, {"attack_type": 3, "n": 5}]}}})");
    oil_attr(9, 1, 3)->clear();
    EXPECT_EQ(numOf(oil_attr(9, 1, 3), "n"), 2);
    EXPECT_EQ(numOf(oil_attr(9, 2, 3), "n"), 5);
    EXPECT_EQ(oil_attr(9, 2, 1), nullptr);
    EXPECT_EQ(star_text_by_lv(oil_lv_by_id(9)) + star_text_by_lv(oil_lv_by_id(8)) + star_text_by_lv(266), "二星星十星");
}

TEST_F(Tables, ASoulLineTellsWhereItsValueStands) {
    give("map_soul_warAttributeid.plist", R"({"1": [3], "2": [4], "3": [], "4": [99]})");
    give("map_soul_type.plist", R"({"4": {"type_name": "暴击", "isPercentage": 1}, "3": {"type_name": "攻击",
        "qualityColorData": [[{"min": 1, "max": 10}, {"min": 10, "max": 12.3}], []]}})");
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
    EXPECT_FALSE(canWear(staff.get(), slot::weapon, 4, 10));
    EXPECT_FALSE(canWear(staff.get(), slot::weapon, 6, 9));
    EXPECT_FALSE(canWear(recordOf({{"type_id", 7}, {"equip_job_1", 1}}).get(), slot::none, 1, 10));
    EXPECT_EQ(shownJobOfItem(staff.get(), 0), 6);
}
