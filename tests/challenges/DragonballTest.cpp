/*
 * Checks the rules for dragon balls and the two windows built on them, the altar and the bag. The
 * rules for prices, cells and which ball eats which are called directly. The window tests feed
 * replies and send taps or raw touches, mostly to see what happens while an answer is still due: a
 * second offering, a second sale, or a list older than the last move. Balls are recognised by
 * their level labels, which the tests set equal to the ball's id.
 */
#include "UI/ContentTypes.h"
#include "engine/input/Input.h"
#include "engine/nodes/Director.h"
#include "features/challenges/ChallengesPanels.h"
#include "features/challenges/dragonballs/DragonballRules.h"
#include "tests/support/Shown.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan::dragonballs;

TEST(Dragonballs, AHighOfferingCostsMoreAsTheDaysOfferingsRunOut) {
    // The number left does not fix the price by itself, as the day's total grows with the vip
    // level. At level 2 the last offering still costs 50, while at level 4 the price rises to 60
    // between 16 and 15 left.
    constexpr struct {
        int vip, left, ingots;
    } cases[] = {{2, 1, 50},  {4, 16, 50}, {4, 15, 60}, {7, 56, 50},
                 {7, 53, 60}, {7, 50, 60}, {7, 30, 80}, {7, 10, 100}};
    for (const auto& [vip, left, ingots] : cases)
        EXPECT_EQ(highOfferingIngots(vip, left), ingots) << vip << " " << left;
}

TEST(Dragonballs, OnlyTheBagsGridsHaveCells) {
    // Goes from index to grid id and back, so two cells sharing an id would be noticed.
    for (int index = 0; index < bagCellCount; ++index) EXPECT_EQ(grid_id_to_index(index_to_grid_id(index)), index);
    // These ids lie outside the bag's grids or in the gaps between them, and must give -1 and not
    // some neighbour's index.
    for (const int grid : {-1, 0, 6, 9, 26}) EXPECT_EQ(grid_id_to_index(grid), -1) << grid;
}

TEST(Dragonballs, TheBetterBallEatsButARedOneIsAlwaysEaten) {
    // The first number belongs to the dragged ball, the second to the one it meets. The lower is
    // eaten, but a 6 is eaten whichever side it is on. Between equals the flag decides.
    EXPECT_TRUE(isDraggedEaten(3, 5, false));
    EXPECT_TRUE(isDraggedEaten(6, 2, false));
    EXPECT_FALSE(isDraggedEaten(3, 3, false));
    EXPECT_TRUE(isDraggedEaten(3, 3, true));
    EXPECT_FALSE(isDraggedEaten(2, 6, true));
}

namespace {
// Kind 99 has no animation. The level repeats the id, so a label such as Lv.6 names exactly one
// ball.
GivenList unknownBalls(int count) {
    GivenList balls;
    for (int id = 1; id <= count; ++id) balls.add({{"player_dragonball_id", id}, {"dragonball_id", 99}, {"level", id}});
    return balls;
}
}  // namespace

TEST(Dragonballs, OneOfferingAtATime) {
    TestTown town;
    town.open(Zelvan::panel::dragonball);
    town.reply("dragonball.get_tmp_dragonball_basic_info", {{"remain_normal_count", 10}});
    town.tap("普通上供");
    town.tap("确定");
    EXPECT_EQ(town.sent().back(), "dragonball.sacrifice type=4");
    // The first offering is unanswered, so the tap must not even raise the question. The refusal
    // below frees the button again.
    town.tap("普通上供");
    EXPECT_EQ(town.question(), "");
    town.reply("dragonball.sacrifice", {{"result", 7}});
    town.tap("普通上供");
    EXPECT_EQ(town.question(), "是否花费100万铜钱进行上供？");

    town.tap("确定");
    // Left between confirming and the answer, and the success must still be announced. A reply
    // without a result counts as success.
    town.close();
    town.reply("dragonball.sacrifice");
    EXPECT_EQ(town.hint(), "上供成功") << "though he has left";
}

TEST(Dragonballs, MoreBallsThanCellsOfAKindWithoutAnimationLeaveTheAltarUsable) {
    TestTown town;
    auto* altar = town.open(Zelvan::panel::dragonball);
    // Seven balls for six cells: the seventh must be dropped without disturbing the altar, first
    // as the gain of an offering and then in the full list.
    town.reply("dragonball.sacrifice", {{"dragon_ball_list", unknownBalls(7)}});
    town.reply("dragonball.get_tmp_dragonball_basic_info", {{"tmp_grid_dragon_ball_list", unknownBalls(7)}});
    town.tapAt({480, 20});  // they still grow
    town.wait(1.5f);
    EXPECT_FALSE(town.shows("Lv.6"));
    // The balls have finished growing by now, so this tap puts them in their cells, and the altar
    // must remain the current window.
    town.tapAt({480, 20});
    town.wait(1);
    EXPECT_EQ(town.current(), altar);
    EXPECT_TRUE(town.shows("Lv.6"));
    EXPECT_FALSE(town.shows("Lv.7"));

    town.sent();
    town.tap("一键卖出");
    town.tap("一键卖出");
    EXPECT_EQ(town.sent().size(), 1u);
    town.reply("dragonball.sell_dragonball");
    // Clears what the sale's answer set off, so that an empty list below can be put down to the
    // tap.
    town.sent();
    town.tap("一键卖出");
    EXPECT_TRUE(town.sent().empty());  // before the next list
}

// As after a merge of all balls.
TEST(Dragonballs, ABallThatLeavesItsPlaceUnderTheFingerIsNotDropped) {
    using namespace engine;
    TestTown town;
    town.open(Zelvan::panel::dragonballBag);
    // Sends a bag with a single ball in position 10. Called with another id, it takes the first
    // ball away and puts a different one in its place.
    const auto list = [&](int id) {
        const auto ball = recordOf({{"player_dragonball_id", id}, {"dragonball_id", 99}, {"level", id}});
        town.reply("dragonball.get_dragonball_list",
                   {{"dragonball_list", {{{"position", 10}, {"player_dragonball", ball.get()}}}}});
    };
    list(1);
    const std::vector<Shown> all = shownIn(town.scene());
    const Point ball = Shown::find(all, "Lv.1")->middle(), beside = ball + Point(94, 0);
    // Scene points count upwards and raw touches downwards, so the height is turned over. The
    // short wait lets a frame handle each phase.
    const auto touch = [&](int phase, const Point& at) {
        Input::touch(phase, 0, at.x, Director::getWindowSize().height - at.y);
        town.wait(0.1f);
    };
    touch(Input::began, ball);
    for (const Point& at : {ball, beside, beside}) touch(Input::moved, at);
    // The list changes in the middle of the drag, so the finger now holds a ball that is gone.
    // Letting go must not send a move for it or for its successor.
    list(2);
    town.sent();
    touch(Input::ended, beside);
    EXPECT_EQ(town.sent(), TestTown::Texts{});
}

TEST(Dragonballs, ABallKeepsItsSlotWhenAnOlderListComes) {
    TestTown town;
    town.open(Zelvan::panel::dragonballBag);
    // Ball ids follow the order of the grids: {1, 11, 12} means ball 1 in grid 1, ball 2 in 11 and
    // ball 3 in 12.
    const auto list = [&](std::initializer_list<int> grids) {
        GivenList balls;
        for (int id = 1; const int grid : grids) {
            const auto ball = recordOf({{"player_dragonball_id", id}, {"dragonball_id", 99}, {"level", id}});
            balls.add({{"position", grid}, {"player_dragonball", ball.get()}});
            ++id;
        }
        town.reply("dragonball.get_dragonball_list", {{"dragonball_list", balls}});
    };
    // Empties the request list before the double tap, so the returned request is the one this tap
    // caused.
    const auto wear = [&](const char* ball) {
        const std::vector<Shown> all = shownIn(town.scene());
        town.sent();
        town.doubleTap(Shown::find(all, ball)->node.get());
        return town.sent().back();
    };
    list({10, 11, 12, 13});
    town.reply("dragonball.merge");  // the list that this asks for never comes
    EXPECT_EQ(wear("Lv.1"), "dragonball.move player_dragonball_id=1 to_grid_id=1");
    town.reply("dragonball.move");
    // This list comes after the answered move and holds three balls, so it must be believed and
    // ball 4 disappears.
    list({1, 11, 12});
    EXPECT_FALSE(town.shows("Lv.4"));
    EXPECT_EQ(wear("Lv.2"), "dragonball.move player_dragonball_id=2 to_grid_id=2");
    // Ball 2 was just sent to slot 2, but this list still has it in 11. It must keep its slot, or
    // ball 3 would be sent to slot 2 as well instead of 3.
    list({1, 11, 12});
    EXPECT_EQ(wear("Lv.3"), "dragonball.move player_dragonball_id=3 to_grid_id=3");

    town.reply("dragonball.merge");  // no other move is ever answered
    list({1, 2});
    EXPECT_FALSE(town.shows("Lv.3"));

    town.sent();
    // Moves that stay unanswered for over ten seconds can no longer be assumed to have worked, so
    // the bag has to ask for the true list.
    town.wait(11);
    EXPECT_NE(std::ranges::count(town.sent(), "dragonball.get_dragonball_list"), 0) << "they may have been refused";
}
