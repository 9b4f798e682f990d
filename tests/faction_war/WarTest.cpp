#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/AsksServer.h"
#include "features/faction_war/FactionWarPanels.h"
#include "features/faction_war/war/ZV_UIFactionWarStage.h"
#include "protocol/Module_Faction_war.h"
#include "tests/support/TestTown.h"
#include "tests/support/Until.h"

#include <gtest/gtest.h>

using namespace Zelvan;
using Texts = TestTown::Texts;

namespace {
// Names follow from the ids, so a test can look for 帮3 and mean faction 3.
void addMatch(GivenList& list, int a, int b, int group, int round, int winner) {
    list.add({{"faction_a_id", a},
              {"faction_a_name", "帮" + std::to_string(a)},
              {"faction_b_id", b},
              {"faction_b_name", "帮" + std::to_string(b)},
              {"group", group},
              {"round", round},
              {"winner", winner}});
}

// Its downloads give reports without a bout, or what `fetched` says.
struct OfflineStage : ZV_UIFactionWarStage {
    Fetched download(int id) override {
        // Noted before anything else, so that empty and failed downloads are counted too and the
        // list keeps the order of playing.
        asked.push_back(id);
        if (fetched == Fetched::Handed) asyncProcessData(record({}), reply::faction_war::get_faction_war_single_result);
        return fetched;
    }
    Fetched fetched = Fetched::Handed;
    std::vector<int> asked;
};

class WarStage : public testing::Test {
protected:
    WarStage() {
        registerPanel<OfflineStage>(panel::factionWarStage);
        town.open(panel::factionWarView);
        open(5, 6);
    }
    ~WarStage() override { registerPanel<ZV_UIFactionWarStage>(panel::factionWarStage); }

    // The left side is 甲 alone, number 1. The right side has seven fighters, 11 to 17, told from
    // the highest number down, with the number as attack power.
    void open(int leftFaction, int rightFaction) {
        GivenList left, right;
        left.add({{"player_id", 1}, {"nickname", "甲"}});
        for (int id = 17; id >= 11; --id)
            right.add({{"player_id", id}, {"nickname", "敌" + std::to_string(id)}, {"attack_power", id}});
        town.reply("faction_war.get_faction_war_info", {{"result", 4},
                                                        {"round", 2},
                                                        {"faction_list",
                                                         {{{"faction_id", leftFaction}, {"member_list", left}},
                                                          {{"faction_id", rightFaction}, {"member_list", right}}}}});
        stage = openPanel<OfflineStage>(panel::factionWarStage);
    }

    // Each report has the id of the one who attacks 甲 and loses.
    void list(std::initializer_list<int> ids) {
        GivenList reports;
        for (const int id : ids)
            reports.add(
                {{"war_report_id", id}, {"attack_player_id", id}, {"deffend_player_id", 1}, {"win_player_id", 1}});
        town.reply("faction_war.get_war_result_list", {{"war_report_id_list", reports}});
    }
    // Playing takes an unknown time, so this waits for the result window and gives false if it
    // does not come.
    static bool endsInResult() {
        return until([] { return findPanel(panel::factionWarResult) != nullptr; });
    }

    TestTown town;
    OfflineStage* stage;
};
}  // namespace

TEST(WarBracket, AnEarlyFinalIsDrawnAsTheFinalAndAskedForAsTheServerKnowsIt) {
    TestTown town;
    town.open(panel::factionWarView);
    GivenList matches;
    addMatch(matches, 1, 2, 1, 1, 1);
    addMatch(matches, 3, 4, 2, 1, 3);
    // The final comes in round 2 already, with 3 named before 1, though 1 won the first group and
    // is drawn on the left. The request must keep the round and the order of the server, not those
    // of the drawing.
    addMatch(matches, 3, 1, 0, 2, 3);
    town.reply("faction_war.cup_list", {{"round", 2}, {"status", 4}, {"opponent_list", matches}});
    for (const char* shown : {"本周冠军", "帮派战查看_虎", "黄_左_2_0", "黄_右_3_0"})
        EXPECT_TRUE(town.shows(shown)) << shown;
    for (const char* hidden : {"帮派战查看_龙", "左_3_0", "左_0_1", "已结束"})
        EXPECT_FALSE(town.shows(hidden)) << hidden;
    town.sent();
    town.tap("帮派战查看_虎");
    EXPECT_EQ(town.sent(), Texts{"faction_war.get_faction_war_info round=2 faction_id_a=3 faction_id_b=1"});
}

TEST(WarBracket, StandsRoundsAndGroupsOutOfRange) {
    TestTown town;
    town.open(panel::factionWarView);
    GivenList matches;
    // Each value is used once as a group and once as a round, with the other one valid. The match
    // with the wild round has faction 3 in it, which must not be drawn. That the window still
    // closes with its usual request shows that it has stood all this.
    for (const int wild : {-128, 0, 9, 127}) {
        addMatch(matches, 1, 2, wild, 1, 1);
        addMatch(matches, 3, 4, 1, wild, 3);
    }
    town.reply("faction_war.cup_list", {{"round", -3}, {"status", 9}, {"timestamp", -1}, {"opponent_list", matches}});
    EXPECT_FALSE(town.shows("帮3"));
    town.close();
    EXPECT_EQ(town.sent().back(), "faction_war.close_cup_list");
}

TEST_F(WarStage, PlaysTheLowestReportFirstCountsKnownFightersAndKeepsFiveLines) {
    // Seven reports come out of order and are played from 11 up to 99. Nobody here has number 99,
    // so that one adds neither a win nor a line. Six wins leave 17 as the one enemy, and of the
    // six lines the oldest, about 11, has gone.
    list({16, 11, 99, 13, 12, 15, 14});
    ASSERT_TRUE(endsInResult());
    EXPECT_EQ(stage->asked, (std::vector{11, 12, 13, 14, 15, 16, 99}));
    for (const char* shown : {"剩余人数 1\n获胜场次 6", "甲[战]", "敌17[战]", "[战报]甲战胜了敌12"})
        EXPECT_TRUE(town.shows(shown, stage)) << shown;
    EXPECT_FALSE(town.shows("敌11", stage));
    EXPECT_EQ(town.sent().back(), "faction_war.get_versus_rank_list round=2 faction_id_a=5 faction_id_b=6");
}

TEST_F(WarStage, AsksAgainForAListThatWasLostWithTheConnection) {
    town.sent();
    // The list asked for on opening has not been answered yet, so it is the one request to repeat.
    askServerAgain();
    EXPECT_EQ(town.sent(), Texts{"faction_war.get_war_result_list round=2 faction_id_a=5 faction_id_b=6"});
    list({11});
    EXPECT_TRUE(endsInResult());
}

TEST_F(WarStage, NeitherPlaysNorCountsWhatWasAskedAboutTheMatchBefore) {
    const auto tellRanks = [&](const char* winner) {
        town.reply("faction_war.get_versus_rank_list", {{"winner", 7}, {"winner_name", winner}});
        return town.shows(winner);
    };
    town.tap("退出战场");
    town.tap(town.current(), "确定");
    open(7, 8);
    // The lists carry no faction ids, so the order of asking decides. The first answers the
    // question about 5 and 6, which the stage for 7 and 8 must not play; the second is its own.
    for (const bool isItsOwn : {false, true}) {
        list({11});
        EXPECT_EQ(!stage->asked.empty(), isItsOwn);
    }
    ASSERT_TRUE(endsInResult());
    EXPECT_TRUE(tellRanks("胜者"));
    EXPECT_FALSE(tellRanks("前者")) << "the answer about the match before is late";
}

TEST_F(WarStage, MissingReportsArePassedOver) {
    // An empty report does not stop the stage: it goes on to 12 and still reaches the result, with
    // a hint about what was not found.
    stage->fetched = Fetched::Empty;
    list({11, 12});
    ASSERT_TRUE(endsInResult());
    EXPECT_EQ(stage->asked.size(), 2u);
    EXPECT_EQ(town.hint(), "未获取到战报");
}

TEST_F(WarStage, AFailedDownloadLeavesTheExit) {
    stage->fetched = Fetched::Failed;
    list({11, 12});
    town.tap("退出战场");
    // Unlike an empty report, a failed one stops the playing, so 12 is never asked for. The
    // outcome of 11 is known from the list and is shown all the same.
    EXPECT_EQ(stage->asked, std::vector{11});
    EXPECT_TRUE(town.shows("甲战胜了敌11", stage));
    // Winner 0 means that there is no result to show. The player is told so, and confirming takes
    // him past the stage to the bracket.
    town.reply("faction_war.get_versus_rank_list", {{"winner", 0}});
    EXPECT_EQ(town.question(), "未获取到战报结果");
    town.tap(town.current(), "确定");
    EXPECT_EQ(town.current(), findPanel(panel::factionWarView));
    EXPECT_EQ(findPanel(panel::factionWarStage), nullptr);
}

TEST_F(WarStage, NothingStartsBeneathTheResult) {
    town.tap("退出战场");
    // The player has asked to leave before the list comes. Neither the list nor a single report
    // may start a fight under what now lies on top.
    list({11});
    town.reply("faction_war.get_faction_war_single_result");
    EXPECT_TRUE(stage->asked.empty());
    EXPECT_FALSE(town.shows("战胜了", stage));
}

TEST(WarGifts, ASecondChoiceReplacesTheFirstAndSuccessClosesThePickerToo) {
    TestTown town;
    auto* gifts = town.open(panel::factionWarGift);
    // There is one gift to give, so choosing 乙 takes the place of 甲, and the request names player
    // 8 alone.
    town.reply("faction_war.get_faction_war_gift_detail",
               {{"gift_number", 1},
                {"award_player_list",
                 {{{"player_id", 7}, {"player_name", "甲"}},
                  {{"player_id", 8}, {"player_name", "乙"}, {"role_sign", "a b"}}}}});
    town.tap(gifts, 40);
    town.tap(town.current(), "甲");
    town.tap(town.current(), "乙");
    EXPECT_FALSE(town.shows("头像_"));
    gifts->ZVOnTouch(nullptr, 41);  // it lies under the picker
    EXPECT_EQ(town.sent().back(), "faction_war.give_faction_war_gift player_ids=[8]");
    town.reply("faction_war.give_faction_war_gift", {{"result", 0}});
    EXPECT_EQ(town.current(), nullptr);
}

TEST(WarGifts, HandedOutTheyAreOfferedNoLongerHoweverSoonTheWindowWasClosed) {
    TestTown town;
    // The window is not open for either answer. A refusal asks for nothing, while success has to
    // fetch the gifts again so that the offer goes away.
    town.reply("faction_war.give_faction_war_gift", {{"result", 8}});
    EXPECT_EQ(town.sent(), Texts());
    town.reply("faction_war.give_faction_war_gift", {{"result", 0}});
    EXPECT_EQ(town.sent(), Texts{"faction_war.get_faction_war_gift_detail"});
}
