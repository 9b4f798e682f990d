/*
 * Tells the arena its factions, step and games as the server would, then reads the standings and
 * betting windows by their texts and by the requests they send. The fixture opens the arena first
 * and keeps it beneath the windows. What the windows show has to be told before they open, except
 * where a reply is addressed to the window itself. The last test has no fixture: there a player's
 * own standings fetch a report from a local FileServer, under settings that it must put back.
 */
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/Settings.h"
#include "features/world_faction_war/TournamentState.h"
#include "features/world_faction_war/standings/ZV_UIWorldFactionWarBetGuess.h"
#include "tests/support/FileServer.h"
#include "tests/world_faction_war/TournamentTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
// The arena with the factions 帮1 to 帮4, whose ids are their places in the draw.
class Standings : public testing::Test {
protected:
    Standings() { town.open(panel::worldFactionWar); }

    // Each entry holds one faction, in faction_info1. Champion 0 means that the cup is still open.
    void tellFactions(int champion = 0) {
        GivenList factions;
        for (const int id : {1, 2, 3, 4})
            factions.add(
                {{"faction_info1",
                  GivenFields{{"apply_id", id}, {"faction_name", "帮" + std::to_string(id)}, {"number", id}}}});
        town.reply("world_faction_war.get_race_list", {{"top_faction_apply_id", champion}, {"faction_list", factions}});
    }
    void tellStep(int step, int team = 1) {
        town.reply("world_faction_war.get_race_step", {{"race_step", atStep(step)}, {"team", team}});
    }
    // Takes a CupGame apart by position, so the order of its fields matters here. Result 1 is a
    // win of the first faction, 2 of the second, and 0 of neither.
    void tellGames(const std::vector<CupGame>& games) {
        GivenList list;
        for (const auto& [step, round, first, second, result] : games)
            list.add({{"race_step", atStep(step)},
                      {"round", round},
                      {"apply_id1", first},
                      {"apply_id2", second},
                      {"result", result}});
        town.reply("world_faction_war.get_all_race_list", {{"current_war_result", list}});
    }
    // Opens the window anew for each reading, so that it shows what was told last.
    Texts worldStandings() {
        const Texts texts = town.texts(town.open(panel::worldFactionWarWorldStandings));
        town.close();
        return texts;
    }
    // A null right side stands for an opponent not yet known. The window is set for step 18, team
    // 1.
    void openBets(const TournamentFaction* right, const std::vector<int>& stakes) {
        const TournamentFaction left{1, "帮1"};
        auto* window = pushPanel<ZV_UIWorldFactionWarBetGuess>(panel::worldFactionWarBetGuess);
        window->set_cup_faction_info(&left, right, 18, 1);
        window->set_can_bet_list(stakes);
        town.wait(0.1f);
    }

    TournamentTown town;
};
}  // namespace

TEST_F(Standings, ScoreAPairingForTheSidesOfItsLastGame) {
    tellFactions();
    tellStep(18);
    EXPECT_EQ(worldStandings(), Texts{"等待开始半决赛"});

    // The games come unsorted. Round 4 is the last of its pairing and has 帮2 first, so the row
    // reads 帮2 VS 帮1. 帮1 won rounds 1 and 2 and 帮2 round 3, hence 1:2. Round 4 is undecided and
    // gets neither a point nor a link. Faction 9 is unknown and leaves its name blank.
    tellGames(
        {{18, 1, 3, 4, 0}, {18, 4, 2, 1, 0}, {18, 3, 1, 2, 2}, {18, 1, 1, 2, 1}, {18, 2, 1, 2, 1}, {16, 1, 9, 4, 2}});
    EXPECT_EQ(worldStandings(), (Texts{"4强赛", " VS 帮4", "0:1", "第一局", "半决赛一", "帮2 VS 帮1", "1:2", "第一局",
                                       "第二局", "第三局", "半决赛二", "帮3 VS 帮4", "0:0", "当前正在进行半决赛"}));

    tellFactions(2);
    town.open(panel::worldFactionWarWorldStandings);
    EXPECT_TRUE(town.shows("所有赛事已结束"));
    town.tap("第三局");
    // The request names the sides as round 3 had them, 1 and 2, though the row shows them the
    // other way round.
    EXPECT_EQ(town.sent().back(),
              "world_faction_war.world_faction_war_report apply_id1=1 apply_id2=2 race_step=[18] round=3");
}

TEST_F(Standings, LinksScrolledOutOfTheListTakeNoTouches) {
    tellGames({{12, 1, 1, 2, 1}, {14, 1, 1, 2, 0}, {16, 1, 1, 2, 0}, {18, 1, 1, 2, 0}, {22, 1, 1, 2, 0}});
    Node* window = town.open(panel::worldFactionWarWorldStandings);
    // Drops the requests made so far, so that only those of the touches count.
    town.sent();
    town.tapAt(window->toWorld({490, 119}));  // the fifth row, below the list
    EXPECT_EQ(town.sent(), Texts{});
    town.swipe(window, {0, 80});
    // Lets the list come to rest before the next touch.
    town.wait(2);
    town.tapAt(window->toWorld({490, 161}));
    EXPECT_EQ(town.sent().size(), 1u);
}

TEST_F(Standings, MyBetsAreOrderedByStepAndTeamAndSummedBeyond32Bits) {
    // Fits into 32 bits once, but not twice.
    constexpr int much = 2'000'000'000;
    auto* window = town.open(panel::worldFactionWarMyBet);
    town.reply("world_faction_war.get_player_bet",
               {{"result",
                 {{{"race_step", atStep(23)}, {"faction_name", "丙"}, {"bet_coin", much}, {"win_coin", much}},
                  {{"race_step", atStep(19)}, {"team", 2}, {"faction_name", "乙"}, {"bet_coin", much}, {"result", 2}},
                  {{"race_step", atStep(19)},
                   {"team", 1},
                   {"faction_name", "甲"},
                   {"bet_coin", 900},
                   {"result", 1},
                   {"win_coin", 1000}}}}});
    // 甲 gains 1000 - 900 = 100. 乙 has result 2 and gets half the stake back, though no win_coin
    // was sent. The stakes add up to 4,000,000,900 and the returns to 1000 + 1,000,000,000 +
    // 2,000,000,000, both shown in units of 亿.
    EXPECT_EQ(town.texts(window), (Texts{"半决赛一", "下注【甲】900铜钱，获利100铜钱", "半决赛二",
                                         "下注【乙】20亿铜钱，返还10亿铜钱", "决赛", "下注【丙】20亿铜钱，等待结果...",
                                         "您已下注 3 场比赛，下注总额：40亿铜钱，获得：30亿铜钱"}));
    // An empty reply replaces the list; nothing of the earlier bets may remain.
    town.reply("world_faction_war.get_player_bet");
    EXPECT_EQ(town.texts(window), Texts{"您还没有下注"});
}

// Without an opponent or a stake the button asks nothing. With both, and nothing chosen by hand,
// the question is about the left faction and 300, the last and smallest stake.
TEST_F(Standings, ABetNeedsBothFactionsAndAStake) {
    const TournamentFaction known{2, "帮2"};
    const struct {
        const TournamentFaction* right;
        std::vector<int> stakes;
        const char* question;
    } cases[] = {{nullptr, {100}, ""}, {&known, {}, ""}, {&known, {900, 700, 500, 300}, "下注【帮1】300铜钱？"}};
    for (const auto& [right, stakes, question] : cases) {
        openBets(right, stakes);
        town.tap(town.current(), "人物界面大按钮");
        EXPECT_EQ(town.question(), question);
        town.close();
    }
}

TEST_F(Standings, ABetGoesToThePairingThatWasAskedAbout) {
    const TournamentFaction right{2, "帮2"};
    tellStep(18, 1);
    openBets(&right, {100});
    auto* window = town.current();
    town.tap(window, "虎队图标");
    town.tap(window, "人物界面大按钮");
    // The arena moves on to team 2 while the question is open. The bet must still go to team 1,
    // which the player was asked about.
    tellStep(18, 2);
    town.tap("确定");
    EXPECT_EQ(town.sent().back(), "world_faction_war.bet race_step=[19] team=1 apply_id=2 coin=100");

    for (const auto& [result, hint] : {std::pair(31, "不能重复下注"), {32, "无效赛程"}, {27, "下注成功"}}) {
        // Checked before each reply, so this also proves that the refusals 31 and 32 left the
        // window open. After 27 it is gone.
        EXPECT_EQ(town.current(), window);
        town.reply("world_faction_war.bet", {{"result", result}});
        EXPECT_EQ(town.hint(), hint);
    }
    EXPECT_EQ(town.current()->getUIType(), panel::worldFactionWar);

    // Emptied so that front() is the first request that the late answer causes.
    town.sent();
    town.reply("world_faction_war.bet", {{"result", 27}});
    EXPECT_EQ(town.sent().front(), "world_faction_war.get_race_step") << "the arena hears of a late answer too";
}

TEST(OwnStandings, TakeNoOtherReplyFromADownload) {
    FileServer web;
    // Settings outlive the town, so they are kept here and restored at the end. The checks in
    // between are all EXPECT, so a failure doesn't skip that.
    const Settings before = settings();
    Settings local = before;
    local.reportPort = web.port();
    TournamentTown town;
    town.world()->set(box("127.0.0.1"), "game_host");
    // The slash must be escaped in the path, as s%2F1, or it would split the server's id in two.
    town.world()->set(box("s/1"), "game_server_id");
    changeSettings(local);
    town.open(panel::worldFactionWarMyStandings);
    town.reply("server_faction_war.get_standings", {{"player_status", 2}, {"war_list", {{{"war_report_id", 7}}}}});

    const std::string otherStandings = "\x47\x01" + std::string(12, '\0');
    // The first body is passed over without a word, the second brings a hint. They must come in
    // this order, because hint() gives the last hint shown and the first round expects none.
    // Either way the standings stay as they were.
    for (const std::string& body : {otherStandings, std::string("\x47")}) {
        web.put("s%2F1/route.php", {200, body});
        town.tap("导航_大乱斗图标_败");
        town.wait(1);
        EXPECT_TRUE(town.shows("您已被淘汰"));
        EXPECT_EQ(town.hint(), body == otherStandings ? "" : "未获取到战报，请稍后再试");
    }
    // Two taps, two requests: a refused answer isn't kept for the next tap.
    EXPECT_EQ(web.requests(), Texts(2, "/s%2F1/route.php"));
    changeSettings(before);
}
