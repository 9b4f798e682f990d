/*
 * Checks that the peach tree shows what the server tells it and that one pick at a time is under
 * way. The pictures are counted by file name, and picks are answered, answered incompletely or
 * left without an answer.
 */
#include "UI/ContentTypes.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>

TEST(Peach, AsManyHangAsAreLeftAndHaveRoom) {
    TestTown town;
    town.open(Zelvan::panel::peach);
    // The tree has room for five, so 7 left still show 5. The counts also fall, which shows that
    // surplus pictures are taken down.
    for (const auto& [left, hanging] : {std::pair{2, 2}, {7, 5}, {1, 1}, {0, 0}}) {
        town.reply("get_peach.peach_info", {{"peach_num", left}});
        EXPECT_EQ(std::ranges::count(town.pictures(), "偷仙桃_仙桃.png"), hanging) << left;
    }
}

TEST(Peach, ASuccessWithoutItsBattleFreesThePeaches) {
    TestTown town;
    town.open(Zelvan::panel::peach);
    town.reply("get_peach.player_info", {{"can_buy_count", 1}});
    EXPECT_FALSE(town.shows("召唤"));
    town.reply("get_peach.peach_info", {{"peach_num", 200}});
    town.sent();
    // The second tap comes while the first pick is unanswered and must send nothing. An answer
    // with experience but no battle ends the pick all the same.
    town.tap("偷仙桃_仙桃");
    town.tap("偷仙桃_仙桃");
    EXPECT_EQ(town.sent().size(), 1u);
    town.reply("get_peach.get_peach", {{"exp", 10}});
    town.tap("偷仙桃_仙桃");
    EXPECT_EQ(town.sent(), TestTown::Texts{"get_peach.get_peach"});
}

TEST(Peach, APickWhoseAnswerNeverComesLeavesTheTreeAsTheServerTellsIt) {
    TestTown town;
    town.open(Zelvan::panel::peach);
    // Tells the tree how many are left and returns how many pictures hang there afterwards.
    const auto tellLeft = [&](int peaches) {
        town.reply("get_peach.peach_info", {{"peach_num", peaches}});
        return std::ranges::count(town.pictures(), "偷仙桃_仙桃.png");
    };
    EXPECT_EQ(tellLeft(5), 5);
    town.tap("偷仙桃_仙桃");
    // While a pick is open the tree is not cut down to 2. After 11 seconds the pick is given up
    // and the same news takes effect.
    EXPECT_EQ(tellLeft(2), 5) << "the picked one may be among them";
    town.wait(11);
    EXPECT_EQ(tellLeft(2), 2);
}
