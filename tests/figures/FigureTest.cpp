/*
 * Checks the figures of a town: their animations, walking, mounts, names, followers and the
 * arrival of a crowd. Frames come some time after a figure is made, so tests either call settle()
 * to let them arrive or act before that on purpose. Behaviour is read from the pictures and texts
 * on show, from positions, and from the requests in town->sent(), which empties the record when
 * called.
 */
#include "UI/widgets/SheetFrame.h"
#include "engine/actions/Animate.h"
#include "engine/platform/Journal.h"
#include "protocol/PlayerFigures.h"
#include "scene/Effects.h"
#include "tests/figures/FigureTown.h"
#include "tests/support/Shown.h"
#include "tests/support/TestPicture.h"

using Figures = FigureTown;

TEST_F(Figures, AnimationsAreMadeOfTheFramesThatExist) {
    // Leaves gaps on purpose: test_single has just its one frame, and the other sheets lack each
    // frame that ends in _2.png.
    setFrameLoader([](const std::string& sheet, const std::string& frame) {
        const bool isThere = sheet == "test_single" ? frame == onlyFrameOf(sheet) : !frame.ends_with("_2.png");
        return isThere ? testPicture(sheet, frame) : nullptr;
    });
    files.give("test_gap.plist", R"({"frames": {"a": {}, "b": {}, "c": {}, "d": {}}})");
    files.give("test_single.plist", R"({"frames": {"a": {}}})");
    files.give("test_bare.plist", "{}");
    ZVRoleHelper* helper = ZVRoleHelper::_instance();
    Animation* both = helper->createAnimationWithPlistArray({"test_gap.plist", "lost.plist", "test_single.plist"});
    // Three of the four frames of test_gap exist, the lost file adds none and test_single adds
    // one, which makes four.
    ASSERT_EQ(both->frames().size(), 4u);
    EXPECT_EQ(nameOfTestPicture(both->lastFrame()->getTexture()), "png_output_test_single.png");
    // With no frames to show there is no animation at all, so callers must be ready for null.
    for (const char* file : {"test_bare.plist", "lost.plist", "../test_gap.plist"})
        EXPECT_FALSE(helper->createAnimationWithPlist(file)) << file;

    int ended = 0;
    // A missing frame takes no time: three frames at 24 a second last 0.125 seconds.
    EXPECT_FLOAT_EQ(playOnce(roleLayer(), "test_gap.plist", {100, 100}, 0, [&] { ++ended; }), 3 / 24.0f);
    EXPECT_EQ(playOnce(roleLayer(), "lost.plist", {}, 1, [&] { ++ended; }), 0);
    // A lost animation lasts 0 seconds but still reports its end, so whoever waits for it goes on.
    // The other callback comes when test_gap has played.
    EXPECT_EQ(ended, 1);
    town->wait(0.3f);
    EXPECT_EQ(ended, 2);
    EXPECT_FALSE(town->shows("test_gap"));
}

TEST_F(Figures, PickUpTheirFramesWithoutStoppingOrTurning) {
    ZVRoleSprite* stander = roleLayer()->setRole(8, ZVRoleHelper::getRole("", "npc"), {500, 300});
    stander->setNickName("小明", {}, "", {});
    // Told to face the other way before any frame is there; the flip and the mirrored anchor must
    // still be right when the frames arrive.
    stander->setStand(false);
    ZVRoleSprite* walker = roleLayer()->setRole(9, ZVRoleHelper::getRole("", "fox"), {0, 300});
    walker->setNickName("小红", {}, "", {});
    walker->setWalkRatio(1000);
    walkTo(walker, {900, 300});
    EXPECT_FALSE(town->shows("小明"));
    until([&] { return town->shows("小明"); });
    EXPECT_TRUE(town->shows("npc_stand")) << "a name without a body";
    settle();
    EXPECT_TRUE(town->shows("小明") && town->shows("npc_stand") && town->shows("小红") && town->shows("fox_walk"));
    EXPECT_TRUE(stander->getMainSprite()->isFlipX());
    EXPECT_EQ(stander->getMainSprite()->getAnchorPoint(), Point(0.75f, 0));
    // The frames came in the middle of the walk, and the walker has to keep moving with them.
    const float x = walker->getX();
    town->wait(0.5f);
    EXPECT_GT(walker->getX(), x);
}

TEST_F(Figures, TakeTouchesOnlyWhereTheyArePainted) {
    ZVRoleSprite* role = add(8, {500, 300});
    role->getMainSprite()->stopAllActions();
    role->getMainSprite()->setScale(1);
    role->setScale(1);
    Texture* texture = testPicture("test", "whole")->getTexture();
    // A trimmed frame: 20 by 64 painted inside an original of 64 by 64, its centre 6 to the right
    // of the middle.
    const auto narrow = make<SpriteFrame>(texture, Rect{0, 0, 20, 64}, false, Point(6, 0), Size(64, 64));
    for (const bool flipped : {false, true}) {
        role->getMainSprite()->setDisplayFrame(narrow.get());
        role->getMainSprite()->setAnchorPoint({flipped ? 0.75f : 0.25f, 0});
        role->getMainSprite()->setFlipX(flipped);
        const Rect touched = role->getValidRect();
        // The anchor stands at x 500. Unflipped, the original begins at 500 - 0.25 * 64 = 484 and
        // the paint 32 + 6 - 10 = 28 further on, at 512. Flipped, it begins at 500 - 48 = 452 and
        // the paint 64 - 48 = 16 further on, at 468.
        EXPECT_EQ(touched.minX(), flipped ? 468 : 512);
        EXPECT_EQ(touched.size.width, 20);
    }
}

TEST_F(Figures, AskOnceForFramesThatAreMissing) {
    files.give("shy.plist", R"({"action": {"stand": {"actionplist": "lost.plist", "scale": 0, "attrs": {"x": 5}}}})");
    Journal::start();
    // Thirty figures want the same missing frames, and the journal may name them once, not once
    // per figure.
    for (int tag = 10; tag < 40; ++tag) roleLayer()->setRole(tag, ZVRoleHelper::getRole("", "shy"), {})->setStand(true);
    town->wait(5);
    settle();
    EXPECT_EQ(std::ranges::count(Journal::take(), "async animation not found:shy.stand", &Journal::Entry::text), 1);
    Journal::stop();
    // Without any frames the figure still gets where it is sent.
    walkTo(roleById(10), {480, 0});
    town->wait(1.1f);
    EXPECT_EQ(roleById(10)->getPosition(), Point(480, 0));
}

TEST_F(Figures, MountsAndTransformationsEndEachOther) {
    ZVRoleSprite* role = mainRole();
    // Lists the parts on show in a fixed order, each followed by a space. Plain standing gives an
    // empty text, since it isn't among the parts.
    const auto shown = [&] {
        role->setStand(true);
        settle();
        std::string all;
        for (const char* part : {"T0_stand_ride", "飞剑_stand", "ghost_stand"})
            if (town->shows(part, role)) all += std::string(part) + " ";
        return all;
    };
    role->setTransport(5);
    EXPECT_EQ(shown(), "T0_stand_ride 飞剑_stand ");
    EXPECT_FALSE(static_cast<Sprite*>(role->childByTag(10001))->isFlipX());
    // A transformation takes the mount away, and the two calls after it must not undo that. The
    // next mount ends the transformation in turn.
    role->setAvatar(1);
    role->setAppearance(0);
    role->changeRoleID(1);
    EXPECT_EQ(shown(), "ghost_stand ");
    role->setTransport(1094);
    EXPECT_EQ(shown(), "T0_stand_ride 飞剑_stand ");
    EXPECT_TRUE(static_cast<Sprite*>(role->childByTag(10001))->isFlipX());
    for (const int none : {0, 6, 99}) {  // 6 has no file
        role->setTransport(none);
        EXPECT_EQ(shown(), "");
        // The name is cut short to match plain standing frames; the empty text above already rules
        // out the riding ones.
        EXPECT_TRUE(town->shows("T0_stand_", role));
    }
}

TEST_F(Figures, RolesKeepTheirOriginOverAChangeOfJob) {
    EXPECT_EQ(ZVRoleSprite::roleIdOrigin(95), 5);
    // An id without another origin is its own.
    EXPECT_EQ(ZVRoleSprite::roleIdOrigin(98), 98);
    EXPECT_EQ(ZVRoleSprite::roleSignOrigin(88), "JianLingNv");
    EXPECT_EQ(ZVRoleSprite::roleSignOrigin(7), "AQing");
    EXPECT_EQ(ZVRoleSprite::roleSignOrigin(0), "");
    // The role_ in front and the _T2 behind are both dropped.
    EXPECT_EQ(ZVRoleSprite::roleSignOriginByRoleSign("role_FeiYuNv_T2"), "FeiYuNv");
}

TEST_F(Figures, OnlyThePlayersOwnGettingUpEndsHisPractice) {
    ZVRoleSprite* neighbour = add(9, {500, 300});
    neighbour->setRest();
    mainRole()->setTransport(5);  // on a mount he stands, with frames that are still to come
    mainRole()->setRest();
    settle();
    EXPECT_TRUE(town->shows("npc_rest") && town->shows("T0_stand_ride"));
    walkTo(neighbour, {700, 300});
    EXPECT_EQ(town->sent(), TestTown::Texts{});
    // Rebuilds the figure without making him get up, so the practice flag stays and no cancel goes
    // out. Standing up by setStand does send it.
    mainRole()->showNewLook();  // his transformation is over
    EXPECT_TRUE(mainRole()->getFlagRest());
    mainRole()->setStand(true);
    EXPECT_EQ(town->sent(), TestTown::Texts{"player.cancel_practice"});
}

TEST_F(Figures, ANewLookEndsNeitherPracticeNorWalk) {
    const auto change = [&](int type, int value) {
        town->reply("player.update_player_data", {{"user_data", {{{"data_type", type}, {"data_value", value}}}}});
        settle();
    };
    walkTo(mainRole(), {900, 200});
    mainRole()->setRest();  // on the way, where he stays
    // Taken where the walk broke off. Getting on and off the mount must not start that walk again.
    const Point seat = mainRole()->getPosition();
    change(figure::mount, 5);
    change(figure::mount, 0);
    town->wait(2);
    EXPECT_TRUE(town->shows("T0_rest", mainRole()));
    EXPECT_EQ(mainRole()->getPosition(), seat);
    EXPECT_EQ(town->sent(), TestTown::Texts{});

    walkTo(mainRole(), {900, 200});
    change(figure::transformation, 1);
    // The new body shows its walking frames, so the walk goes on through the change.
    EXPECT_TRUE(town->shows("ghost_walk", mainRole()));
}

TEST_F(Figures, ShowTheMostUrgentMarkAndKeepTheirFirstTitle) {
    ZVRoleSprite* npc = add(-30, {500, 300});
    npc->setTopTitle(2, true);  // no name, no title
    npc->setRoleJob(8);
    // Quest 5 goes in under -1 and comes out under 0 further down. Its mark waits until the more
    // urgent one of quest 6 is gone.
    npc->addQuestState(-1, 5);
    npc->addQuestState(2, 6);
    npc->updateQuestState();
    EXPECT_TRUE(town->shows("completetask"));
    npc->delQuestState(2, 6);
    npc->updateQuestState();
    EXPECT_TRUE(town->shows("hastask"));
    npc->delQuestState(0, 5);
    npc->updateQuestState();
    // Both marks have task in their names, so one look covers them.
    EXPECT_FALSE(town->shows("task") || town->shows("天界上神") || town->shows("防御型"));

    npc->setNickName("村长", {}, "青石镇", {});
    npc->setTopTitle(3, true);
    npc->setTopTitle(5, true);
    npc->setRoleJob(10);
    EXPECT_TRUE(town->shows("村长\n[青石镇]") && town->shows("大罗金仙") && town->shows("法术型"));
    npc->setRoleJob(1);
    EXPECT_FALSE(town->shows("法术型"));
}

TEST_F(Figures, NamesOfACrowdAreReadOneAboveTheOtherOrNotAtAll) {
    const std::string name = "铁掌水上飘\n[逍遥派]";
    for (int id = 11; id <= 15; ++id) add(id, {500 + 10.0f * id, 300})->setNickName("铁掌水上飘", {}, "逍遥派", {});
    const auto places = [&] {
        std::vector<Rect> found;
        for (const Shown& shown : shownIn(roleLayer()))
            if (shown.text == name) found.push_back(shown.place);
        return found;
    };
    town->wait(1);
    const std::vector<Rect> crowded = places();
    // Five figures stand 10 apart, too close for all their names: three are shown and two left
    // out.
    EXPECT_EQ(crowded.size(), 3u);
    for (const Rect& one : crowded)
        EXPECT_EQ(std::ranges::count_if(crowded, [&](const Rect& other) { return one.intersects(other); }), 1);

    for (int id = 11; id <= 15; ++id) roleById(id)->setPosition(180.0f * (id - 10), 300);
    town->wait(1);
    const std::vector<Rect> apart = places();
    EXPECT_EQ(apart.size(), 5u);
    // With 180 between them the names need no stacking and return to one height.
    for (const Rect& one : apart) EXPECT_EQ(one.minY(), apart[0].minY());
}

TEST_F(Figures, FollowersLineUpBehindAndLeaveWithTheirLeader) {
    ZVRoleSprite* leader = add(9, {500, 300});
    leader->follower_set_pet(1);
    leader->follower_set_role(7);
    // The pet gives way while a role follows; the fox is back in line below, after the role is set
    // to 0.
    EXPECT_FALSE(leader->follower_exist("pet"));
    leader->follower_set_role(0);
    leader->follower_add("ghost", "role");
    settle();
    walkTo(leader, {1400, 300});
    town->wait(4);
    ASSERT_EQ(followers().size(), 2u);
    for (const ZVRoleSprite* follower : followers()) {
        // Places are 120 apart with more tolerance further back: the fox should stand at 1280 give
        // or take 25, the ghost at 1160 give or take 50.
        const float slot = follower->getPlistName() == "fox" ? 1 : 2;
        EXPECT_NEAR(follower->getX(), 1400 - 120 * slot, 25 * slot);
        EXPECT_FALSE(follower->getIsMainRunning());
    }
    walkTo(leader, {100, 300});
    town->wait(0.5f);
    // Spares the main role alone. The followers were still on the move, and must go although their
    // leader can no longer lead them off.
    roleLayer()->removeAllRoleWithMainRole(false);
    town->wait(4);
    EXPECT_TRUE(followers().empty());
    EXPECT_EQ(roleLayer()->getAllPlayers(), std::set{1});
}

TEST_F(Figures, FiftyPlayersComeOneAFrameAndReadEachFileOnce) {
    GivenList players;
    for (int id = 1; id <= 51; ++id)
        players.add({{"player_id", id},
                     {"role_id", id == 51 ? 999 : 1},
                     {"nickname", "侠" + std::to_string(id)},
                     {"position_x", 500},
                     {"position_y", 500},
                     {"transport", 5},
                     {"follow_role_id", 7},
                     {"practice_status", id == 2 ? 4 : 0}});
    // Drops the reads made so far, so the count covers the crowd alone.
    files.takeReads();
    town->reply("town.get_players", {{"player_infos", players}});
    // The list is worked off bit by bit, so just a few players stand there at first.
    EXPECT_LT(roleLayer()->getAllPlayers().size(), 10u);
    settle();
    EXPECT_EQ(roleLayer()->getAllPlayers().size(), 50u);
    EXPECT_EQ(followers().size(), 49u);
    EXPECT_TRUE(town->shows("侠50") && roleById(2)->getFlagRest());
    EXPECT_EQ(mainRole()->getTransportId(), 0);
    const std::map<std::string, int> reads = files.takeReads();
    EXPECT_TRUE(reads.contains("role_AQing.plist"));
    for (const auto& [file, times] : reads) EXPECT_EQ(times, 1) << file;
    const TestTown::Texts sent = town->sent();
    ASSERT_EQ(sent.size(), 2u);
    EXPECT_TRUE(sent[0].starts_with("pet_animal.get_players_pet_info player_list=[1 2 3 ")) << sent[0];
}

TEST_F(Figures, AListThatComesAfterThePlayerHasLeftBuildsNobody) {
    // The player is out of town before the answer comes, so it must build no figure and ask for no
    // pets.
    world()->set(box(false), key::in_town);
    town->reply("town.get_players", {{"player_infos", {{{"player_id", 2}, {"role_id", 1}}}}});
    settle();
    EXPECT_FALSE(roleById(2));
    EXPECT_EQ(town->sent(), TestTown::Texts{});
}
