/*
 * Pins down the shared helpers for texts, role order, town access and JSON files at the values
 * where their results change. Most cases are pairs of a call's result and the expected text. Tests
 * that depend on the player's state or on a table set up a town or tables in memory first.
 */
#include "game/ZVCommonFunctions.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Common = ZVCommonFunctions;
using Texts = std::vector<std::string>;

TEST(CommonFunctions, TextsChangeTheirUnitAtTheRightNumber) {
    constexpr int day = 86400;
    // Numbers are cut and not rounded: 99,999,999 gives 9999万, and one second less than a day
    // gives 23 hours. Minutes alone may pass an hour, as 3605 seconds are 60:05. shorten_text
    // counts bytes: each of these characters takes three in UTF-8, so 9 holds the whole name,
    // while 8 holds two characters and the dots.
    const std::pair<std::string, const char*> cases[] = {
        {Common::shorten_number_text(99'999'999), "9999万"},
        {Common::shorten_number_text(-50000), "-50000"},
        {Common::toTenThousand(99999), "99999"},
        {Common::toTenThousand(100000), "10万"},
        {Common::time_text(-5), "刚刚"},
        {Common::time_text(1800), "半小时前"},
        {Common::time_text(2400), "40分钟前"},
        {Common::time_text(day - 1), "23小时前"},
        {Common::time_text(31 * day - 1), "30天前"},
        {Common::time_text(31 * day), "1月前"},
        {Common::formatTimeToMinuteSeconds(3605), "60:05"},
        {Common::formatTimeToHourMinuteSeconds(59), "00:59"},
        {Common::formatTimeToHourMinuteSeconds(3661), "01:01:01"},
        {Common::shorten_text("青锋剑", 9), "青锋剑"},
        {Common::shorten_text("青锋剑", 8), "青锋..."},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

TEST(CommonFunctions, SplittingDropsOnlyAnEmptyLastPiece) {
    // An empty piece in the middle or at the front is kept, while one after the last separator is
    // dropped. So "|" gives one empty piece, and an empty text gives none.
    const std::pair<const char*, Texts> cases[] = {
        {"", {}}, {"a||b", {"a", "", "b"}}, {"a|b|", {"a", "b"}}, {"|", {""}}};
    for (const auto& [text, pieces] : cases) EXPECT_EQ(Common::getArrayFromStringBySeperator(text, "|"), pieces);
    // An empty separator cuts nowhere and gives the whole text back.
    EXPECT_EQ(Common::getArrayFromStringBySeperator("ab", ""), Texts{"ab"});
}

TEST(CommonFunctions, TheMainRoleLeadsAndEqualLevelsKeepTheirOrder) {
    TestTown town({{"main_player_role_id", 3}});
    GivenList roles;
    int id = 0;
    for (const int level : {30, 45, 10, 45}) roles.add({{"player_role_id", ++id}, {"level", level}});
    const Ref<Array> sorted = Common::sort_role_list(roles.get());
    std::string order;
    for (Object* role : *sorted) order += textOf(role, "player_role_id");
    // Role 3 leads although its level 10 is the lowest. Roles 2 and 4 share level 45 and stay in
    // the order they came in, then comes role 1 with 30.
    EXPECT_EQ(order, "3241");
}

TEST(CommonFunctions, TheTownKeyOpensTheTownsUpToItsLast) {
    MemoryTables tables;
    // Towns 9 and 10 share key 2, and 10 must count as the later one. Compared as text, "9" would
    // come after "10" and shut town 10.
    tables.give("map_城镇.plist", R"({"10": {"town_key": 2}, "9": {"town_key": 2}, "11": {"town_key": 3}})");
    TestTown town({{"town_key", 2}});
    EXPECT_TRUE(Common::can_enter_town(10));
    EXPECT_FALSE(Common::can_enter_town(11));
    // Without any key in the world data nothing is locked, so even town 11 opens.
    town.world()->del("town_key");
    EXPECT_TRUE(Common::can_enter_town(11));
}

TEST(CommonFunctions, AJsonListIsCountedAndADamagedFileIsNone) {
    const MemoryFiles files{
        {"list.json", R"([{"id": 4}, {"id": 5}])"}, {"empty.json", "[]"}, {"cut.json", R"([{"id": 4}, {"i)"}};
    // List entries are reached by their index from 0, so "1/id" is the second entry.
    EXPECT_EQ(numOf(valueAt(Common::getDictFromJson("list.json"), "1/id")), 5);
    // An empty list is still a result, which lets a caller tell it from a file that is damaged or
    // not there.
    EXPECT_NE(Common::getDictFromJson("empty.json"), nullptr);
    EXPECT_EQ(Common::getDictFromJson("cut.json"), nullptr);
    EXPECT_EQ(Common::getDictFromJson("missing.json"), nullptr);
}
