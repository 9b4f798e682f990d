/*
 * Leads the arena and the sign-up panel through the steps of the tournament by server replies, and
 * checks what they offer, list, say and ask for. In the Arena fixture tellFactions() gives the
 * names, and tell() then sends the step, the games and the factions now fighting, in that order. A
 * commentary comes before the arena's own display; tests that aren't about it call plot_end() to
 * get past it. The sign-up tests open their panel in a town of their own.
 */
#include "UI/panels/AsksServer.h"
#include "features/world_faction_war/Commentary.h"
#include "features/world_faction_war/ZV_UIWorldFactionWar.h"
#include "tests/world_faction_war/TournamentTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
Given entrant(int id) {
    return GivenFields{{"apply_id", id}, {"faction_name", "帮" + std::to_string(id)}, {"number", id}};
}

// Four factions, each with its place in the draw as its id.
class Arena : public testing::Test {
protected:
    // The third pair repeats faction 1 and has an opponent with id 0. Neither may turn up as a
    // further cell, which the lists of cells below rely on.
    void tellFactions(int champion = 0) {
        town.reply("world_faction_war.get_race_list",
                   {{"top_faction_apply_id", champion},
                    {"faction_list",
                     {{{"faction_info1", entrant(1)}, {"faction_info2", entrant(2)}},
                      {{"faction_info1", entrant(3)}, {"faction_info2", entrant(4)}},
                      {{"faction_info1", entrant(1)}, {"faction_info2", entrant(0)}}}},
                    {"can_bet_coin_list", {{{"coin", 500}}, {{"coin", 100}}}}});
    }
    // The step goes first because the arena doesn't act on the fighting factions before it knows
    // its step. The team tells apart pairings of the same step, such as the two semi-finals.
    void tell(int step, int team, const std::vector<CupGame>& games, const std::vector<int>& fighting) {
        town.reply("world_faction_war.get_race_step", {{"race_step", atStep(step)}, {"team", team}});
        GivenList played, sides;
        for (const CupGame& game : games)
            played.add({{"race_step", atStep(game.step)},
                        {"round", game.round},
                        {"apply_id1", game.applyId1},
                        {"apply_id2", game.applyId2},
                        {"result", game.result}});
        for (const int id : fighting) sides.add({{"apply_id", id}});
        town.reply("world_faction_war.get_all_race_list", {{"current_war_result", played}});
        town.reply("world_faction_war.now_figth_faction", {{"apply_id_list", sides}});
    }
    // Keeps the order of the things asked for, not of the screen, so expected lists follow the
    // question.
    Texts seenOf(const Texts& things) {
        Texts seen;
        std::ranges::copy_if(things, std::back_inserter(seen),
                             [&](const auto& thing) { return town.shows(thing, arena); });
        return seen;
    }
    // The names in the list of factions, in the order shown. Texts with 总身价 also begin with a
    // faction's name, but are no cells.
    Texts cells() {
        Texts names = town.texts(arena);
        std::erase_if(
            names, [](const std::string& text) { return !text.starts_with("帮") || text.find("总身价") != text.npos; });
        return names;
    }

    TournamentTown town;
    // Must stand after town, which opens it: members are initialised in the order of their
    // declaration.
    ZV_UIWorldFactionWar* arena = town.open<ZV_UIWorldFactionWar>();
};
}  // namespace

// The same number means different things in the two numberings: 18 is the semi-final across
// servers and nothing within one, while 24 is nothing across servers and 4强赛 within one. Numbers
// outside have no name and end nothing. A named step need not be an end: 18 isn't, 21 is.
TEST(TournamentSteps, HaveTheirNamesAndEndsInBothNumberings) {
    const struct {
        int step;
        bool crossServer;
        const char* name;
        bool closes;
    } cases[] = {{5, true, "", false},       {6, true, "准备", false},    {8, true, "报名", false},
                 {11, true, "淘汰赛", true}, {18, true, "半决赛", false}, {21, true, "季军赛", true},
                 {23, true, "决赛", true},   {24, true, "", false},       {-1, true, "", false},
                 {13, false, "报名", false}, {16, false, "淘汰赛", true}, {18, false, "", false},
                 {24, false, "4强赛", true}, {28, false, "决赛", true},   {29, false, "", false}};
    for (const auto& [step, crossServer, name, closes] : cases) {
        EXPECT_EQ(ZV_UIWorldFactionWar::name_by_race_step(step, crossServer), name) << step;
        EXPECT_EQ(ZV_UIWorldFactionWar::war_done_by_race_step(step, crossServer), closes) << step;
    }
}

// A pairing without a game of its own can be bet on, or shows whom the player supports. Once it
// has one, it can be watched. At steps 19 and 21 just the two sides are left. A single faction, as
// at step 22, is no pairing and shows nothing.
TEST_F(Arena, OffersBetOrGameByHowFarThePairingIs) {
    const struct {
        int step, team;
        std::vector<CupGame> games;
        std::vector<int> fighting;
        Texts seen;
    } cases[] = {
        {18, 1, {{18, 1, 3, 4, 1}}, {1, 2}, {"下注", "大vs"}},  // the other semi-final's game
        {18, 2, {}, {3, 4}, {"大vs", "您已支持帮4"}},
        {18, 2, {{18, 1, 3, 4, 0}}, {3, 4}, {"观看比赛"}},
        {19, 2, {{18, 1, 3, 4, 1}}, {3, 4}, {"大vs"}},
        {20, 1, {{20, 1, 3, 2, 1}}, {3, 2}, {"观看比赛"}},
        {20, 1, {}, {3, 4}, {"大vs", "您已支持帮4"}},
        {21, 1, {{20, 1, 3, 2, 1}}, {3, 2}, {"大vs"}},
        {22, 1, {}, {1}, {}},
    };
    tellFactions();
    arena->plot_end();
    // The bet at step 19, team 2 also counts while step 18 is on: the second case shows it. The
    // first case is team 1 and still offers a bet.
    town.reply("world_faction_war.get_player_bet",
               {{"result",
                 {{{"race_step", atStep(19)}, {"team", 2}, {"faction_name", "帮4"}},
                  {{"race_step", atStep(20)}, {"team", 1}, {"faction_name", "帮4"}}}}});
    // All cases share one arena, so each also checks that nothing of the case before is left.
    for (const auto& [step, team, games, fighting, seen] : cases) {
        tell(step, team, games, fighting);
        EXPECT_EQ(seenOf({"下注", "大vs", "观看比赛", "您已支持帮4"}), seen) << step << "_" << team;
    }
}

TEST_F(Arena, ListsThePairingOrThePodiumFirstAndEachFactionOnce) {
    tellFactions();
    arena->plot_end();
    // Faction 99 is unknown and gets no cell. 帮4 fights and moves to the front with its mark; the
    // others keep the order of the draw.
    tell(18, 2, {}, {4, 99});
    EXPECT_EQ(cells(), (Texts{"帮4(战)", "帮1", "帮2", "帮3"}));
    tell(18, 2, {}, {});
    EXPECT_EQ(town.hint(), "没有正在比赛的队伍");

    tellFactions(3);
    // 帮3 loses the first round of the final and wins the next two, the second of them as first
    // faction. 帮4 beat 帮2 at step 20. That makes 3, 1, 4, 2. With a champion known, the pairing
    // isn't shown, although 1 and 3 are still named as fighting.
    tell(23, 1, {{20, 1, 2, 4, 2}, {22, 1, 1, 3, 1}, {22, 2, 3, 1, 1}, {22, 3, 1, 3, 2}}, {1, 3});
    EXPECT_EQ(cells(), (Texts{"帮3", "帮1", "帮4", "帮2"}));
    EXPECT_EQ(seenOf({"冠军:帮3", "大vs", "总身价"}), Texts{"冠军:帮3"});
}

TEST_F(Arena, WaitsForItsStepAndAsksForTheCommentaryOnce) {
    tellFactions();
    town.sent();
    // Both replies come before any step is known, so they must cause no request.
    town.reply("world_faction_war.now_figth_faction");
    town.reply("world_faction_war.get_plot");
    EXPECT_EQ(town.sent(), Texts{});
    tell(12, 1, {}, {1, 2});
    EXPECT_EQ(town.sent().size(), 1u);

    // This step has no script.
    town.reply("world_faction_war.get_plot");
    // The same answer twice may lead to one request, not two.
    town.reply("world_faction_war.get_plot");
    EXPECT_EQ(town.sent().size(), 1u);
    EXPECT_FALSE(town.shows("赛会规则"));
    // Without a script no window opens, and the arena's buttons come by themselves after a short
    // while.
    town.wait(1.3f);
    EXPECT_EQ(town.current(), arena);
    EXPECT_TRUE(town.shows("赛会规则"));
}

TEST_F(Arena, ACellMadeBeneathAWindowTakesNoTouchesThroughIt) {
    tellFactions();
    arena->plot_end();
    town.tap("擂台_赛会规则");
    // Makes the cells anew while the rules lie on top. A cell that took touches ahead of the
    // window would react to the tap that follows.
    tell(18, 1, {}, {1, 2});
    town.tap(arena, "帮3");
    EXPECT_EQ(town.current(), findPanel(panel::worldFactionWarRule));
    town.close();
    town.tap(arena, "帮3");
    EXPECT_EQ(town.sent().back(), "world_faction_war.fight_member_list faction_apply_id=3");

    // An empty member list gives a hint and no window.
    town.reply("world_faction_war.fight_member_list");
    EXPECT_EQ(town.hint(), "没有获取到成员列表");
    GivenList members;
    for (const int strength : {500, 900})
        members.add({{"join_member_info", GivenFields{{"nickname", "侠"}, {"level", 7}, {"strength", strength}}}});
    town.reply("world_faction_war.fight_member_list", {{"join_member_list", members}});
    // The members came as 500 and 900; the stronger one is ranked first.
    EXPECT_EQ(town.texts(town.current()), (Texts{"帮3", "1", "侠", "7级", "战力 900", "2", "侠", "7级", "战力 500"}));
}

TEST_F(Arena, AsksForTheCommentaryAgainWhenTheAnswerWasLostWithTheConnection) {
    // Tells the same step and pairing again after askServerAgain(). The requests of that call
    // itself are dropped, so what is returned was caused by the step alone.
    const auto returnOfTheConnection = [&] {
        askServerAgain();
        town.sent();
        tell(12, 1, {}, {1, 2});
        return town.sent();
    };
    tell(12, 1, {}, {1, 2});
    // The first question was never answered, so it has to be put again. After an answer, a second
    // return asks nothing.
    EXPECT_EQ(returnOfTheConnection(), Texts{"world_faction_war.get_plot group=[25] race_step=[12] team=1"});
    town.reply("world_faction_war.get_plot", {{"start_plot", 1}});
    EXPECT_TRUE(town.shows("赛会规则"));
    EXPECT_EQ(returnOfTheConnection(), Texts{});
}

// 帮1 beats 帮2 at step 18 and 帮3 in the final, which the words for steps 18 and 23 have to reflect.
TEST_F(Arena, OnceAPairingIsOverItsClosingCommentaryIsSpoken) {
    const std::pair<int, const char*> cases[] = {
        {18, "没想到被我达达看重的帮2居然失败了"}, {20, "可惜了"}, {21, "可惜了"}, {23, "我们恭喜帮1获得"}};
    tellFactions();
    for (const auto& [step, words] : cases) {
        tell(step, 1, {{18, 1, 1, 2, 1}, {22, 1, 1, 3, 1}}, {1, 2});
        // The same step again, now with team_state 2, is what marks the pairing as over. The
        // script asked for after it is the closing one.
        town.reply("world_faction_war.get_race_step", {{"race_step", atStep(step)}, {"team", 1}, {"team_state", 2}});
        town.reply("world_faction_war.get_plot", {{"start_plot", 1}});
        town.wait(4);
        EXPECT_TRUE(town.shows(words)) << step;
        // Takes the spoken words off the screen. Steps 20 and 21 expect the same ones, so words
        // left over from the first would pass for the second's.
        closePanel(panel::worldFactionWarPlot);
        town.wait(0.1f);
    }
}

TEST_F(Arena, TheCommentaryNamesWhomItKnows) {
    tellFactions();
    // Just one faction is named as fighting, and the semi-final's only game went to 帮2.
    tell(19, 1, {{18, 1, 1, 2, 2}}, {1});
    const auto opening = commentaryOn(arena, 18, 1);
    ASSERT_EQ(opening.size(), 9u);
    EXPECT_TRUE(opening[5].text.ends_with("是：帮1、帮2、帮3、帮4。"));
    // With the pairing incomplete both names stay blank and only the separator is left between
    // them.
    EXPECT_TRUE(opening[7].text.ends_with("两个代表队：、"));
    EXPECT_EQ(commentaryOn(arena, 19, 1)[0].text, "哎哎，可惜，没想到被我达达看重的帮1居然失败了。");
    // The commentary must also work without an arena, and is shorter then.
    EXPECT_EQ(commentaryOn(nullptr, 18, 2).size(), 5u);
}

// Group 29 stands for a player who hasn't applied, 25 for one who has. The button needs both step
// 12 and group 29; at step 13 the same player is told that it is too late. Each case has a fresh
// town, so no earlier group can show through.
TEST(TournamentSignup, TellsHowHeStandsAtEachStep) {
    const struct {
        int step, group;
        const char* seen;
    } cases[] = {{12, 29, "人物界面大按钮"},
                 {12, 25, "(您已报名雄霸天下选拔赛)"},
                 {13, 29, "(报名已截止，您未报名雄霸天下选拔赛)"},
                 {11, 29, "3、决出的32强玩家"}};
    for (const auto& [step, group, seen] : cases) {
        TournamentTown town;
        town.open(panel::worldFactionWarSignup);
        town.reply("server_faction_war.get_race_step", {{"race_step", atStep(step)},
                                                        {"player_step", atStep(9)},
                                                        {"group", GivenFields{{"group", group}}},
                                                        {"time_list", {{{"race_step", atStep(12)}, {"time", 1}}}}});
        EXPECT_TRUE(town.shows(seen)) << seen;
        EXPECT_EQ(town.shows("人物界面大按钮"), step == 12 && group == 29) << seen;
        EXPECT_FALSE(town.shows("黄金礼包")) << seen;
    }
}

TEST(TournamentSignup, ASecondTapDoesNotApplyAgain) {
    TournamentTown town;
    town.open(panel::worldFactionWarSignup);
    const auto tellGroup = [&](int group) {
        town.reply("server_faction_war.get_race_step",
                   {{"race_step", atStep(12)}, {"player_step", atStep(9)}, {"group", GivenFields{{"group", group}}}});
    };
    tellGroup(29);
    town.sent();
    // No answer comes between the taps, so the panel itself has to remember that it has asked.
    for (int taps = 0; taps < 2; ++taps) town.tap("报名参加");
    EXPECT_EQ(town.sent(), TestTown::Texts{"server_faction_war.apply"});
    // The apply request is never answered here. The group in the next step reply is enough to take
    // the button away.
    tellGroup(25);
    EXPECT_FALSE(town.shows("人物界面大按钮")) << "also when the answer was lost with the connection";
}
