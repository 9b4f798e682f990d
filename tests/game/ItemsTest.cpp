/*
 * Checks the lines that describe an item, first for rows of a small database and then for a record
 * whose values grow with level and oil. The returned lists are flattened into one text, which
 * covers their content and order together.
 */
#include "game/ZVCommonFunctions.h"
#include "game/items/ZVGoodsConfig.h"
#include "game/tables/GameRows.h"
#include "tests/support/Given.h"
#include "tests/support/ItemDatabase.h"
#include "tests/support/MemoryTables.h"

#include <gtest/gtest.h>

#include <climits>

using namespace Zelvan;

namespace {
// A missing list reads "none" and an empty one reads as nothing, because the functions tested here
// return both. Entries may be display infos or plain texts.
std::string written(const Array* lines) {
    if (!lines) return "none";
    std::string text;
    for (Object* line : *lines) {
        const auto* info = dynamic_cast<ZVGoodsDisplayInfo*>(line);
        text += (info ? info->getText() : textOf(line)) + ";";
    }
    return text;
}
}  // namespace

TEST(Items, AreToldByTheirType) {
    const ItemDatabase items(
        "CREATE TABLE item(id, name, plist, type_id, require_level, equip_job_1, equip_job_3, health, attack, "
        "attack_up);"
        "INSERT INTO item VALUES(1, '猎弓', 'bow', 2, 10, 1, 1, 50, 0, 4), (2, '二品绝技丹', NULL, 11002, 0, 0, 0, 0, "
        "0, 0),"
        " (3, '重铸石', NULL, 14000, 0, 0, 0, 0, 0, 0);");
    EXPECT_EQ(written(ZVGoodsConfig::itemDisplayInfo(1, 1)), "生命 +50;等级需求 10级;职业需求 武圣 飞羽;");
    // With 0 as last argument the columns that grow are listed: attack, which has an attack_up, at
    // +0, but not health, which has none. With 1, as in the next test, the values that are not 0
    // are listed.
    EXPECT_EQ(written(ZVCommonFunctions::getEqInfoByItemDBInfo(itemRow(1), 1, 0, 0)), "普通攻击 +0;") << "what grows";
    EXPECT_EQ(written(ZVGoodsConfig::itemDisplayInfo(2, 1)), "永久增加绝技的丹药，服用次数越多，药效越差;");
    EXPECT_EQ(written(ZVGoodsConfig::itemDisplayInfo(3, 1)), "none");
    // Item 4 is in no row, yet the result is an empty list and not a null.
    EXPECT_EQ(written(ZVGoodsConfig::equipDisplayInfo(4, 1, 0, 0)), "");

    EXPECT_EQ(ZVGoodsConfig::getInfoByItemId(1)->getIconName(), "png_output_bow.png");
    EXPECT_EQ(ZVGoodsConfig::getInfoByItemId(2)->getIconName(), "");
    EXPECT_EQ(ZVGoodsConfig::getInfoByItemId(4), nullptr);
    EXPECT_EQ(ZVGoodsConfig::levelStringByLevel(1), "") << "no such table";
    EXPECT_EQ(itemIconScale(), 1);
}

TEST(Items, GrowWithLevelAndOilInTheOrderOfTheirColumns) {
    MemoryTables tables;
    // Found by oil 9 and item type 4; its 3 is added to the growth of each level.
    tables.give("map_oil.plist", R"({"金油数据": {"9": {"4": [{"attack_type": 0, "item_health_up": 3}]}}})");
    const auto row = recordOf({{"type_id", 4}, {"agile", 2}, {"health", 100}, {"health_up", 12}, {"strength", 0}});
    const auto lines = [&](int level, int oil) {
        return written(ZVCommonFunctions::getEqInfoByItemDBInfo(row.get(), level, oil, 1));
    };
    EXPECT_EQ(lines(1, 9), "绝技 +2;生命 +100;");
    // Growth counts from level 1: 100 + 9 x (12 + 3) = 235. Oil 8 has no data, which leaves 100 +
    // 9 x 12 = 208.
    EXPECT_EQ(lines(10, 9), "绝技 +2;生命 +235;");
    EXPECT_EQ(lines(10, 8), "绝技 +2;生命 +208;");
    // INT_MIN - 1 wraps to INT_MAX, and 12 times that wraps to -12, so 100 becomes 88. The sum
    // must therefore be done in arithmetic that is allowed to wrap.
    EXPECT_EQ(lines(INT_MIN, 0), "绝技 +2;生命 +88;") << "wraps round";
}
