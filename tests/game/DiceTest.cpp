/*
 * Shakes the dice in a bowl and checks their movement, their resting places, the touches that
 * start a roll and the faces shown. The fixture owns one bowl at a time and counts its finished
 * rolls through the block given to setBlockRoll. Tests then step the town's clock and read
 * positions and picture names from the bowl's children. A bowl takes a roll after animate_start,
 * which has to be called again before the next touch counts.
 */
#include "UI/Build.h"
#include "engine/actions/CallAction.h"
#include "engine/platform/Random.h"
#include "game/dice/ZV_UIRollCakeDiceArea.h"
#include "playground/Contents.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace Zelvan;
using Bowl = ZV_UIRollCakeDiceArea;

namespace {
constexpr Point bowlMiddle(480, 310);
constexpr float bowlDeep = 324;

struct Dice : testing::Test {
    TestTown town;
    MemoryTables tables;
    Ref<Bowl> bowl;
    int rolls = 0;

    Dice() {
        tables.give("body_rollcake_ipad.plist", contentsOf("playground/resources/game/assets/body_rollcake_ipad.json"));
        replaceBowl();
    }
    // As a panel does: the new one stands before the old one goes.
    void replaceBowl() {
        Bowl* fresh = place(Bowl::object(), center, 480, 320, town.scene());
        if (bowl) bowl->removeFromParent();
        bowl = fresh;
        bowl->set_init_pos();
        bowl->setBlockRoll(callClosure([this] { ++rolls; }));
        bowl->animate_start();
    }
    std::vector<Point> places() const {
        std::vector<Point> all;
        for (const Node* die : bowl->getChildren()) all.push_back(die->getPosition());
        return all;
    }
    // One character for each die: a final picture gives the character behind its underscore, any
    // other picture gives '~'. So a flickering die can't be mistaken for a settled one.
    std::string faces() const {
        std::string all;
        for (const std::string& name : town.pictures(bowl.get()))
            all += name.starts_with("骰子最终") ? name[name.find('_') + 1] : '~';
        return all;
    }
    // The bowl is an ellipse with half axes 205 and 165. A die at (582, 310) is 102 / 205 = 0.5
    // from the middle and inside; one at (480, 480) is 170 / 165 = 1.03 and outside.
    static bool isInBowl(const Point& die) {
        return std::hypot((die.x - bowlMiddle.x) / 205, (die.y - bowlMiddle.y) / 165) < 1;
    }
};
}  // namespace

TEST_F(Dice, RattleStayInsideAndComeToRestAtAnyFrameRate) {
    constexpr float frameSeconds[] = {1 / 30.0f, 1 / 60.0f, 1 / 15.0f, 0.24f};
    // Frame length goes by seed % 4 and the pause by seed % 3, so 48 seeds meet each pairing of
    // the two: every frame length is run twelve times, four of them with a pause.
    for (int seed = 0; seed < 48; ++seed) {
        SCOPED_TRACE(seed);
        // Seeded before the bowl is made, so that the seed named in a failure brings the same run
        // back.
        Random::seed(seed);
        replaceBowl();
        town.wait(2);
        // Cleared after the wait, so that only the roll started by the press below is counted.
        rolls = 0;
        bowl->press(0.2f);
        float way = 0, seconds = 0;
        for (int frame = 0; rolls == 0 && seconds < 30; ++frame) {
            const std::vector<Point> before = places();
            const bool wasPaused = frame == 10 && seed % 3 == 0;
            // A paused frame lasts 600 seconds, as when the game was in the background. The dice
            // must neither leave the bowl nor jump out of it, and the time limit counts such a
            // frame at its usual length.
            Director::frame(wasPaused ? 600 : frameSeconds[seed % 4]);
            seconds += frameSeconds[seed % 4];
            for (int die = 0; die < diceCount; ++die) way += (places()[die] - before[die]).length();
            ASSERT_TRUE(std::ranges::all_of(places(), isInBowl));
        }
        // The path is summed over all dice, so this asks for more than 100 on average and rules
        // out dice that hardly move.
        EXPECT_GT(way / diceCount, 100);

        const std::vector<Point> resting = places();
        // One more second shows that the end is told once and that nothing moves afterwards.
        town.wait(1);
        ASSERT_EQ(rolls, 1);
        EXPECT_EQ(places(), resting);
        for (const Node* die : bowl->getChildren()) {
            EXPECT_LE(die->getY(), bowlDeep);
            EXPECT_EQ(die->getRotation(), 0);
        }
    }
}

TEST_F(Dice, AreShakenByATouchOnlyWhenTheOwnerAllowsIt) {
    const auto shakes = [this](const Point& at) {
        rolls = 0;
        town.tapAt(at);
        town.wait(10);
        return rolls == 1;
    };
    // This point is 380 left of the middle, well beyond the half axis of 205.
    EXPECT_FALSE(shakes({100, 300}));
    EXPECT_TRUE(shakes(bowlMiddle));
    EXPECT_FALSE(shakes(bowlMiddle)) << "before it is settled";
    bowl->animate_start();
    bowl->setMayBeTouched([] { return false; });
    EXPECT_FALSE(shakes(bowlMiddle));
    bowl->setMayBeTouched([] { return true; });
    EXPECT_TRUE(shakes(bowlMiddle));
}

TEST_F(Dice, ShowTheGivenFacesAndAllButTheFoursFlicker) {
    bowl->set_final_state(recordOfFaces({6, 4, 2, 2, 4, 1}));
    EXPECT_EQ(faces(), "642241");
    bowl->animate_nomove_start();
    town.wait(1);
    bowl->animate_nomove_stop();
    // Fours keep their picture while the others change, so places 1 and 4, counted from 0, must
    // still read 4.
    EXPECT_NE(faces(), "642241");
    EXPECT_EQ(faces().substr(1, 1) + faces()[4], "44");
    bowl->set_final_state(recordOfFaces({6, 4, 2, 2, 4, 1}));
    town.wait(1);
    EXPECT_EQ(faces(), "642241");

    // 7 and -1 are no faces and leave their dice as they were, as do the numbers that are not
    // given. Only the last die changes, from 1 to 5.
    bowl->set_final_state(recordOf({{"number_1", 7}, {"number_2", -1}, {"number_6", 5}}).get());
    EXPECT_EQ(faces(), "642245");
}
