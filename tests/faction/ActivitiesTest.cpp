/*
 * Plays three faction activities in a simulated town: the faction god who takes incense, the lucky
 * star dice and the sealing. The tests open a panel, give the server's answers by hand, tap on
 * what is shown by its text and compare the requests, hints and texts that follow. Asking the town
 * for what was sent also empties that list, so a bare call marks the point from which a test
 * counts.
 */
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/FunctionIds.h"
#include "core/WorldKeys.h"
#include "engine/files/UserDefaults.h"
#include "engine/objects/Array.h"
#include "features/faction/lucky_star/ZV_UIFactionRollCake.h"
#include "features/faction/lucky_star/ZV_UIFactionRollCakeResult.h"
#include "game/dice/ZV_UIRollCakeDiceArea.h"
#include "playground/Contents.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;

TEST(FactionGod, TakesOneIncenseUntilHisInfoComesAgain) {
    TestTown town;
    town.open(panel::factionGod);
    town.reply("faction.faction_god_info",
               {{"total_count", 2}, {"incense_log", {{{"nickname", "甲"}, {"offerings_id", 7}, {"value", 5}}}}});
    EXPECT_TRUE(town.shows("[甲]上了[白檀香]神像+5灵气"));
    EXPECT_FALSE(town.shows("小消费按钮"));
    town.sent();
    // The second tap comes while the first is unanswered and must not send another request.
    for (int twice = 0; twice < 2; ++twice) town.tap("人物界面小按钮");
    EXPECT_EQ(town.sent(), TestTown::Texts{"faction.incense offerings_id=1"});
    town.reply("faction.incense", {{"result", 35}});
    EXPECT_EQ(town.hint(), "阅历不足");
    EXPECT_EQ(town.sent().back(), "faction.faction_god_info");
}

TEST(FactionGod, BringsHisBlessingsThoughHeWasLeftBeforeTheAnswer) {
    const auto functions = engine::make<engine::Array>();
    functions->append(box(function::faction));
    // No panel is opened here. The faction function is on the player's list from the start, and
    // the answer alone has to bring the request for the blessings.
    TestTown town({{key::mod_player_function_list, functions.get()}});
    town.reply("faction.incense", {{"result", 30}});
    EXPECT_EQ(town.sent(), TestTown::Texts{"faction.get_blessing_count"});
}

TEST(LuckyStar, AThrowShowsAsManyFoursAsItsKindHas) {
    const std::pair<int, int> cases[] = {{0, 0}, {2, 1}, {3, 2}, {4, 0}, {5, 3}, {7, 4}, {9, 5}, {11, 6}, {255, 0}};
    // Each type is asked for twenty times, so the number of fours has to hold on repeated calls.
    // Types 0, 4 and 255 must give a result without any.
    for (const auto& [type, fours] : cases)
        for (int i = 0; i < 20; ++i)
            EXPECT_EQ(std::ranges::count(ZV_UIFactionRollCakeResult::result_by_type(type), luckyFace), fours) << type;
}

TEST(LuckyStar, LeavesNoControllerWhenAllClosesOverItsRules) {
    TestTown town;
    town.open(panel::factionRollCake);
    town.reply("faction.roll_cake", {{"result", 30}, {"type", 5}});
    town.tap("〈查看帮派奖励〉");
    // The rules lie over the dice panel at this point, so both go at once. The wait lets anything
    // that was put off come up before the check.
    closeAllPanels();
    town.wait(3);
    EXPECT_EQ(openController(), nullptr);
}

TEST(LuckyStar, TakesAnotherThrowHoweverTheLastOneHasEnded) {
    TestTown town;
    MemoryTables tables;
    tables.give("body_rollcake_ipad.plist", contentsOf("playground/resources/game/assets/body_rollcake_ipad.json"));
    auto* star = town.open<ZV_UIFactionRollCake>();
    // Empties the list of requests before the tap, so the result holds what this throw alone has
    // sent. The wait of 6 is part of every throw.
    const auto throwDice = [&] {
        town.sent();
        town.tap(star->getArea());
        town.wait(6);
        return town.sent();
    };
    const TestTown::Texts thrown{"faction.roll_cake"};
    EXPECT_EQ(throwDice(), thrown);
    EXPECT_EQ(throwDice(), TestTown::Texts{}) << "before the answer";
    town.reply("faction.roll_cake", {{"result", 1}});
    EXPECT_EQ(throwDice(), thrown) << "after a refusal";
    // No answer was given to the throw after the refusal. With the 6 waited inside that throw, 17
    // have passed when the next one is tried, and by then the panel must have stopped waiting.
    town.wait(11);
    EXPECT_EQ(throwDice(), thrown) << "after an answer that never came";
}

TEST(Sealing, ThePlaceOfOneWhoHasLeftIsFreeAgain) {
    TestTown town({{"main_player_id", 7}});
    town.open(panel::factionSealSatan);
    // The second entry has player number 0 and stands for an empty place. It must not be counted:
    // one member is there and five are still needed.
    town.reply("faction.seal_satan_member_list",
               {{"join_member_list", {{{"player_id", 7}, {"player_name", "甲"}}, {{"player_id", 0}}}}});
    for (const char* shown : {"散仙\n协助", "召唤", "封魔还需要5人"}) EXPECT_TRUE(town.shows(shown)) << shown;
    // The notice comes without a list of members, which empties the places.
    town.reply("faction.seal_satan_join_notify");
    for (const char* gone : {"甲", "散仙", "召唤"}) EXPECT_FALSE(town.shows(gone)) << gone;
    town.tap("头像载入替代");
    EXPECT_EQ(town.sent().back(), "faction.join_seal_satan");

    // With this setting on, a tap on a free place may hire a helper without a question. The player
    // then gets the place, and a repeated tap on the same spot must send nothing. The setting is
    // put back at the end so that it does not stay on for whatever runs next.
    UserDefaults::setBool(spendSetting("seal_satan_call_npc"), true);
    town.reply("faction.join_seal_satan");
    town.reply("faction.seal_satan_join_notify", {{"join_member_list", {{{"player_id", 7}, {"player_name", "甲"}}}}});
    town.tapAgain();
    EXPECT_EQ(town.sent(), TestTown::Texts{}) << "the same place would hire a helper now";
    UserDefaults::setBool(spendSetting("seal_satan_call_npc"), false);
}
