/*
 * Checks the placing of levels on the region maps and the dealings of the map window and the realm
 * window with the server. The layout test is plain arithmetic. The others drive a TestTown:
 * replies go in, taps follow, and sent() yields the requests made since it was last called, so a
 * bare sent() clears earlier traffic before the step under test.
 */
#include "battle/Launch.h"
#include "features/challenges/regions/ZV_UINineRegions.h"
#include "features/challenges/regions/ZV_UINineRegionsDetail.h"
#include "tests/support/TestTown.h"
#include "tests/support/Until.h"

#include <gtest/gtest.h>

using namespace Zelvan;

TEST(Regions, TheLevelsOfARealmKeepTheirDistanceAndItsLinesGrowTowardsTheNext) {
    constexpr Point ways[] = {{1, 0}, {-1, 0}, {0, -1}, {0, 1}};
    for (int realm = 1; realm <= regions::last; ++realm) {
        const RegionLayout layout = layoutOfRegion(realm);
        for (int i = 1; i < regions::levels; ++i) {
            // Compares a level with all earlier ones, not just its neighbour, because a winding
            // path could come back close to an older level.
            for (int j = 0; j < i; ++j) EXPECT_GT((layout.levels[i] - layout.levels[j]).length(), 120) << realm;
            // A growth is an index into ways. The product below measures how far the step goes in
            // that direction: with growth 0, a step of (150, 40) counts 150 and passes, while (90,
            // 200) counts 90 and fails.
            const Point step = layout.levels[i] - layout.levels[i - 1], way = ways[layout.growths[i - 1]];
            EXPECT_GT(step.x * way.x + step.y * way.y, 100) << realm << " " << i;
        }
    }
}

TEST(Regions, AFinishedRealmOpensTheNextAndProgressOutOfRangeChangesNothing) {
    TestTown town;
    town.open<ZV_UINineRegions>();
    // Only the first pair is valid progress; the four after it must leave region 3 finished at
    // level 10, which is what opens region 4 below.
    for (const auto& [region, level] : {std::pair{3, 10}, {0, 0}, {10, 0}, {5, 11}, {5, -1}})
        town.reply("nine_regions.open_panel", {{"current_region", region}, {"current_level", level}});
    EXPECT_TRUE(town.shows("朔金界(完成)"));
    town.sent();
    town.tap("九空无界_蜃沙界.png");
    EXPECT_EQ(town.sent(), TestTown::Texts{"nine_regions.start_challenge challenge_region=4 challenge_level=1"});

    town.reply("nine_regions.start_challenge");
    // Status 5 without a battle must not leave the level locked: the second round repeats the tap
    // and again expects one request.
    for (int attempt = 0; attempt < 2; ++attempt) {
        town.tap("蜃沙界_关卡_1.png");
        EXPECT_EQ(town.sent().size(), 1u);
        town.reply("nine_regions.fight_region", {{"status", 5}});  // without a battle
        town.wait(1);
    }

    // A victory whose reply was lost.
    town.tap("蜃沙界_关卡_1.png");
    town.sent();
    // Status 6 makes the window ask for the map again, and the answer moves it on to level 2.
    town.reply("nine_regions.fight_region", {{"status", 6}});
    EXPECT_EQ(town.sent(), TestTown::Texts{"nine_regions.open_panel"});
    town.reply("nine_regions.open_panel", {{"current_region", 4}, {"current_level", 1}});
    town.wait(1.5f);
    town.tap("蜃沙界_关卡_2.png");
    EXPECT_EQ(town.sent(), TestTown::Texts{"nine_regions.fight_region challenge_region=4 challenge_level=2"});
}

TEST(Regions, ALevelIsPassedOnceThoughTheMapTellsOfItBeforeItsBattle) {
    TestTown town;
    town.open<ZV_UINineRegions>();
    town.reply("nine_regions.open_panel", {{"current_region", 1}});
    auto* realm = town.open<ZV_UINineRegionsDetail>();
    town.tap("厚土界_关卡_1.png");
    // The map already counts level 1 as passed while the fight is unanswered. Leaving the battle
    // must not add it again, or the tap on level 2 at the end would not ask for level 2.
    town.reply("nine_regions.open_panel", {{"current_region", 1}, {"current_level", 1}});
    GivenList reports, battles;
    reports.add({});
    battles.add({{"war_result", reports}});
    town.reply("nine_regions.fight_region", {{"status", 5}, {"challenge_list", battles}});
    ASSERT_TRUE(until([] { return openStage() && !openStage()->getIsLoading(); }));
    town.wait(2);
    while (town.current() && town.current() != realm) town.close();
    realm->exitFight();
    town.wait(2);
    town.sent();
    town.tap("厚土界_关卡_2.png");
    EXPECT_EQ(town.sent(), TestTown::Texts{"nine_regions.fight_region challenge_region=1 challenge_level=2"});
}

TEST(Regions, ARealmsWindowWithoutTheMapCanBeClosed) {
    TestTown town;
    town.open<ZV_UINineRegionsDetail>();
    town.tap("九空无界_关闭");
    EXPECT_EQ(town.current(), nullptr);
}
