/*
 * Plays a town by touch and checks where the player goes, what the server is told and which panels
 * open. A tap begins a walk, the clock of the town is then moved on by hand, and positions, hints
 * and messages are read afterwards. Since reading the messages empties the list, an empty result
 * means that nothing was sent since the last look.
 */
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "engine/input/Input.h"
#include "scene/NpcMeeting.h"
#include "tests/figures/FigureTown.h"

using Walking = FigureTown;
using Texts = TestTown::Texts;

TEST_F(Walking, ATapWalksThePlayerTellsTheServerAndMovesTheCamera) {
    town->tapAt({320, 220});
    EXPECT_EQ(town->sent(), Texts{});  // at his feet
    // The straight line from 300, 200 meets x 560 at a y of about 129, within the wall's 120 to
    // 280. The server's y grows downwards, so walking down raises it from 446 to 517.
    town->tapAt({800, 64});
    EXPECT_EQ(town->sent(), Texts{"town.move_to from_x=304 from_y=446 to_x=566 to_y=517"}) << "stops at the wall";
    town->wait(2);
    EXPECT_FALSE(mainRole()->getIsMainRunning());
    // He stands beyond the middle of the 960 wide window, so the camera has moved to keep him at
    // 480.
    EXPECT_NEAR(mainRole()->toWorld({}).x, 480, 1);
}

TEST_F(Walking, HalfTheWindowTakesASecondAndLessOnAMount) {
    for (const auto& [mount, seconds] : {std::pair{0, 1.0f}, {5, 0.76f}}) {
        mainRole()->setTransport(mount);
        bool hasArrived = false;
        walkTo(mainRole(), mainRole()->getPosition() + Point(480, 0), [&] { hasArrived = true; });
        // Arrival is caught between 0.07 seconds before and after the expected time: for 0.76, not
        // yet at 0.69 but surely at 0.83.
        town->wait(seconds - 0.07f);
        EXPECT_FALSE(hasArrived);
        town->wait(0.14f);
        EXPECT_TRUE(hasArrived);
    }
}

TEST_F(Walking, AFingerThatStaysDownLeadsOnButNotIntoTheEdge) {
    // At x 50 the finger is too near the edge to lead, however long it rests. Moved to 200 it
    // does, until the touch is cancelled.
    Input::touch(Input::began, 0, 50, 500);
    town->wait(0.7f);
    EXPECT_EQ(town->sent(), Texts{});
    Input::touch(Input::moved, 0, 200, 100);
    town->wait(0.3f);
    EXPECT_EQ(town->sent().size(), 1u);
    Input::touch(Input::cancelled, 0, 200, 100);
    town->wait(0.7f);
    EXPECT_EQ(town->sent(), Texts{});
}

TEST_F(Walking, NoTouchLeadsBeyondTheBarrier) {
    add(npcTag(3), {800, 400}, touchNpc);
    roleLayer()->setBarrierX(400);
    town->tapAt({800, 420});
    EXPECT_EQ(town->sent(), Texts{});
    // The ground beyond the barrier may be tapped, but the walk ends at the barrier's x and keeps
    // the y of the tap.
    town->tapAt({900, 100});
    town->wait(1);
    EXPECT_EQ(mainRole()->getPosition(), Point(400, 100));
}

TEST_F(Walking, AnNpcIsReachedAroundTheWallAndSpeaksWhenHisAnswerIsThereToo) {
    registerPanel<ZVContentPlaneBase>(panel::npcDialog);
    add(npcTag(3), {800, 240}, touchNpc);
    town->tapAt({800, 260});
    EXPECT_EQ(town->sent().front(), "quest.npc_info_by_npcid npc_id=3");
    for (int tap = 0; tap < 2; ++tap) meetNpc(3, Comer::offers);  // the answers to an impatient player
    while (mainRole()->getIsMainRunning()) {
        // The wall less one pixel on each side, so that he may brush along its edge.
        ASSERT_FALSE(Rect(561, 121, 38, 158).contains(mainRole()->getPosition()));
        ASSERT_FALSE(findPanel(panel::npcDialog));
        town->wait(1 / 30.0f);
    }
    EXPECT_NEAR(mainRole()->getX(), 800, 45);
    EXPECT_TRUE(findPanel(panel::npcDialog));
}

TEST_F(Walking, WhoStandsBeforeAnNpcLeavesHimTheTouch) {
    add(npcTag(3), {800, 240}, touchNpc);
    // A lower y stands nearer to the viewer, so this player covers the NPC where the tap falls.
    add(8, {800, 220}, touchOtherPlayer);
    town->tapAt({800, 260});
    EXPECT_EQ(town->sent().front(), "quest.npc_info_by_npcid npc_id=3");
}

TEST_F(Walking, PortalsOfTheCampsLetInOnlyTheirOwn) {
    registerPanel<ZVContentPlaneBase>(panel::mission);
    add(npcTag(1001), {450, 400}, touchPortal);
    const struct {
        int town, camp;
        std::string refusal;
    } cases[] = {{5, 3, "蜀山弟子不能进入昆仑副本"},
                 {4, 4, "昆仑弟子不能进入蜀山副本"},
                 {4, 1, "加入阵营后才能进入此副本"},
                 {4, 3, ""}};
    // The case that is let in comes last, because the panel it opens is not closed again.
    for (const auto& [townId, camp, refusal] : cases) {
        world()->set(box(townId), key::town_id);
        world()->set(box(camp), key::player_cmp_id);
        town->tapAt({450, 420});
        town->wait(1.2f);
        EXPECT_EQ(town->hint(), refusal);
        EXPECT_EQ(findPanel(panel::mission) != nullptr, refusal.empty());
        // Long enough for a refusal to fade, so that the next case does not read it.
        town->wait(5);
    }
}
