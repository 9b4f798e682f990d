/*
 * Checks the arena window from outside: a server reply is fed in by name, taps go to what is
 * shown, and the resulting texts, hints, questions and requests are compared. An Arena opens the
 * window, and stand() then fills it and empties the request list, so what a test reads later was
 * caused by its own steps. The price and award texts are checked as plain functions, with no town.
 * Waiting drives the countdowns, while stepping the clock imitates time spent away.
 */
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Clock.h"
#include "engine/files/UserDefaults.h"
#include "engine/platform/Clock.h"
#include "features/bosses/arena/ArenaRules.h"
#include "features/bosses/arena/ZV_UISuperSport.h"
#include "features/bosses/arena/ZV_UISuperSportTop.h"
#include "tests/support/Shown.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <climits>

using namespace Zelvan;

namespace {
struct Arena : TestTown {
    Arena() : TestTown({{"main_player_id", 1}, {"vip_level", 1}}) { open<ZV_UISuperSport>(); }

    // Ranks and report numbers come shuffled, so a window that kept the server's order would fail
    // the tests on the best and newest. awardTime is a moment on the server's clock, whereas
    // cooldown is a number of seconds from now.
    void stand(int cooldown = 0, long long awardTime = 0) {
        GivenList challengers, reports;
        for (const int n : {7, 3, 1, 6, 2, 5, 4}) {
            challengers.add({{"class_challenge_list", {{"ranking", n}, {"main_role_id", 999}}}});
            reports.add({{"class_sport_report",
                          {{"war_report_id", n}, {"attack_player_nick_name", "敌" + std::to_string(n)}}}});
        }
        reply("super_sport.open_super_sport", {{"left_times", 1},
                                               {"cd_time", cooldown},
                                               {"award_time", awardTime},
                                               {"challenge_list", challengers},
                                               {"sport_report", reports}});
        sent();
    }
    // Whether the tap was a challenge.
    bool challenge() {
        tap("竞技场_人物框");
        const Texts requests = sent();
        // A refused tap may send nothing, and back() on an empty list is undefined, so emptiness
        // is tested first.
        return !requests.empty() && requests.back().starts_with("super_sport.start_challenge");
    }
    // Counts the labels that contain the part, so a label with the part twice still counts once.
    long count(const std::string& part) const {
        return std::ranges::count_if(texts(), [&](const std::string& text) { return text.find(part) != text.npos; });
    }
};
}  // namespace

TEST(Arena, PricesAndAwardsAtTheirThresholds) {
    // The listed prices fit (seconds + 1) / 60 + 1, with zero or less costing nothing: 58 gives 1,
    // 59 already 2, and 600 gives 11. At INT_MAX the inner sum no longer fits an int, so that case
    // fails if the arithmetic overflows.
    for (const auto& [seconds, price] : {std::pair{-1, 0}, {0, 0}, {58, 1}, {59, 2}, {600, 11}, {INT_MAX, 35791395}})
        EXPECT_EQ(neededCDIngot(seconds), price);
    // Both borders belong to the later day: exactly 172800 seconds, two days, is the day after
    // tomorrow, and one second less is tomorrow.
    for (const auto& [seconds, day] : {std::pair{172800, "后天"}, {172799, "明天"}, {86400, "明天"}, {86399, ""}})
        EXPECT_EQ(arenaAwardDay(seconds), day);
    // 10000 is still written out and 10001 is shortened to 1万. A prestige of 0 drops its part of
    // the text.
    EXPECT_EQ(arenaAwardText(3, 10000, 0, false), "您的排名3:奖励10000铜钱");
    EXPECT_EQ(arenaAwardText(3, 10001, 8, true), "您的排名3:奖励1万铜钱,8声望 领取时间");
}

TEST(Arena, ShowsTheFiveBestAndTheFourNewestHoweverOftenItIsTold) {
    Arena arena;
    arena.stand();
    // The second identical reply has to replace the first one's entries. If they were appended,
    // the counts below would double to 10 and 8.
    arena.stand();
    EXPECT_EQ(arena.count("\n排名"), 5);
    EXPECT_FALSE(arena.shows("排名 6"));
    EXPECT_EQ(arena.count("[查看]"), 4);
    // Of the reports 1 to 7 the newest four are 7, 6, 5 and 4, so this one is the last to be kept
    // and the first to go when another arrives.
    EXPECT_TRUE(arena.shows("敌4"));

    // Attacker and winner are both player 1, the town's own player, which is why the text says
    // "you" twice.
    arena.reply(
        "super_sport.notify_new_sport_war_report",
        {{"sport_report", {{"attack_player_id", 1}, {"win_player_id", 1}, {"defense_player_nick_name", "乙"}}}});
    EXPECT_TRUE(arena.shows("新战报：你对乙发起挑战，你获胜了 ！[查看]"));
    EXPECT_FALSE(arena.shows("敌4"));
    EXPECT_EQ(arena.sent(), TestTown::Texts{"super_sport.get_challenge_list"});
}

TEST(Arena, TheAwardsCountdownEndsWithItsWords) {
    Arena arena;
    arena.stand(0, serverNow() + 3);
    arena.wait(1.2f);
    // The last digit is left open because 1.2 seconds into a countdown of 3 it depends on
    // rounding.
    EXPECT_TRUE(arena.shows("领取时间00:0"));
    arena.wait(4);
    EXPECT_FALSE(arena.shows("领取时间"));
}

TEST(Arena, OneChallengeAtATime) {
    // Three ways for a challenge to end without a battle: refusal, an answer lacking its report,
    // and silence. After any of them the next tap must work again.
    const std::function<void(Arena&)> endings[] = {
        [](Arena& arena) {
            arena.reply("super_sport.start_challenge", {{"result", 3}});
        },
        [](Arena& arena) {
            arena.reply("super_sport.start_challenge", {{"remain", 1}});
        },  // without its battle
        [](Arena& arena) { arena.wait(8); },
    };
    for (const auto& end : endings) {
        Arena arena;
        arena.stand();
        EXPECT_TRUE(arena.challenge());
        EXPECT_FALSE(arena.challenge());
        end(arena);
        // In the silent case this makes 8 + 3.5 = 11.5 seconds without an answer.
        arena.wait(3.5f);
        EXPECT_TRUE(arena.challenge());
    }
}

TEST(Arena, NobodyPaysForACooldownThatIsOver) {
    Arena arena;
    // The clear button and a challenger's figure lead to the same paid question while the cooldown
    // runs.
    for (const char* touched : {"消除", "竞技场_人物框"}) {
        arena.stand(3);
        arena.wait(1.2f);
        arena.tap(touched);
        EXPECT_EQ(arena.question(), "花费1元宝清除cd?");
        // 1.2 + 3 seconds exceed the cooldown of 3, so the open question has to vanish by itself
        // before it can be confirmed.
        arena.wait(3);
        EXPECT_EQ(arena.question(), "");
    }
}

TEST(Arena, WhoHasLeftHearsWhetherHisCooldownIsOver) {
    for (const auto& [result, hint] : {std::pair(5, "元宝不足"), {20, "冷却已清除"}}) {
        Arena arena;
        arena.stand(600);
        arena.wait(1.2f);
        arena.tap("消除");
        arena.tap("确定");
        // Closed after confirming but before the answer, so the hint cannot depend on the window
        // still being there.
        arena.close();
        arena.reply("super_sport.clear_cd_time", {{"result", result}});
        EXPECT_EQ(arena.hint(), hint) << "the server has a code for each refusal";
    }
}

TEST(Arena, ASecondTapOnTheBattlesLastWindowDoesNotPayForTheCooldown) {
    // With this setting a tap on the clear button pays without a question. It is stored outside
    // the Arena and therefore put back at the end.
    UserDefaults::setBool(spendSetting("clear_compete_time"), true);
    Arena arena;
    arena.stand(600);
    arena.wait(1.2f);
    const Point clear = Shown::find(shownIn(arena.scene()), "消除")->middle();
    auto* window = arena.open<ZV_UISuperSportTop>();  // as good as any
    // Shifts the window by the distance between its close button and the clear button, so both lie
    // under the same point.
    window->setPosition(window->getPosition() + clear - window->getCloseButton()->toWorld({}));
    arena.tapAt(clear);
    arena.sent();
    // The tap above closes the window. One that follows at once must send nothing, and one two
    // seconds later pays as usual.
    for (const std::size_t paid : {0, 1}) {
        arena.tapAt(clear);
        EXPECT_EQ(arena.sent().size(), paid);
        arena.wait(2);
    }
    UserDefaults::setBool(spendSetting("clear_compete_time"), false);
}

TEST(Arena, TheCooldownPassesInTheBackground) {
    Arena arena;
    arena.stand(600);
    arena.wait(1.2f);
    EXPECT_TRUE(arena.shows("冷却时间 10:00"));
    // Moves the clock without running frames. A countdown that merely subtracted frame times would
    // still stand near 9:59, while the right one has about 299 seconds left.
    Clock::step(300);
    arena.wait(1);
    EXPECT_TRUE(arena.shows("冷却时间 4:5"));
}

TEST(Arena, AFailedDownloadLeavesItUsable) {
    Arena arena;
    arena.stand();
    arena.tap("竞技场_战报");
    EXPECT_TRUE(arena.challenge());
}

TEST(Arena, ChallengersWhoCameBehindAWindowAreNotTouchedThroughIt) {
    Arena arena;
    arena.open<ZV_UISuperSportTop>();
    // The challengers arrive after the window has opened above them, so newly made figures must
    // not take touches ahead of it. The successful tap after closing proves that they were there.
    arena.stand();
    EXPECT_FALSE(arena.challenge());
    arena.close();
    EXPECT_TRUE(arena.challenge());
}
