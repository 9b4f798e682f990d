/*
 * Checks the entrance to the realm, its activities, the boss match-ups, the vote and the way home
 * once the connection is gone. The calendar rules are plain functions of time and are tested
 * without a window; the rest opens a window in a test town, feeds it replies and reads texts,
 * requests or world values. Tests with several cases build a new town for each, so that no value
 * set by one case helps the next.
 */
#include "UI/panels/ZVUIController.h"
#include "core/Clock.h"
#include "core/ZVWorld.h"
#include "features/cross_server_realm/realm/RealmCalendar.h"
#include "features/cross_server_realm/realm/ZV_UIStActivity.h"
#include "features/cross_server_realm/realm/ZV_UIStActivity_FightList.h"
#include "features/cross_server_realm/realm/ZV_UIStVote.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;

namespace {
constexpr long long day = 86400;

std::string weekOf(long long now, long long start, long long end) {
    std::string week;
    // One letter for each day, picked by using isOpen as an index: capital O or c for today open
    // or closed, o or a dot for the other days.
    for (const RealmDay& one : realmDays(now, start, end)) week += one.isToday ? "cO"[one.isOpen] : ".o"[one.isOpen];
    return week;
}
}  // namespace

TEST(RealmEntrance, TodayWandersAndTheDaysAtBothEndsAreClosed) {
    // The six letters stand for days 7 to 12. With start 7, end 11 and today 8, only 8, 9 and 10
    // are open. Next, today is the end day and closed despite the five seconds left out of it;
    // last, without dates, nothing opens.
    EXPECT_EQ(weekOf(8 * day, 7 * day, 11 * day), ".Ooo..");
    EXPECT_EQ(weekOf(11 * day + 5, 0, 11 * day + 5), "ooooc.");
    EXPECT_EQ(weekOf(9 * day, 0, 0), "..c...");
}

TEST(RealmEntrance, CountsDownOnlyTheLastTwelveHours) {
    // Twelve hours are 43200 seconds. That exact wait isn't counted yet, 43199 is the longest that
    // is, and a start at or before now gives 0.
    for (const auto& [wait, counted] : {std::pair{-5, 0}, {0, 0}, {1, 1}, {43199, 43199}, {43200, 0}})
        EXPECT_EQ(realmCountdown(day, day + wait), counted);
}

TEST(RealmActivities, TheBossLetsInOnlyWhileOpenAndFromLevel90) {
    const struct {
        int status, level;
        bool entered;
    } cases[] = {{1, 90, true}, {4, 90, true}, {2, 90, false}, {1, 89, false}};
    for (const auto& [status, level, entered] : cases) {
        TestTown town({{"player_level", level}});
        town.open<ZV_UIStActivity>();
        EXPECT_EQ(town.sent(), TestTown::Texts{"st_world_boss.get_st_boss_activity_date"});  // no escort for him yet
        // Statuses 1 and 4 let the player in and 2 doesn't. The level is checked as well, so an
        // open boss still refuses level 89.
        town.reply("st_world_boss.get_st_boss_activity_date", {{"st_boss_status", status}});
        town.tap("st_activity_btn");
        EXPECT_EQ(worldNum("town_id") == realmBossTown, entered) << status << " " << level;
    }
}

TEST(RealmMatchUps, ARepeatedReplyReplacesBoutsAndPairings) {
    TestTown town;
    auto* window = town.open<ZV_UIStActivity_FightList>();
    // The same reply twice has to leave one row for each bout and pairing, so the second fills the
    // lists anew and doesn't append.
    for (int i = 0; i < 2; ++i)
        town.reply("st_world_boss.st_boss_allocate",
                   {{"date_time_list", {{{"start_timestamp", serverNow() + day}}, {{"start_timestamp", 5}}}},
                    {"allocate_list", {{{"server_name_1", "一区"}, {"player_server_name", "二区"}}}}});
    const auto texts = town.texts(window);
    EXPECT_EQ(std::ranges::count(texts, "第2场"), 1);
    EXPECT_EQ(std::ranges::count(texts, "一区"), 1);
    EXPECT_FALSE(town.shows("二区"));
}

TEST(RealmVote, OnlyWhoHasNotVotedSeesTheButtons) {
    // An open vote shows three buttons although the reply lists one option. Vote 2 marks a single
    // option and removes the buttons; 4 is beyond the three, so he has voted but nothing is
    // marked.
    const struct { int vote, buttons, marks; } cases[] = {{0, 3, 0}, {2, 0, 1}, {4, 0, 0}};
    for (const auto& [vote, buttons, marks] : cases) {
        TestTown town;
        auto* window = town.open<ZV_UIStVote>();
        town.reply("st_voting.get_voting_info", {{"is_voting", vote}, {"voting_info_list", {{{"option_id", 9}}}}});
        EXPECT_EQ(std::ranges::count(town.texts(window), "支持"), buttons);
        EXPECT_EQ(std::ranges::count(town.texts(window), "已支持"), marks);
    }
}

// A test town's line to the realm is dead, whether the game has noticed that or not.
TEST(Realm, WhoLostItBehindAPanelGoesHomeFromThere) {
    // With false nobody has told the world about the loss, so closing the panel has to find it out
    // by itself; with true it was told while the panel was open.
    for (const bool isNoticed : {false, true}) {
        TestTown town({{"st_main_player_id", 7}});
        town.world()->set(box(int(realmTown)), "town_id");
        town.world()->set(box(2), "last_city_town_id");
        if (isNoticed) town.world()->didDisonnectToStHost(nullptr);
        // Leaving the panel is where the way home begins: the town becomes the last city, 2, and
        // the realm id is cleared.
        ZVUIController::_instance()->closeInSceneEmpty();
        EXPECT_EQ(worldNum("town_id"), 2);
        EXPECT_EQ(worldNum("st_main_player_id"), 0);
    }
}
