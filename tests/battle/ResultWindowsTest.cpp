#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "battle/Launch.h"
#include "battle/results/AwardTexts.h"
#include "battle/results/ZV_UICollectWindows.h"
#include "battle/results/ZV_UIMissionRatingWindows.h"
#include "battle/results/ZV_UIPKResultWindow.h"
#include "core/ZVWorld.h"
#include "tests/support/Shown.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;
using Texts = TestTown::Texts;

TEST(ResultWindows, TheRewardLineLeavesOutWhatIsZeroAndTakesAnyName) {
    TestTown town;
    auto* window = town.open<ZV_UIPKSuccessWindow>();
    window->setHurt(900, 0, 0, 12, 0);
    EXPECT_TRUE(town.shows("伤害900 铜钱12 "));
    const std::string name(3000, 'a');
    window->setName(name, 5, "筑基", {});
    EXPECT_TRUE(town.shows(name + "：生命值 +5 境界升级至 筑基"));
}

TEST(ResultWindows, TheCloseButtonDoesNotLeaveThePlayerOnAnEmptyStage) {
    TestTown town;
    town.open<ZV_FightStage>();
    town.tap(town.open<ZV_UIPKFailureWindow>()->getCloseButton());
    town.wait(0.1f);
    EXPECT_FALSE(town.current());
}

TEST(ResultWindows, StarsFollowTheCountingScoreAndWhatIsOutOfRangeShowsNothing) {
    TestTown town;
    auto* window = town.open<ZV_UIMissionRatingWindows>();
    const Texts bare = town.pictures(window);
    window->setAttackLevel(6);
    window->setDefenseLevel(0);
    window->setTotalScore(101, 3);
    town.wait(1);
    EXPECT_EQ(town.pictures(window), bare);

    window->setTotalScore(87, 2);
    town.wait(0.5f);
    EXPECT_FALSE(town.shows("副本评价_星"));
    town.wait(0.3f);
    EXPECT_TRUE(town.shows("副本评价_数字_7") && town.shows("副本评价_气吞山河"));
    EXPECT_EQ(std::ranges::count(town.pictures(window), "副本评价_星.png"), 2);
}

TEST(ResultWindows, AreReadByWhoTapsTwiceWhereTheyOpen) {
    for (const auto& [type, caption] :
         {std::pair{panel::missionRatingWindows, "确定"}, {panel::collectWindows, "全部拾取"}}) {
        TestTown town;
        const Point place = Shown::find(shownIn(town.open(type)), caption)->middle();
        town.close();
        town.tapAt(place);
        town.open(type);
        for (const bool isRead : {false, true}) {
            town.wait(isRead ? 1 : 0.3f);
            town.tapAt(place);
            EXPECT_EQ(findPanel(type) == nullptr, isRead) << caption;
        }
    }
}

TEST(ResultWindows, LootIsPickedUpWhenItsWindowIsClosedButNotWhenItGoesWithTheScene) {
    TestTown town;
    auto* loot = town.open<ZV_UICollectWindows>();
    for (const int cell : {-1, 3}) loot->setCoinCell(cell, 10);
    EXPECT_FALSE(town.shows("铜钱"));
    town.sent();
    town.tapAt({5, 5});
    town.wait(3);
    EXPECT_EQ(town.sent(), Texts{"mission.pickup_award"});

    town.open<ZV_UICollectWindows>();
    town.world()->changeScene(sceneEmpty);
    town.wait(3);
    EXPECT_EQ(std::ranges::count(town.sent(), "mission.pickup_award"), 0);
}

TEST(AwardTexts, ASweepsEntryNamesRolesAndBlessings) {
    TestTown town;
    const Given roles({{{"role_id", 1}, {"role_name", "甲"}}, {{"role_id", 7}, {"role_name", "乙"}}});
    const auto award =
        recordOf({{"award_experience", {{{"role_id", 1}, {"experience", 50}}, {{"role_id", 7}, {"experience", 50}}}},
                  {"award_coin", 9},
                  {"worship", 20}});
    EXPECT_EQ(rankAwardEntry(award.get(), dictOf(roles.get()), 300)->textValue(),
              "副本评价及奖励\n甲、乙经验+50\n副本奖励：铜钱+9 \n祝福：经验+20%\n\n");
    EXPECT_EQ(warReportEntry(award.get(), nullptr, 300, 2)->textValue(), "关卡二\n经验+50\n战利品：\n\n");
}
