/*
 * Checks the melee's list of fights, its countdown texts and the window that shows them. The list
 * rules run on plain values: one function builds the list on joining and another merges later news
 * into it. The window tests open it in a town, feed it a joining reply first and then notices or
 * results, and read back texts and requests.
 */
#include "core/Clock.h"
#include "engine/platform/Clock.h"
#include "features/bosses/melee/MeleeFights.h"
#include "features/bosses/melee/ZV_UIChaosPK.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
using Ids = std::vector<int>;

// Wraps each id the way a reply nests it. An id of 0 means a fight that has no report yet, which
// is the coming one.
GivenList fightsWith(const Ids& reportIds) {
    GivenList list;
    for (const int id : reportIds) list.add({{"class_player_chaos_pk_info", {{"war_report_id", id}}}});
    return list;
}

Ids idsOf(const MeleeFights& fights) {
    Ids ids;
    for (const MeleeFight& fight : fights) ids.push_back(fight.reportId);
    return ids;
}
}  // namespace

TEST(Melee, NewsReplaceTheComingFightAndPutTheNextOnTop) {
    // Joining sorts the coming fight first and the others by falling number. News then put the
    // finished fight in its place: 3, 0, 5 with news 0, 8 becomes 0, 8, 5, 3. Without a coming
    // fight in the list a result is not added, as the third case shows, and news of three fights
    // leave the list as it was.
    const struct {
        Ids joined, news, listed;
    } cases[] = {{{3, 0, 5}, {0, 8}, {0, 8, 5, 3}},
                 {{3, 0}, {8}, {8, 3}},
                 {{}, {8, 0}, {0}},
                 {{3, 0}, {}, {0, 3}},
                 {{3, 0}, {7, 8, 0}, {0, 3}}};
    for (const auto& [joined, news, listed] : cases) {
        MeleeFights fights = fightsOnJoining(fightsWith(joined).get());
        takeMeleeNews(fights, fightsWith(news).get());
        EXPECT_EQ(idsOf(fights), listed);
    }
}

TEST(Melee, CountdownsNameOnlyTheUnitsTheyNeed) {
    // Units above the largest needed one are left out, but zeros below it are written. Hours wrap
    // at a day: 90000 seconds are 25 hours and read as 1.
    for (const auto& [seconds, time] :
         {std::pair{3725, "1时2分5秒"}, {65, "1分5秒"}, {59, "59秒"}, {90000, "1时0分0秒"}})
        EXPECT_EQ(meleeCountdownText(seconds), std::string(time) + " 后战斗开始......");
    // The start is 4 seconds ahead by plain subtraction, yet the text already speaks of a running
    // fight.
    EXPECT_EQ(meleeCountdownText(secondsUntil({.startTime = 104}, 100)), "战斗中......");
}

TEST(Melee, TheBarOnlyGrowsUntilTheNextMeleeWhichIsJoinedOnce) {
    TestTown town;
    town.open<ZV_UIChaosPK>();
    town.reply("chaos_pk.join_chaos_pk", {{"win_times", 3}, {"chaos_pk_list", fightsWith({4})}});
    EXPECT_TRUE(town.shows("当前胜 3场"));
    town.wait(3);
    // Discards the requests sent so far, so the comparison at the end sees just what the two
    // notices caused.
    town.sent();

    town.reply("chaos_pk.notify", {{"notify_type", 6}});
    town.reply("chaos_pk.notify", {{"notify_type", 6}});
    EXPECT_TRUE(town.shows("当前胜 0场"));
    // The fights of the previous melee have to leave the list along with its score.
    EXPECT_FALSE(town.shows("输给"));
    town.wait(3);  // what nobody answers is asked again after ten seconds
    EXPECT_EQ(town.sent(), TestTown::Texts{"chaos_pk.join_chaos_pk"});
}

TEST(Melee, WhoReadsOfOlderFightsSeesHisScoreGrow) {
    TestTown town;
    auto* melee = town.open<ZV_UIChaosPK>();
    town.reply("chaos_pk.join_chaos_pk", {{"win_times", 3}, {"chaos_pk_list", fightsWith({4, 5, 6, 7, 8})}});
    // Scrolls away from the newest fights, a state in which the score must be updated all the
    // same.
    town.swipe(melee, {0, 300});
    town.wait(1);
    GivenList news;
    news.add({{"class_player_chaos_pk_info", {{"war_report_id", 9}, {"win_times", 4}}}});
    town.reply("chaos_pk.start_war", {{"war_result", news}});
    EXPECT_TRUE(town.shows("当前胜 4场"));
}

TEST(Melee, ItsCountdownPassesInTheBackground) {
    TestTown town;
    town.open<ZV_UIChaosPK>();
    GivenList fights;
    // Despite its name, left_time is a moment on the server's clock and not a duration.
    fights.add({{"class_player_chaos_pk_info", {{"status", 1}, {"left_time", serverNow() + 100}}}});
    town.reply("chaos_pk.join_chaos_pk", {{"chaos_pk_list", fights}});
    EXPECT_TRUE(town.shows("1分"));
    // After 60 + 1 seconds at most 39 remain, so the minutes drop out of the text. A countdown fed
    // by frames alone would still show them.
    Clock::step(60);
    town.wait(1);
    EXPECT_FALSE(town.shows("1分"));
}

TEST(Melee, AFightWithoutItsReportIsNotFetched) {
    TestTown town;
    town.open<ZV_UIChaosPK>();
    // Number 0 marks a fight without a report, so the tap must end in a hint.
    town.reply("chaos_pk.join_chaos_pk", {{"chaos_pk_list", fightsWith({0})}});
    town.tap("查看");
    EXPECT_EQ(town.hint(), "系统异常，请稍后再试");
}
