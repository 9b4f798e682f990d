/*
 * Checks the contest between servers: the bracket made from the list of players, the cup window
 * with its bets, notice and repeated questions, the reports, and the windows for signing up and
 * for the player's own standings. The helpers play the server: one tells the step and start of the
 * contest, another the players in pairs with the stakes. A cup shows its cells once it knows the
 * step, so tests tell the step before the list. Since answers may come late, twice or in another
 * order, many tests check which window or pairing an answer is taken for.
 */
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/AsksServer.h"
#include "battle/Launch.h"
#include "core/Clock.h"
#include "core/Settings.h"
#include "engine/platform/Clock.h"
#include "features/faction_war/contest/ZV_UIServerWarReport.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCup.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCupCellBase.h"
#include "game/contest/Bets.h"
#include "protocol/Requests.h"
#include "tests/support/FileServer.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
constexpr int hour = 3600;

// Number 0 gets an empty name and so stands for a place without a player.
Given player(int id) {
    return {{"player_id", id}, {"player_nickname", id ? "侠" + std::to_string(id) : ""}, {"role_id", 1}, {"level", 70}};
}

// The players first, first + 1, … in pairs.
GivenList pairs(int count, int first = 1) {
    // Two players go into each pair, so 16 pairs from 1 on are players 1 to 32, and from 101 on
    // they are 101 to 132.
    GivenList list;
    for (int id = first; id < first + 2 * count; id += 2)
        list.add({{"player_info1", player(id)}, {"player_info2", player(id + 1)}});
    return list;
}

// The start is that of the stage that goes on or comes next.
void tellStep(TestTown& town, int step, int type, long long start = 0) {
    GivenList times;
    // The time is filed under the step that follows the completed one, which depends on the type
    // as well. A start of 0 leaves the list of times empty.
    const int next = RaceSteps::next_step_by_complete(step, type);
    if (start) times.add({{"race_step", {{"step", next}}}, {"time", int(start)}});
    town.reply("server_war.get_race_step", {{"race_step", {{"step", step}}},
                                            {"race_type", {{"type", type}}},
                                            {"cup_race_time_step", hour},
                                            {"time_list", times}});
}

// The stakes are out of order on purpose, with the highest first. A window that took the first
// three as they come would offer 500000.
void tellList(TestTown& town, const GivenList& list) {
    town.reply("server_war.get_race_list",
               {{"player_list", list},
                {"can_bet_coin_list", {{{"coin", 500000}}, {{"coin", 100000}}, {{"coin", 10000}}, {{"coin", 50000}}}}});
}

// Goes through the tree depth first and does not look inside a cell it has found, so the first in
// the result is the first in the order of children.
std::vector<Node*> cellsIn(Node* node) {
    if (dynamic_cast<ZV_UIServerWarCupCellBase*>(node)) return {node};
    std::vector<Node*> cells;
    for (Node* child : node->getChildren())
        for (Node* cell : cellsIn(child)) cells.push_back(cell);
    return cells;
}
}  // namespace

TEST(Bracket, AdvancesWinnersAndThoseWithoutAnOpponent) {
    TestTown town;
    Bracket bracket;
    // The winners named are 2 and 3, so they meet in stage 2. Nobody is named for 5 and 6 or for 7
    // and 8, and there the first of each pair goes on, which gives 5 against 7. In stage 0 player
    // 2 stands without an opponent.
    bracket.read(recordOf({{"player_list", pairs(16)}, {"top_16", {{{"player_id", 2}}, {{"player_id", 3}}}}}).get());
    EXPECT_EQ(bracket.pairingsOf(0).at(1), (Bracket::Pairing{2, 0}));
    EXPECT_EQ(bracket.pairingsOf(1).size(), 16u);
    EXPECT_EQ(bracket.pairingsOf(1).back(), (Bracket::Pairing{31, 32}));
    EXPECT_EQ(bracket.pairingsOf(2).at(0), (Bracket::Pairing{2, 3}));
    EXPECT_EQ(bracket.pairingsOf(2).at(1), (Bracket::Pairing{5, 7}));

    // Counts that are no power of two, or more than the bracket's own size, must not bring up
    // players who were not told. With 3 pairs no number may be above 6; with none, all places are
    // 0.
    for (const int odd : {0, 1, 3, 33, 35, 70}) {
        bracket.read(recordOf({{"player_list", pairs(odd)}}).get());
        for (int stage = 0; stage < RaceSteps::stages; ++stage)
            for (const auto& [left, right] : bracket.pairingsOf(stage)) EXPECT_LE(std::max(left, right), 2 * odd);
    }
}

TEST(ContestCup, TakesABetOnTheNextStageWithOneOfTheThreeLowestStakes) {
    // A bet goes on the stage still to come, so the step sent is later than the one told. After
    // step 16 that is 19 for type 1 but 17 for type 2.
    const struct { int step, type, pairings, betStep; } cases[] = {{16, 1, 16, 19}, {16, 2, 32, 17}, {18, 2, 32, 19}};
    for (const auto& [step, type, pairings, betStep] : cases) {
        TestTown town;
        auto* cup = town.open<ZV_UIServerWarCup>();
        tellStep(town, step, type);
        tellList(town, pairs(pairings));
        town.tap(cellsIn(cup).at(0), "下注");
        EXPECT_FALSE(town.shows("50万"));
        town.tap("10万");
        town.tap(town.current(), 22);
        EXPECT_EQ(town.question(), "下注【侠1】10万铜钱？");
        town.tap("确定");
        EXPECT_EQ(town.sent().back(),
                  "server_war.bet race_step=[" + std::to_string(betStep) + "] player_id=1 coin=100000");

        // Result 32 closes the bet window and leaves the cup on top. Once the server has also told
        // the bet itself, the cup offers to view and no longer to bet.
        town.reply("server_war.bet", {{"result", 32}});
        EXPECT_EQ(town.current(), cup);
        town.reply("server_war.get_player_bet",
                   {{"result", {{{"race_step", {{"step", betStep}}}, {"bet_coin", 100000}}}}});
        tellList(town, pairs(pairings));
        EXPECT_FALSE(town.shows("下注", cup));
        EXPECT_TRUE(town.shows("查看", cup));
    }
}

TEST(ContestCup, HearsOfABetWhoseWindowIsClosedByThen) {
    TestTown town;
    town.open<ZV_UIServerWarCup>();
    town.sent();
    // This result calls for no new question, while 32 must bring one for the player's bets, though
    // no bet window is there to hear it.
    town.reply("server_war.bet", {{"result", 36}});
    EXPECT_EQ(town.sent(), Texts());
    town.reply("server_war.bet", {{"result", 32}});
    EXPECT_EQ(town.sent().front(), "server_war.get_player_bet");
}

TEST(ContestCup, TheAnswerToABetLeavesTheNextOnesWindowOpen) {
    TestTown town;
    auto* cup = town.open<ZV_UIServerWarCup>();
    tellStep(town, 16, 1);
    tellList(town, pairs(16));
    town.tap(cellsIn(cup).at(0), "下注");
    town.tap(town.current(), 22);
    town.tap("确定");
    // The first bet is still unanswered when its window is closed and one for the next cell is
    // opened. The answer may close the window that asked, but not this one.
    town.close();
    town.tap(cellsIn(cup).at(1), "下注");
    const ZVContentPlaneBase* next = town.current();
    town.reply("server_war.bet", {{"result", 32}});
    EXPECT_EQ(town.current(), next);
    // Without this check the test would also pass if the second bet window had never opened.
    EXPECT_NE(next, cup);
}

TEST(ContestCup, KeepsItsCellsOnlyWhileThePairingsAreTheSame) {
    TestTown town;
    auto* cup = town.open<ZV_UIServerWarCup>();
    tellList(town, pairs(16));  // too early
    tellStep(town, 26, 1);
    tellList(town, pairs(0));
    EXPECT_TRUE(cellsIn(cup).empty());
    tellList(town, pairs(16));
    // Held by a Ref so that its address cannot be given to a new cell. Equal pointers then prove
    // that the same cell was kept.
    const Ref<Node> cell = cellsIn(cup).at(0);
    tellList(town, pairs(16));
    EXPECT_EQ(cellsIn(cup), std::vector<Node*>{cell.get()});
    tellList(town, pairs(16, 101));
    EXPECT_EQ(cellsIn(cup).size(), 1u);
    town.tap("冠军竞猜");
    // The final joins the two halves of the list. Without named winners the first of each half
    // goes on: 101 and, sixteen further, 117.
    EXPECT_TRUE(town.shows("侠117", town.current()));
}

TEST(ContestCup, AsksAgainWhenABoutStartsAndSeldomAfterTheLast) {
    // Bouts follow each other by the hour that the step message gives. A start of two hours ago
    // less 20 seconds puts the third bout 20 seconds ahead. Four or nine hours after the start no
    // bout is left to wait for, and the cup asks after 120.
    const struct { int startsIn, delay; } cases[] = {{30, 30}, {20 - 2 * hour, 20}, {-4 * hour, 120}, {-9 * hour, 120}};
    for (const auto& [startsIn, delay] : cases) {
        TestTown town;
        town.open<ZV_UIServerWarCup>();
        // Answers what the opening asked for, so that no open question stands in the way of the
        // timed ones.
        for (const char* answer : {"server_war.get_player_bet", "server_war.get_race_list"}) town.reply(answer);
        town.sent();
        tellStep(town, 21, 1, serverNow() + startsIn);
        awaitNoQuestion();
        // Stops short of the time that is due. For a delay of 30 the first check falls at 26, with
        // nothing sent, and the second at 34, with three requests.
        Clock::step(delay - 5);  // the phone is put away
        town.wait(1);
        EXPECT_EQ(town.sent().size(), 0u) << startsIn;
        town.wait(8);
        EXPECT_EQ(town.sent().size(), 3u) << startsIn;
    }
}

TEST(ContestCup, AsksWhoHasWonWhenAWindowAboveHearsThatTheStageIsOver) {
    TestTown town;
    town.open<ZV_UIServerWarCup>();
    // Step 19 is told twice and asks for nothing either time. The change to 20 makes the cup ask
    // again.
    for (const int step : {19, 19, 20}) {
        town.sent();
        tellStep(town, step, 1);
        EXPECT_EQ(town.sent().size(), step == 20 ? 3u : 0u);
    }
}

TEST(ContestCup, ItsNoticeKeepsUpWithTheContestAndEndsWithTheFinal) {
    TestTown town;
    town.open<ZV_UIServerWarCup>();
    // The start decides the wording: one that has passed gives the notice of a stage in progress,
    // one still ahead announces it.
    tellStep(town, 25, 1, serverNow() - hour);
    EXPECT_TRUE(town.shows("正在进行半决赛"));
    tellStep(town, 26, 1, serverNow() + hour);  // with the semi-finals still on show
    EXPECT_FALSE(town.shows("正在进行"));
    EXPECT_TRUE(town.shows("进行决赛"));

    town.tap("文字_1_white");
    tellStep(town, 27, 1, serverNow() - hour);
    EXPECT_TRUE(town.shows("正在进行决赛"));
    EXPECT_TRUE(town.shows("时间线_黄色"));
    // A top player in the list means that the final is decided, so both the notice and the yellow
    // line go.
    town.reply("server_war.get_race_list", {{"player_list", pairs(16)}, {"top_player_id", 1}});
    EXPECT_FALSE(town.shows("进行决赛"));
    EXPECT_FALSE(town.shows("时间线_黄色"));
}

TEST(ContestCup, NamesThePlayersOfAGameThoughTheOtherGroupIsOnShowByThen) {
    TestTown town;
    auto* cup = town.open<ZV_UIServerWarCup>();
    tellStep(town, 21, 1);
    tellList(town, pairs(16));
    town.tap(cellsIn(cup).at(0), "查看");
    // The cup now holds 101 to 132, while the open window asked about 1 and 3. It must take the
    // names from the pairing it was opened for, and the one win of 3 counts on his side as 0:1.
    tellList(town, pairs(16, 101));
    town.reply("server_war.get_war_result_list",
               {{"fight_list", {{{"player_id1", 1}, {"player_id2", 3}, {"win_player_id", 3}}}}});
    EXPECT_TRUE(town.shows("第1局 【侠3】胜"));
    EXPECT_TRUE(town.shows("侠1  0:1  侠3"));
}

TEST(ContestReport, ShowsNoGamesOfThePairingOpenedBeforeInWhateverOrderTheyCome) {
    TestTown town;
    // The first window is closed before its answer has come, so two answers are on their way when
    // the second opens.
    for (const int opponent : {2, 3}) {
        town.close();
        town.open<ZV_UIServerWarReport>()->set_player_id1(1, opponent, 21);
    }
    const auto tell = [&](int opponent, int games) {
        GivenList list;
        for (int id = 1; id <= games; ++id)
            list.add({{"player_id1", 1}, {"player_id2", opponent}, {"war_report_id", id}});
        town.reply("server_war.get_war_result_list", {{"fight_list", list}});
    };
    // The answer for the later pairing comes first, with one game. The one for the earlier pairing
    // has two, so a second game on show would mean that it was taken by mistake.
    tell(3, 1);
    EXPECT_TRUE(town.shows("第1局"));
    tell(2, 2);
    EXPECT_FALSE(town.shows("第2局"));
}

TEST(ContestCup, GoesWithAllItsCells) {
    TestTown town;
    // Weak, since a Ref in the test would itself keep the window alive.
    const Weak<Node> cup = town.open<ZV_UIServerWarCup>();
    tellStep(town, 21, 1, serverNow());
    tellList(town, pairs(16));
    const Weak<Node> cell = cellsIn(town.current()).at(0);
    town.close();
    town.wait(1);
    EXPECT_FALSE(cup.lock());
    EXPECT_FALSE(cell.lock());
}

TEST(ContestBets, AddUpBeyond32Bits) {
    TestTown town;
    const auto bets = recordOf({{"0", {{"result", 1}, {"bet_coin", 1000}, {"win_coin", 2500}}},
                                {"1", {{"result", 2}, {"bet_coin", 2000000001}}},
                                {"2", {{"result", 2}, {"bet_coin", 2000000000}, {"win_coin", 1500000000}}}});
    const BetTotals totals = totalsOf(entriesOf(bets.get()));
    // The stakes are 1000, 2000000001 and 2000000000. Their sum of 4000001001 is above 2147483647,
    // the most a signed 32-bit number holds, and so is the gain.
    EXPECT_EQ(totals.staked, 4000001001);
    EXPECT_EQ(totals.gained, 2500001500);
}

TEST(ContestSignup, TellsHowThePlayerStands) {
    const struct {
        int step, playerStep, group;
        const char* shown;
    } cases[] = {{12, 9, 29, "报名参加"},
                 {12, 9, 30, "(您已报名澜星赛跨服赛)"},
                 {13, 9, 29, "(报名已截止，您未报名澜星赛跨服赛)"},
                 {15, 9, 29, "(当前地榜淘汰赛进行到第3轮，剩余80人)"},
                 {16, 19, 30, "(您已晋级)"},
                 {16, 16, 30, "(您已被淘汰)"},
                 {16, 9, 29, "(地榜淘汰赛已结束)"}};
    for (const auto& [step, playerStep, group, shown] : cases) {
        TestTown town;
        town.open(panel::serverWarSignup);
        town.reply("server_war.get_race_step", {{"race_step", {{"step", step}}},
                                                {"race_type", {{"type", 2}}},
                                                {"player_step", {{"step", playerStep}}},
                                                {"group", {{"group", group}}},
                                                {"war_round", 3},
                                                {"player_number", 80}});
        EXPECT_TRUE(town.shows(shown)) << shown;
    }
}

TEST(ContestSignup, OffersNothingMoreOnceThePlayerHasSignedUpThoughTheAnswerWasLost) {
    TestTown town;
    town.open(panel::serverWarSignup);
    // No answer to a signup is given here. The next news of the contest, with group 30, is enough
    // to take the offer away.
    for (const int group : {29, 30}) {
        town.reply("server_war.get_race_step",
                   {{"race_step", {{"step", 12}}}, {"player_step", {{"step", 9}}}, {"group", {{"group", group}}}});
        EXPECT_EQ(town.shows("报名参加"), group == 29);
    }
}

TEST(ContestStandings, CountsEarlyPairingsByGroupAndLeavesOutThoseNotFought) {
    TestTown town;
    town.open(panel::serverWarMyStandings);
    GivenList list;
    // Step 21 has result 0, was not fought and is left out. The two pairings of step 14 are
    // numbered 1 and 2, and the one of step 15 begins at 1 again because it belongs to the other
    // group. Step 19 is named by its round instead.
    for (const auto& [step, result] : {std::pair(19, 1), {14, 2}, {15, 1}, {21, 0}, {14, 1}})
        list.add({{"race_step", {{"step", step}}},
                  {"group", {{"group", 30}}},
                  {"war_list", {{{"result", result}, {"war_report_id", result}}}}});
    town.reply("server_war.get_race_standings", {{"race_list", list}});
    Texts titles = town.texts();
    std::erase_if(titles, [](const std::string& text) { return text.find("榜") == text.npos; });
    // Sorted because the test is about which titles appear and not about their order.
    std::ranges::sort(titles);
    EXPECT_EQ(titles, (Texts{"地榜第1场", "天榜16强赛", "天榜第1场", "天榜第2场"}));
}

TEST(ContestStandings, HearOfTheContestBeforeTheirListAndAskForBothAgain) {
    TestTown town;
    town.open<ZV_UIServerWarCup>();
    town.sent();
    town.tap("杯赛表_我的战绩");
    // The standings ask for the step first, since they need the contest to read their list.
    EXPECT_EQ(town.sent(), (Texts{"server_war.get_race_step", "server_war.get_race_standings"}));
    askServerAgain();
    const Texts again = town.sent();
    // The cup below asks again as well, so the two requests are looked for among others and not
    // compared with the whole list.
    for (const char* request : {"server_war.get_race_step", "server_war.get_race_standings"})
        EXPECT_TRUE(std::ranges::count(again, request)) << request;
}

TEST(ContestStandings, PlaysNothingOfADownloadThatIsNoReport) {
    FileServer web;
    // The settings are shared, so the old ones are kept and put back at the end. The changed port
    // leads the downloads to the test's own file server.
    const Settings before = settings();
    Settings local = before;
    local.reportPort = web.port();
    TestTown town({{"game_host", "127.0.0.1"}, {"game_server_id", "s1"}});
    changeSettings(local);
    Node* window = town.open(panel::serverWarMyStandings);
    town.reply("server_war.get_standings", {{"war_list", {{{"result", 1}, {"war_report_id", 7}}}}});

    const std::string cut = "\x24\x06\x01", cutStream = "\x78\x9c\x01", another = "\x24\x05\x21";
    // None of these bodies may open a battle. An empty one brings the hint that no report was
    // found; the others leave the hint empty.
    for (const std::string& body : {cut, cutStream, another, std::string("<html>"), std::string()}) {
        web.put("s1/route.php", {200, body});
        town.tap("导航_大乱斗图标_胜");
        town.wait(1);
        EXPECT_EQ(town.current(), window);
        EXPECT_EQ(town.hint(), body.empty() ? "未获取到战报" : "");
    }
    // Proves that each of the five taps did download, for a tap that did nothing would pass the
    // checks above as well.
    EXPECT_EQ(web.requests().size(), 5u);
    changeSettings(before);
}

TEST(ContestStandings, SaysThatAReportWithoutSidesIsNone) {
    TestTown town;
    Node* window = town.open(panel::serverWarMyStandings);
    // The report comes without any content, so there are no sides to show and the window must stay
    // on top.
    town.reply("server_war.get_player_war_report");
    EXPECT_EQ(town.current(), window);
    EXPECT_EQ(town.hint(), "未获取到战报");
}
