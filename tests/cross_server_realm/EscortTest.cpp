/*
 * Plays the server to the escort road and its windows and checks what they show, ask and send. A
 * test opens a panel, feeds it replies and notices, taps or waits, and then looks at the shown
 * texts and pictures, the last hint, the open question or the requests sent since the last look.
 * Many cases are about timing: answers that come late, twice or not at all, and figures that
 * change while a question is open. The pure rules for prices, awards and lanes are checked first,
 * without any panel.
 */
#include "UI/panels/AsksServer.h"
#include "core/Clock.h"
#include "engine/platform/Clock.h"
#include "features/cross_server_realm/escort/ZV_UITakeBible.h"
#include "features/cross_server_realm/escort/road/EscortFigure.h"
#include "features/cross_server_realm/escort/road/ZV_UITakeBible_RoadBox.h"
#include "features/cross_server_realm/escort/rob_list/ZV_UITakeBible_list.h"
#include "features/cross_server_realm/escort/windows/ZV_UIRulaiWindows.h"
#include "features/cross_server_realm/escort/windows/ZV_UITakeBibleWindows.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;
using namespace Zelvan::escort;

namespace {
// The same player under his two ids. They differ by 9000, which escort() takes off to get the home
// id from the realm id.
constexpr int homeId = 7, realmId = 9007;

struct Road : TestTown {
    // Outside the realm the realm id is 0, and the messages then go by their names without the
    // "st_" prefix, as the main server test shows.
    explicit Road(bool inRealm = true)
        : TestTown({{"main_player_id", homeId}, {"st_main_player_id", inRealm ? realmId : 0}, {"vip_level", 4}}) {
        open<ZV_UITakeBible>();
    }

    static GivenList escort(int id, int envoy, int kings = 0, int distance = 7200) {
        // Read once, so that start and arrival are reckoned from the same second. The distance
        // serves as the remaining seconds as well: 7200 puts the arrival two hours ahead.
        const int now = int(serverNow());
        const Given escort({{"player_id", id - 9000},
                            {"st_player_id", id},
                            {"protection", {{"protection", envoy}}},
                            {"start_time", now - 100},
                            {"arrival_time", now + distance},
                            {"distance", distance},
                            {"remain_count", kings},
                            {"mission_monster_team_id", 1}});
        GivenList list;
        list.add({{"clss_take_player", escort}});
        return list;
    }
    // Announces one escort as a notice of type 22, the way a running road learns of a new one.
    void setOut(int id, int envoy, int kings = 0, int distance = 7200) {
        reply("st_take_bible.notify", {{"notify_type", 22}, {"new_take_bible", escort(id, envoy, kings, distance)}});
    }

    void notify(int type, const char* name, GivenFields entry) {
        GivenList list;
        list.add(entry);
        reply("st_take_bible.notify", {{"notify_type", type}, {name, list}});
    }

    // Counts only what was sent since the last look, as the tests rely on sent() handing over the
    // requests and starting anew. A bare call to sent() therefore discards what came before.
    long requests(const std::string& start) {
        return std::ranges::count_if(sent(), [&](const std::string& request) { return request.starts_with(start); });
    }
};
}  // namespace

TEST(EscortRules, EachFurtherNinetyMinutesCostMore) {
    // The steps cost 25, 50, 75 and so on, by how many were bought before. 100 minutes are two
    // begun steps, 25 + 50 = 75; exactly 90 minutes are one, here the second at 50; a time already
    // past costs nothing.
    EXPECT_EQ(quickPrice(2), 75);
    EXPECT_EQ(finishPrice(0, 100 * 60), 75);
    EXPECT_EQ(finishPrice(1, 90 * 60), 50);
    EXPECT_EQ(finishPrice(3, -5), 0);
}

TEST(EscortRules, IncenseRaisesAnAwardOnlyOnce) {
    // 200 with 12 percent gives 224, and 224 given in again stays 224, so it does no harm to apply
    // the bonus to an award that may already contain it.
    const struct {
        int fame, grade, bonus, raised;
    } cases[] = {{200, 2, 12, 224}, {224, 2, 12, 224}, {600, monk, 10, 680}, {100, 3, 10, 100}, {50, noGrade, 10, 50}};
    for (const auto& one : cases) EXPECT_EQ(fameWithBonus(one.fame, one.grade, one.bonus), one.raised);
    EXPECT_EQ(incenseBonus(2, 3), 12);
    // An incense type outside the known ones gives no bonus and must not be used to read beyond a
    // table.
    EXPECT_EQ(incenseBonus(200, 3), 0);
}

TEST(EscortRules, ALaneIsTheSameEverywhereAndExistsForAnyFigure) {
    for (int start = 1; start < 40; ++start) {
        // The same seed gives the same lane, so an escort's start time puts it in one lane on
        // every device. 262 is 312 less half of 100, and lanes below 100 are lifted to 100.
        srand48(start);
        EXPECT_EQ(laneOf(start, 312, 100), std::max(lrand48() % 262, 100L));
    }
    // Half of 624 uses up the whole 312, which leaves a span of 0. No remainder can be taken by 0,
    // so the lowest lane is the answer.
    EXPECT_EQ(laneOf(5, 312, 624), 100);
}

TEST(Escort, OddRecordsAndNoticesLeaveTheRoadWhole) {
    Road road;
    // Three records that can't be drawn: a journey of length 0, which would be a divisor for the
    // progress, a negative id and an envoy of 0.
    road.setOut(9001, 2, 0, 0);
    road.setOut(-9001, 2);
    road.setOut(9002, 0);
    EXPECT_FALSE(road.shows("沙悟净"));
    road.setOut(9003, 5, 3);
    // Notices about an id that isn't on the road change nothing; only the arrival of 9003 below
    // takes away the envoy together with his kings.
    road.notify(24, "arrival_data", {{"player_id", -9003}});
    road.notify(23, "quickly_data", {{"player_id", -9003}});
    EXPECT_TRUE(road.shows("金角"));
    road.notify(24, "arrival_data", {{"player_id", 9003}});
    EXPECT_FALSE(road.shows("金角"));
    EXPECT_FALSE(road.shows("唐僧"));
}

TEST(Escort, ADragThatBeginsOnAnEnvoyMovesTheRoadAndAsksNothing) {
    Road road;
    road.setOut(9001, 2, 0, 300);
    ZV_UITakeBible_RoadBox* strip = nullptr;
    for (Node* child : ZV_UITakeBible::open()->getChildren())
        if (auto* found = dynamic_cast<ZV_UITakeBible_RoadBox*>(child)) strip = found;
    // Drops the requests made by opening the road, so that the empty list below speaks for the
    // drag alone.
    road.sent();
    // The drag starts on an envoy's figure, which reacts to a tap. The strip has to follow by the
    // full -100 and the envoy must not take it for a touch.
    road.swipe(strip->escortOf(9001), {-100, 0});
    EXPECT_EQ(strip->getX(), -100);
    EXPECT_EQ(road.sent(), TestTown::Texts{});
}

TEST(Escort, CountersAndFameStopAtZero) {
    Road road;
    // No escort was left for today, so setting out may not bring the counter down to -1.
    road.setOut(realmId, 5, 3);
    road.reply("st_take_bible.get_player_take_bible",
               {{"take_bible_player", {{"st_player_id", realmId}}}, {"award_fame", 100}});
    EXPECT_TRUE(road.shows("今日还可护送 0 次"));
    // This notice names the player by his home id, 7, while the road knows him as 9007; it has to
    // reach his own escort all the same. His kings go and the award of 100 ends at 0, not below.
    road.notify(31, "be_monster_rob_data", {{"tang_seng_player_id", homeId}});
    EXPECT_FALSE(road.shows("金角.png"));
    road.notify(24, "arrival_data", {{"player_id", realmId}});
    EXPECT_EQ(road.hint(), "取经完成，获得声望0 铜钱0");
}

TEST(Escort, NamesNoAwardThatARobberHasJustLessened) {
    Road road;
    road.setOut(realmId, 3);
    road.reply("st_take_bible.get_player_take_bible",
               {{"take_bible_player", {{"st_player_id", realmId}}}, {"award_fame", 100}});
    // The 100 known so far is out of date after the robbery and the new figure hasn't been told,
    // so the arrival names no award at all.
    road.notify(20, "rob_data", {{"be_robber_player", {{"st_player_id", realmId}}}});
    road.notify(24, "arrival_data", {{"player_id", realmId}});
    EXPECT_EQ(road.hint(), "取经完成");
}

TEST(Escort, OwnIncenseCountsUntilTheArrival) {
    Road road;
    const auto tellStatus = [&] {
        road.reply("st_take_bible.open_take_bible", {{"rulai_status", {{"status", 8}}}, {"rulai_remain_time", 900}});
    };
    // A running status with 900 seconds left says nothing about this player; the icon waits for
    // his own incense type.
    tellStatus();
    EXPECT_FALSE(road.shows("如icon")) << "he has burnt none";
    road.setOut(realmId, 3);
    road.reply("st_rulai.get_player_incense_type", {{"incense_type", 2}, {"rulai_level", 3}});
    road.reply("st_take_bible.get_player_take_bible",
               {{"take_bible_player", {{"st_player_id", realmId}}}, {"award_fame", 200}});
    // Neither the repeated status nor the notice that follows may take away the bonus he already
    // has. Type 2 at level 3 gives 12 percent, so 200 is announced as 224.
    tellStatus();
    road.reply("rulai.incense_full_notify", {{"rulai_end_time", 900}});
    EXPECT_TRUE(road.shows("如icon"));
    road.notify(24, "arrival_data", {{"player_id", realmId}});
    EXPECT_EQ(road.hint(), "取经完成，获得声望224 铜钱0");
}

TEST(Escort, TheRecaptureTimeIsReadWhole) {
    Road road;
    // 1200 seconds are twenty minutes, to be shown with all their digits.
    road.reply("st_take_bible.open_take_bible", {{"remain_recapture_time", 1200}});
    EXPECT_TRUE(road.shows("00:20:00"));
}

TEST(Escort, WhoArrivedWhileTheConnectionWasLostIsOnTheRoadNoMore) {
    Road road;
    road.setOut(realmId, 2);
    road.setOut(9001, 3);
    askServerAgain();
    const auto tell = [&](const GivenList& escorts) {
        road.reply("st_take_bible.open_take_bible", {{"can_take_bible_times", 1}, {"st_player_list", escorts}});
    };
    // The answer after a reconnection is the full list: whoever is missing from it has arrived.
    // Both earlier envoys go, and as one of them was the player's own, the button for the next
    // escort is back.
    tell(Road::escort(9002, 4));
    EXPECT_FALSE(road.shows("猪八戒.png"));
    EXPECT_TRUE(road.shows("孙悟空.png"));
    EXPECT_EQ(std::ranges::count(road.texts(), "护送取经"), 1);  // he may send the next

    tell(Road::escort(realmId, 2));
    askServerAgain();
    // Forgets earlier requests, so that the count of 1 below belongs to the second answer for the
    // same escort.
    road.sent();
    // The escort is known already, but its arrival moves from two hours to a minute ahead; the
    // countdown has to take the new time instead of keeping the old.
    tell(Road::escort(realmId, 2, 0, 60));
    EXPECT_TRUE(road.shows("护送剩余时间 00:0"));
    EXPECT_EQ(road.requests("st_take_bible.get_player_take_bible"), 1);  // its award may have changed
}

TEST(Escort, BackFromTheBackgroundTheRoadIsDrawnAnewButForWhomThePlayerHides) {
    Road road;
    road.setOut(9001, 1);
    road.tap("隐藏白马");
    road.sent();
    // A jump of the clock stands for the time in the background. The next tick notices it and asks
    // for the road, once and not on each tick.
    Clock::step(3000);
    road.wait(1.1f);
    EXPECT_EQ(road.requests("st_take_bible.open_take_bible"), 1);
    road.reply("st_take_bible.open_take_bible", {{"st_player_list", Road::escort(9001, 1)}});
    EXPECT_EQ(std::ranges::count(road.pictures(), "白马.png"), 0);
    // Hiding another kind and then showing all must bring back exactly one horse: the redrawn road
    // may neither lose the hidden envoy nor hold him twice.
    road.tap("隐藏沙僧");
    road.tap("显示全部");
    EXPECT_EQ(std::ranges::count(road.pictures(), "白马.png"), 1);
}

TEST(Escort, ACoolDownThatEndsDuringTheQuestionCostsNothing) {
    Road road;
    road.reply("st_take_bible.get_rob_take_bible_cd_time", {{"cd_time", 3}, {"clean_ingot", 10}});
    road.tap("快速护送图标");
    EXPECT_EQ(road.question(), "是否花费10元宝清除CD?");
    // The cool-down of 3 seconds ends while the question is open. The question has to close by
    // itself, or the player could still pay 10 for nothing.
    road.wait(5);
    EXPECT_EQ(road.question(), "");
}

TEST(Escort, WhileAPurchaseIsAwaitedNoOldPriceIsAsked) {
    Road road;
    road.setOut(realmId, 2);
    const auto questionOn = [&](int button) {
        road.tap(ZV_UITakeBible::open(), button);
        return road.question();
    };
    EXPECT_EQ(questionOn(15), "是否花费25元宝缩短90分钟?");
    road.tap("确定");
    // Between the confirmation and the new arrival time the old price of 25 no longer holds, so
    // the button asks nothing.
    EXPECT_EQ(questionOn(15), "");
    road.reply("st_take_bible.quickly", {});
    // 7200 seconds less the 90 minutes bought leave 1800. One step has now been paid for, so the
    // next costs 50.
    road.notify(23, "quickly_data", {{"player_id", realmId}, {"new_arrival_time", serverNow() + 1800}});
    EXPECT_EQ(questionOn(15), "是否花费50元宝缩短90分钟?");
    road.notify(23, "quickly_data", {{"player_id", realmId}, {"new_arrival_time", serverNow() + 1}});
    road.wait(1.5f);
    EXPECT_EQ(road.question(), "");  // the envoy has arrived, though the server has yet to say so
}

TEST(Escort, ARobWithoutAReportStartsNoBattle) {
    Road road;
    // A result code has meaning only together with its message: 18 is a cool-down in one and a
    // repeated robbery in the other. Codes without a text of their own get the general failure of
    // that message.
    const struct {
        const char* message;
        int result;
        const char* hint;
    } cases[] = {{"st_take_bible.rob", 18, "CD未冷却"},
                 {"take_bible.rob", 18, "已打劫过"},
                 {"st_take_bible.rob", 9, "打劫失败"},
                 {"st_take_bible.recapture_award", 3, "夺回失败"}};
    for (const auto& one : cases) {
        road.reply(one.message, {{"result", one.result}});
        EXPECT_EQ(road.hint(), one.hint);
        // With a failed result there is no report to play, so the road has to remain the window in
        // front.
        EXPECT_EQ(road.current(), ZV_UITakeBible::open());
    }
}

TEST(Escort, OnTheMainServerGradesCountFromZeroAndOnlyTheMonkCannotBeRobbed) {
    // Grade 3 here is the envoy that the realm's messages number 4, so the number has to be
    // shifted for the one server and not for the other.
    for (const auto& [grade, picture] : {std::pair{3, "孙悟空.png"}, {4, "唐僧.png"}}) {
        Road road(false);
        GivenList list;
        list.add(
            {{"clss_take_player",
              {{"player_id", 8}, {"protection", grade}, {"arrival_time", serverNow() + 900}, {"distance", 1000}}}});
        road.reply("take_bible.open_take_bible", {{"can_rob_times", 1}, {"player_list", list}});
        road.tap(picture);
        road.reply("take_bible.get_player_take_bible", {{"player_id", 8}, {"total_can_rob_times", 2}});
        road.tap(road.current(), grade == monk ? 11 : 10);
        // The request carries player_id and no prefix on the main server. For the monk nothing may
        // be sent at all.
        EXPECT_EQ(road.sent(), grade == monk ? TestTown::Texts{} : TestTown::Texts{"take_bible.rob player_id=8"});
    }
}

TEST(Escort, ATipIsAboutWhoWasTouchedLastAndCoversNoOtherWindow) {
    Road road;
    const auto tell = [&](int id) {
        road.reply("st_take_bible.get_player_take_bible", {{"take_bible_player", {{"st_player_id", id}}}});
    };
    road.setOut(9001, 2, 0, 300);  // ahead, so that neither hides the other
    road.setOut(9002, 3);
    road.tap("沙悟净.png");
    road.tap("猪八戒.png");
    // The answer about the first envoy comes after the second was touched, so it is dropped; only
    // the one for 9002 opens a tip.
    tell(9001);
    EXPECT_EQ(road.current(), ZV_UITakeBible::open());
    tell(9002);
    EXPECT_TRUE(road.shows("护送对象：猪八戒"));
    auto* window = road.open<ZV_UITakeBibleWindows>();
    // The same answer once more, now with another window in front: it must not push a tip over it.
    tell(9002);
    EXPECT_EQ(road.current(), window);
}

TEST(EscortRobList, ProtectionRunsOutAndOnlyOneRobIsUnderWay) {
    Road road;
    auto* list = road.open<ZV_UITakeBible_list>();
    GivenList prey;
    // Id 3 is in the list twice, so its arrival has to take both rows away; that leaves two of the
    // four.
    for (const int id : {1, 2, 3, 3}) prey.add({{"st_player_id", id}, {"rob_fame", id}, {"protect_time", 61}});
    road.reply("st_take_bible.can_rob_list", {{"rob_list", prey}});
    road.notify(24, "arrival_data", {{"player_id", 3}});
    const TestTown::Texts texts = road.texts(list);
    EXPECT_EQ(std::ranges::count(texts, "拦劫"), 2);

    road.tap(list, "拦劫");
    // The protection began at 61 seconds, and the check stops at "01:0" so that a second passing
    // in between does no harm.
    EXPECT_TRUE(road.hint().starts_with("剩余保护时间：01:0"));
    road.wait(62);
    // The first tap sends the robbery; the second finds it still unanswered and sends nothing.
    for (const int sent : {1, 0}) {
        road.tap(list, "拦劫");
        EXPECT_EQ(road.requests("st_take_bible.rob"), sent);
    }
    // A refusal ends the waiting, so robbing is possible again, and the list is fetched anew.
    road.reply("st_take_bible.rob", {{"result", 18}});
    EXPECT_EQ(road.requests("st_take_bible.can_rob_list"), 1) << "he may have been robbed bare";
    road.tap(list, "拦劫");
    EXPECT_EQ(road.requests("st_take_bible.rob"), 1);
}

TEST(EscortRobList, AfterALostConnectionItIsAsTheServerTellsIt) {
    Road road;
    auto* list = road.open<ZV_UITakeBible_list>();
    // Six rows are more than the five shown at once; then the list shrinks to one and to none, and
    // rows from the longer answer before must not remain.
    for (const int left : {6, 1, 0}) {
        GivenList prey;
        for (int id = 1; id <= left; ++id) prey.add({{"st_player_id", id}});
        road.reply("st_take_bible.can_rob_list", {{"rob_list", prey}});
        road.reply("st_take_bible.get_recent_rob_player", {});
        EXPECT_EQ(std::ranges::count(road.texts(list), "拦劫"), std::min(left, 5));
    }
}

TEST(EscortEnvoys, NobodyPaysForTheMonkWhoHasBeenDrawn) {
    Road road;
    road.open<ZV_UITakeBibleWindows>();
    // Envoy 5 is the monk, the best there is. Summoning him again would be paid for nothing, so
    // not even the question appears.
    road.reply("st_take_bible.refresh", {{"new_protection", {{"protection", 5}}}});
    road.tap("召唤");
    EXPECT_EQ(road.question(), "");
}

TEST(EscortEnvoys, NoneIsChosenWhileOneIsOnTheRoad) {
    Road road;
    road.open<ZV_UITakeBibleWindows>();
    // Someone else's escort leaves the choice open; only the player's own closes the window and
    // uncovers the road.
    road.setOut(9001, 2);
    EXPECT_NE(road.current(), ZV_UITakeBible::open());
    road.setOut(realmId, 2);
    EXPECT_EQ(road.current(), ZV_UITakeBible::open());
}

TEST(EscortEnvoys, AFameShowsTheBonusThatWasStillOnItsWay) {
    Road road;
    road.open<ZV_UITakeBibleWindows>();
    GivenList offers;
    for (int envoy = 1; envoy <= 5; ++envoy) offers.add({{"protection", envoy}, {"award_fame", 100 * envoy}});
    road.reply("st_take_bible.get_take_bible_info",
               {{"protection_list", offers}, {"can_protectioin", {{"protection", 2}}}});
    // The offers arrived first and were shown without a bonus. This later answer has to redraw the
    // fame of envoy 2 from 200 to 224.
    road.reply("st_rulai.get_player_incense_type", {{"incense_type", 2}, {"rulai_level", 3}});
    EXPECT_TRUE(road.shows("0万铜钱　224声望(+12%)"));
}

TEST(EscortEnvoys, ASecondTapPaysForNoSecondDraw) {
    Road road;
    auto* window = road.open<ZV_UITakeBibleWindows>();
    road.reply("st_take_bible.get_take_bible_info", {});
    // The first tap asks for the draw and the second must not, as the answer is still outstanding.
    for (const int sent : {1, 0}) {
        road.tap(window, "免费刷新");
        EXPECT_EQ(road.requests("st_take_bible.refresh"), sent);
    }
    road.tap(window, "开始护送");
    EXPECT_EQ(road.hint(), "") << "he has refreshed, and sees in a moment whom he gets";
    // A refused draw gives no envoy; with the fresh offers after it the button works again.
    road.reply("st_take_bible.refresh", {{"result", 12}});
    road.reply("st_take_bible.get_take_bible_info", {});
    // One more draw is sent, and its answer never comes. Waiting another 11 seconds doesn't make a
    // further tap send a second.
    for (const int sent : {1, 0}) {
        road.wait(11);  // the second answer is lost: that draw may have been the free one
        road.tapAt(window->toWorld({720, 220}));
        EXPECT_EQ(road.requests("st_take_bible.refresh"), sent);
    }
}

TEST(EscortEnvoys, WhoLeavesBeforeTheDrawIsToldWhomHeHasGot) {
    Road road;
    auto* window = road.open<ZV_UITakeBibleWindows>();
    road.reply("st_take_bible.get_take_bible_info", {});
    road.tap(window, "免费刷新");
    // The window is gone when the answer arrives, so the name has to come as a hint and may not
    // depend on the closed window.
    road.close();
    road.reply("st_take_bible.refresh", {{"new_protection", {{"protection", 4}}}});
    EXPECT_EQ(road.hint(), "当前取经使者【孙悟空】");
}

TEST(EscortEnvoys, ADrawOfAnyNumberEndsOnAnEnvoyInTime) {
    Road road;
    auto* window = road.open<ZV_UITakeBibleWindows>();
    road.tap(window, 14);
    EXPECT_EQ(road.current(), window);  // no tip before the offer
    // 250 lies far beyond the five envoys. The draw still has to stop, within the wait below, and
    // it stops on the last one.
    road.reply("st_take_bible.refresh", {{"new_protection", {{"protection", 250}}}});
    // The draw is still running, so this tap doesn't start the journey; only the one after the
    // wait does, which makes a single request.
    road.tap(window, "开始护送");
    EXPECT_EQ(road.current(), window);
    road.wait(2.5f);
    EXPECT_TRUE(road.shows("【唐僧】"));
    road.tap(window, "开始护送");
    EXPECT_EQ(road.requests("st_take_bible.start_take_bible"), 1);
}

TEST(EscortShrine, LevelsBeyondTheTableTakeItsEnds) {
    Road road;
    road.open<ZV_UIRulaiWindows>();
    // Level 0 lies before the first row and 200 behind the last, so they show the needs of the
    // first and the last level instead of reading outside the table.
    for (const auto& [level, text] : {std::pair{0, "经验: 0/80000"}, {200, "经验: 0/20480000"}}) {
        road.reply("st_rulai.get_rulai_info", {{"rulai_level", level}});
        EXPECT_TRUE(road.shows(text));
    }
}

TEST(EscortShrine, AnAnswerFromBeforeTheIncenseAllowsNoSecond) {
    Road road;
    auto* shrine = road.open<ZV_UIRulaiWindows>();
    road.reply("st_rulai.get_rulai_info", {{"is_player_has_incense", 1}});
    for (const int burnt : {1, 0}) {
        road.tap(shrine, "上香");
        EXPECT_EQ(road.requests("st_rulai.player_rulai_incense"), burnt);
        // This says that he still has incense, as an answer sent before the burning would. It must
        // not free the button again, so the second round sends nothing.
        road.reply("st_rulai.get_rulai_info", {{"is_player_has_incense", 1}});
    }
}
