#include "features/shop/chest/ChestRewards.h"
#include "features/shop/chest/ZV_UILoginSign.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>
#include <algorithm>

using namespace Zelvan;

namespace {
GivenList awards(std::initializer_list<std::pair<int, int>> typesAndCounts) {
    GivenList list;
    for (const auto& [type, count] : typesAndCounts) list.add({{"award_info", {{"type", type}, {"count", count}}}});
    return list;
}
}  // namespace

TEST(Chest, SumsItsAwardsAndTakesNoneOnTrust) {
    const auto reply =
        recordOf({{"sign_award_info", awards({{4, 2000000000}, {4, 2000000000}, {200, 5}, {1, -3}, {0, 7}})}});
    const ChestRewards rewards(reply.get());
    EXPECT_EQ(rewards.totals, (std::array<long long, 5>{7, 0, 0, 0, 4000000000}));
    EXPECT_EQ(rewards.flyingIcons.size(), 105u);
}

TEST(Chest, IsClaimedAlsoWhenItsWindowClosesAtOnce) {
    TestTown town({}, TestTown::lived);
    town.open<ZV_UILoginSign>();
    town.reply("login_sign.open_login_sign", {{"continue_day", 1}});
    town.close();
    town.reply("login_sign.login_sign_award", {{"result", 8}});
    EXPECT_EQ(town.hint(), "领取成功");
}

TEST(Chest, OpensOnceAndEndsWithTheComingDays) {
    TestTown town({}, TestTown::lived);
    auto* window = town.open<ZV_UILoginSign>();
    town.reply("login_sign.open_login_sign", {{"continue_day", 200}, {"super_box_type", 7}});
    EXPECT_EQ(town.sent().back(), "login_sign.login_sign_award");
    town.reply("login_sign.login_sign_award", {{"result", 10}});
    EXPECT_EQ(town.hint(), "不是连续领取");
    EXPECT_TRUE(town.shows("确定", window)) << "nor is it an empty window";
    for (int twice = 0; twice < 2; ++twice)
        town.reply("login_sign.login_sign_award", {{"result", 8}, {"sign_award_info", awards({{0, 1003}})}});
    town.reply("login_sign.open_login_sign");
    EXPECT_EQ(std::ranges::count(town.sent(), "login_sign.login_sign_award"), 0);

    town.wait(6);
    EXPECT_TRUE(town.shows("+1003", window));
    EXPECT_TRUE(town.shows("chest_gold_open", window));
    town.wait(3);
    EXPECT_TRUE(town.shows("text_chest_gold", window));
    town.tap("确定");
    EXPECT_EQ(town.current(), nullptr);
}
