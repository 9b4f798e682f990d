/*
 * Plays the dice window through a simulated town: server answers go in with reply, touches with
 * tap, and sent hands out the requests made since it was last read, so a bare sent() discards what
 * came before. Two tests check the plain rules for combinations and the order of faces. The others
 * follow the path from the state answer over the count answer to a roll or reroll, and disturb it
 * with late, lost or failing answers.
 */
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/panels/AsksServer.h"
#include "core/WorldKeys.h"
#include "engine/files/UserDefaults.h"
#include "features/farm/dice/DiceRules.h"
#include "features/farm/dice/ZV_UIRollCake.h"
#include "game/dice/ZV_UIRollCakeDiceArea.h"
#include "playground/Contents.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Zelvan;

namespace {
// Leaves a batch confirmed with no reroll answered yet. The count must follow the state, because
// no reroll is offered until it is known whether one is free.
void beginRerolls(TestTown& town) {
    town.open(panel::rollCake);
    town.reply("roll_cake.get_state", {{"result", 5}});
    town.reply("roll_cake.get_count");
    town.tap("批量改运");
    town.tap("确定");
}
}  // namespace

// Each level is tried on both sides of a limit: six twos count at 99 but not at 7, four threes at
// 1 but not at 0. Five fours and six zeros win nothing even at level 8.
TEST(DiceFestival, ACombinationCountsFromItsRealmLevelOnAndNeverWithFours) {
    const struct {
        DiceFaces faces;
        int level;
        std::string name;
    } cases[] = {{{2, 2, 2, 2, 2, 2}, 99, "洪福齐天"}, {{2, 2, 2, 2, 2, 2}, 7, ""}, {{4, 4, 4, 4, 4, 1}, 8, ""},
                 {{3, 3, 1, 3, 3, 2}, 1, "寿比南山"},  {{3, 3, 1, 3, 3, 2}, 0, ""}, {{6, 5, 4, 3, 2, 1}, 6, "福禄寿"},
                 {{0, 0, 0, 0, 0, 0}, 8, ""}};
    for (const auto& [faces, level, name] : cases) {
        const DiceCombination* found = check_first_roll_award(faces, level);
        // A null pointer means no combination, and is compared as an empty name.
        EXPECT_EQ(found ? found->name : "", name) << level;
    }
}

// Fours move to the front and the rest follow in ascending order, so 4 1 4 6 3 4 becomes 4 4 4 1 3
// 6.
TEST(DiceFestival, FoursComeFirst) {
    EXPECT_EQ(sortedFaces({4, 1, 4, 6, 3, 4}), (DiceFaces{4, 4, 4, 1, 3, 6}));
}

TEST(DiceFestival, ABatchGoesOnUntilARerollFails) {
    TestTown town({{key::vip_level, 10}});
    town.open(panel::rollCake);
    town.reply("roll_cake.get_state", {{"result", 5}, {"number_1", 99}});
    town.reply("roll_cake.get_count");
    town.tap("批量改运");
    town.tap("确定");
    town.wait(0.5f);
    // Drops the first reroll request, so that the count at the end covers only what follows its
    // answer.
    town.sent();
    // An answer without a result lets the batch go on, which is why confirming is met with a hint
    // here. Result 2 further down ends it, and confirming then fetches the award.
    town.reply("roll_cake.reroll");
    town.tap("确认");
    EXPECT_EQ(town.hint(), "批量改运中...");
    town.wait(0.5f);
    town.reply("roll_cake.reroll", {{"result", 2}});
    town.wait(0.5f);
    town.tap("确认");
    const TestTown::Texts sent = town.sent();
    EXPECT_EQ(std::ranges::count(sent, "roll_cake.reroll"), 1);
    EXPECT_EQ(sent.back(), "roll_cake.get_award");
}

TEST(DiceFestival, AnswersThatNeverComeLeaveNothingThatWaitsForThem) {
    TestTown town({{key::vip_level, 10}});
    beginRerolls(town);
    // Eleven seconds outlast the wait for the reroll's answer. After that, confirming must fetch
    // the award and send no leftover reroll.
    town.wait(11);
    town.reply("roll_cake.get_state", {{"result", 5}});
    town.sent();
    town.tap("确认");
    EXPECT_EQ(town.sent(), TestTown::Texts{"roll_cake.get_award"});
    askServerAgain();
    town.reply("roll_cake.get_state", {{"result", 4}});
    EXPECT_FALSE(town.shows("确认"));
}

TEST(DiceFestival, NobodyThrowsWhileAnEarlierShakeWaits) {
    TestTown town;
    MemoryTables tables;  // the bowl's walls
    tables.give("body_rollcake_ipad.plist", contentsOf("playground/resources/game/assets/body_rollcake_ipad.json"));
    ZV_UIRollCakeDiceArea* bowl = town.open<ZV_UIRollCake>()->getArea();
    town.tapAt(bowl->toWorld(bowl->center_pt()));
    // The bowl was tapped before the state was known. Result 4 allows a throw, so the roll goes
    // out once the shake is over.
    town.reply("roll_cake.get_state", {{"result", 4}});
    town.sent();
    town.wait(9);
    ASSERT_EQ(town.sent(), TestTown::Texts{"roll_cake.roll"});
    town.tap(bowl);
    EXPECT_EQ(bowl->getMode(), ZV_UIRollCakeDiceArea::idle) << "the answer may still come";

    town.wait(11);
    town.tap(bowl);
    EXPECT_EQ(bowl->getMode(), ZV_UIRollCakeDiceArea::pressed);
    // Result 5 arrives while the second shake is running, so that shake must end without a roll
    // request.
    town.reply("roll_cake.get_state", {{"result", 5}});
    town.sent();
    town.wait(9);
    EXPECT_EQ(std::ranges::count(town.sent(), "roll_cake.roll"), 0);
}

TEST(DiceFestival, WhoTapsTheBowlOnceMoreRerollsNothingUnread) {
    const std::string ticked = spendSetting("rollcake_ingot");
    // With this setting ticked ingots are spent without a question, so a stray tap would cost
    // something at once.
    UserDefaults::setBool(ticked, true);
    for (const bool isFree : {true, false}) {
        TestTown town;
        MemoryTables tables;  // the bowl's walls
        tables.give("body_rollcake_ipad.plist", contentsOf("playground/resources/game/assets/body_rollcake_ipad.json"));
        ZV_UIRollCakeDiceArea* bowl = town.open<ZV_UIRollCake>()->getArea();
        town.reply("roll_cake.get_state", {{"result", 4}});
        town.reply("roll_cake.get_count", {{"free_chang_luck_times", isFree}});
        // This point lies in the bowl and also where the reroll button appears after the roll, so
        // a tap meant for the dice can land on the button.
        const Point reroll = bowl->toWorld(bowl->center_pt()) + Point(100, 120);
        town.tapAt(reroll);
        town.wait(9);
        if (!isFree) town.tapAt(reroll);
        town.sent();
        town.reply("roll_cake.roll", {{"reroll_ingot", 10}});
        ASSERT_TRUE(town.shows(isFree ? "免费改运" : "逆天改运"));
        if (!isFree) {
            town.reply("roll_cake.get_count");
            town.wait(0.5f);
        }
        town.tapAt(reroll);
        town.wait(3);
        EXPECT_EQ(std::ranges::count(town.sent(), "roll_cake.reroll"), 0);
    }
    // The setting is not held by the town, so it has to be put back for later tests.
    UserDefaults::setBool(ticked, false);
}

TEST(DiceFestival, NoRerollIsSoldBeforeItIsKnownWhetherOneIsFree) {
    TestTown town;
    town.open<ZV_UIRollCake>();
    // The price of 10 ingots is known here but the free count is not, so only confirming is
    // possible.
    town.reply("roll_cake.get_state", {{"result", 5}, {"reroll_ingot", 10}});
    EXPECT_TRUE(town.shows("确认"));
    EXPECT_FALSE(town.shows("逆天改运"));
    town.reply("roll_cake.get_count", {{"free_chang_luck_times", 1}});
    EXPECT_TRUE(town.shows("免费改运"));
    EXPECT_FALSE(town.shows("逆天改运"));
}
