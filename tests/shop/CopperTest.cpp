// The treasure bowl and the money rune.
#include "features/shop/copper/ZV_UIAgate.h"
#include "features/shop/copper/ZV_UIRune.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;
using Texts = TestTown::Texts;

TEST(Agate, AsksForThePressedBowlsPriceWhenTheCheaperOneCanBePaid) {
    TestTown town({{"player_ingot", 120}});
    town.open<ZV_UIAgate>();
    town.reply("agate.agate_list", {{"count", 3}, {"small_ingot", 50}, {"big_ingot", 200}});
    town.tap("agate_bigbtn");
    EXPECT_EQ(town.question(), "是否花费200元宝进行聚宝");
    town.tap("确定");
    EXPECT_EQ(town.sent().back(), "agate.agate_use type=1");
    town.close();
    town.reply("agate.agate_use");
    EXPECT_EQ(town.sent(), (Texts{"agate.agate_list", "player.get_game_assistant_info"})) << "what is left is shown";
}

TEST(Agate, RefusesThePoorAndClosesAfterTheLastUse) {
    TestTown town({{"player_ingot", 40}});
    town.open<ZV_UIAgate>();
    town.reply("agate.agate_list", {{"count", 1}, {"small_ingot", 50}, {"small_coins", 25000}, {"big_ingot", 200}});
    EXPECT_TRUE(town.shows("消耗50元宝小聚宝，获得2万铜钱"));
    town.tap("agate_smallbtn");
    EXPECT_EQ(town.hint(), "元宝不足");
    town.reply("agate.agate_use", {{"coins", 25000}});
    town.reply("agate.agate_list");
    EXPECT_EQ(town.current(), nullptr);
    EXPECT_EQ(town.hint(), "聚宝成功, 获得2万铜钱");
}

TEST(Rune, OffersWhatTheVipLevelAllows) {
    const std::pair<int, Texts> cases[] = {{5, {"rune.rune_list"}},
                                           {6, {"rune.rune_list", "rune.batch_rune_list"}},
                                           {7, {"rune.rune_list", "rune.auto_rune_info", "rune.batch_rune_list"}}};
    for (const auto& [level, requests] : cases) {
        TestTown town({{"vip_level", level}});
        town.open<ZV_UIRune>();
        EXPECT_EQ(town.sent(), requests);
        EXPECT_EQ(town.shows("批量使用"), level >= 6);
        EXPECT_EQ(town.shows("勾选框"), level >= 7);
    }
}

TEST(Rune, SaysWhyItCannotBeUsed) {
    const struct {
        const char *list, *button;
        int price, uses;
        const char* hint;
    } cases[] = {{"rune.rune_list", "使用", 20, 0, "当天招财次数已经用完"},
                 {"rune.rune_list", "使用", 20, 3, "元宝不够，无法使用招财神符"},
                 {"rune.batch_rune_list", "批量使用", 5, 0, "当天批量招财次数已经用完"},
                 {"rune.batch_rune_list", "批量使用", 0, 3, "元宝不够，无法使用批量招财"}};
    for (const auto& one : cases) {
        TestTown town({{"vip_level", 6}, {"player_ingot", 19}});
        town.open<ZV_UIRune>();
        town.reply(one.list, {{"ingot", one.price}, {"coins", 100}, {"count", one.uses}});
        town.tap(one.button);
        EXPECT_EQ(town.hint(), one.hint);
    }
}

TEST(Rune, AsksForTheBatchsPriceWhenOneWasUsedByItself) {
    TestTown town({{"vip_level", 6}});
    town.open<ZV_UIRune>();
    for (const int usesLeft : {5, 5, 4}) {
        town.sent();
        town.reply("rune.rune_list", {{"ingot", 20}, {"coins", 100}, {"count", usesLeft}});
        EXPECT_EQ(std::ranges::count(town.sent(), "rune.batch_rune_list"), usesLeft == 4);
    }
}

TEST(Rune, TicksOnlyWhatTheServerHasSet) {
    TestTown town({{"vip_level", 7}, {"vip_system", true}});
    town.open<ZV_UIRune>();
    town.tap("勾选框");
    EXPECT_EQ(town.hint(), "当前VIP级别未能使用自动招财");
    EXPECT_FALSE(town.shows("确认勾"));

    town.reply("rune.auto_rune_info", {{"is_auto_rune", 4}});
    for (const int result : {1, 0}) {
        town.wait(4);
        town.tap("勾选框");
        EXPECT_EQ(town.sent().back(), "rune.set_auto_rune is_auto_rune=3 type=3");
        town.reply("rune.set_auto_rune", {{"result", result}});
        EXPECT_EQ(town.shows("确认勾"), result == 0);
    }
    EXPECT_EQ(town.sent(), Texts{"rune.batch_rune_list"}) << "one may have been used at once";

    town.wait(4);
    town.reply("rune.set_auto_rune");  // to the activity strip
    EXPECT_FALSE(town.shows("设置自动招财成功"));
    EXPECT_EQ(town.sent(), Texts{"rune.auto_rune_info"});
}
