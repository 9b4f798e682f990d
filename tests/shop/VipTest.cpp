// The VIP levels and the store page.
#include "UI/ContentTypes.h"
#include "features/shop/ShopPanels.h"
#include "features/shop/vip/VipStanding.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

TEST(Vip, MeasuresTheWayToTheNextLevel) {
    const struct {
        int level, missing;
        float progress;
        const char *goal, *heading;
    } cases[] = {{0, 30, 0.7f, "再充值30元宝，您将成为VIP1", "升级到VIP1,可使用以下消费项目："},
                 {11, 120000, 0.88f, "再充值120000元宝，您将成为VIP12", "升级到VIP12,可使用以下消费项目："},
                 {12, 0, 1, "恭喜您！已经满级", "当前VIP12,可使用以下消费项目："},
                 {99, 5, 1, "恭喜您！已经满级", "当前VIP12,可使用以下消费项目："},
                 {-5, 999, 0, "再充值999元宝，您将成为VIP1", "升级到VIP1,可使用以下消费项目："}};
    for (const auto& one : cases) {
        const VipStanding standing(one.level, one.missing);
        EXPECT_FLOAT_EQ(standing.progress(), one.progress);
        EXPECT_EQ(standing.goalText(), one.goal);
        EXPECT_EQ(standing.headingOf(standing.nextLevel()), one.heading);
    }
}

TEST(Vip, NumbersThePrivilegesAndShowsOnlyTheLastReply) {
    MemoryTables tables;
    TestTown town;
    tables.give("map_vip.plist", R"({"VIP1": ["2倍", "2.乙", "丙"]})");
    EXPECT_EQ(VipStanding::privilegesOf(1), "1.2倍\n2.乙\n3.丙\n");

    town.open(panel::vipLevel);
    town.reply("vip.get_player_vip_info", {{"player_vip_level", 3}});  // levels that the table lacks
    town.reply("vip.get_player_vip_info", {{"money_to_next_level", 30}});
    EXPECT_TRUE(town.shows("您当前级别: 无"));
    EXPECT_TRUE(town.shows("70/100"));
    EXPECT_FALSE(town.shows("VIP3"));
}

TEST(Store, CountsPacksUpToEitherLimit) {
    for (const auto& [mostIngots, reached] : {std::pair{5500, "4"}, {100, "2"}}) {
        TestTown town({{"max_sale_items", 4}, {"max_sale_ingots", mostIngots}});
        town.open(panel::rechargePlane);
        const engine::Point minusOfFirst(484, 471), plusOfFirst(690, 471);
        town.tapAt(minusOfFirst);
        for (int i = 0; i < 5; ++i) town.tapAt(plusOfFirst);
        EXPECT_EQ(std::ranges::count(town.texts(), reached), 1);
        EXPECT_EQ(town.hint(), "已到达App Store规定的单次购买限额");
    }
}
