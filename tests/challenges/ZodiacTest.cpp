/*
 * Checks how many barrier pictures the zodiac corridor shows for the progress the server reports.
 */
#include "features/challenges/zodiac/ZV_UIZodiac.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;

namespace {
int barriersOf(const TestTown& town) {
    return int(std::ranges::count_if(
        town.pictures(), [](const std::string& picture) { return picture.starts_with("zodiac_barrier_"); }));
}
}  // namespace

TEST(Zodiac, ANextBarrierOutOfRangeShowsTheWholeHeaven) {
    // Five barriers stand at first, and next leaves 6 - next of them: 2 leaves 4, 5 leaves 1.
    // Values outside 1 to 5 show all five.
    for (const auto& [next, standing] : {std::pair{1, 5}, {2, 4}, {5, 1}, {0, 5}, {6, 5}, {7, 5}, {255, 5}}) {
        TestTown town;
        town.open<ZV_UIZodiac>();
        town.reply("zodiac.zodiac_info", {{"next_barrier", next}, {"heaven", 1}});
        EXPECT_EQ(barriersOf(town), standing) << next;
    }
}

TEST(Zodiac, TheCorridorCatchesUpWithABattleWhoseReplyWasLost) {
    TestTown town;
    town.open<ZV_UIZodiac>();
    for (const int next : {2, 3}) town.reply("zodiac.zodiac_info", {{"next_barrier", next}, {"heaven", 1}});
    town.wait(1);
    EXPECT_EQ(barriersOf(town), 3);
}
