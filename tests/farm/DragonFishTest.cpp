/*
 * Checks two windows of the dragon fish feature: one where the fish is goaded and the award taken,
 * and one where fame buys tokens. Answers are fed in by hand, and the tests read the requests,
 * hints and questions that result.
 */
#include "core/Values.h"
#include "features/farm/dragon_fish/ZV_UIFindImmortal.h"
#include "features/farm/dragon_fish/ZV_UIFindImmortalExchange.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

TEST(DragonFish, AGoadHoldsBackTheTakeUntilItsBurstHasBeenShown) {
    TestTown town;
    town.open<ZV_UIFindImmortal>();
    town.reply("find_immortal.open_find_immortal", {{"find_immortal_stage", 4}, {"image_id", 1}});
    town.tap("吹鱼旗");
    EXPECT_EQ(town.question(), "花费200元宝吹龙鱼？");
    town.tap("确定");
    town.sent();
    // The same answer is delivered twice. The gain on show must still be the 7 of one answer, and
    // taking stays blocked until the burst is over.
    for (int twice = 0; twice < 2; ++twice)
        town.reply("find_immortal.goad", {{"result", 5}, {"return_award", {{"skill", 7}, {"xiu_wei", 2}}}});
    town.tap("见好就收");
    EXPECT_TRUE(town.sent().empty());

    town.wait(5);
    EXPECT_TRUE(town.shows("阅历+7"));
    EXPECT_FALSE(town.shows("吹鱼旗"));
    town.tap("见好就收");
    EXPECT_EQ(town.sent(), TestTown::Texts{"find_immortal.pickup_award"});
}

// What counts is the fame above 1200000. A surplus of 500 covers the 400 of row 3 but not row 0,
// and a surplus of exactly 200000 is enough for row 2.
TEST(DragonFish, OnlyFameBeyondTheFullMeasureBuysTokens) {
    const struct {
        int fame, row;
        const char* said;
    } cases[] = {{1200199, 3, "声望低于120万，无法兑换"},
                 {1200500, 0, "声望不足"},
                 {1200500, 3, "消耗400声望兑换仙令？"},
                 {1400000, 2, "消耗200000声望兑换仙令？"}};
    for (const auto& [fame, row, said] : cases) {
        TestTown town({{"player_fame", fame}});
        // The row is handed to the touch handler directly, so no place on the screen has to be
        // found.
        town.open<ZV_UIFindImmortalExchange>()->ZVOnTouch(box(row), 1);
        town.wait(0.1f);
        EXPECT_EQ(town.question().empty() ? town.hint() : town.question(), said);
    }
}
