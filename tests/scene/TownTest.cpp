#include "AccountCenter/RoleSession.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
#include "UI/panels/ZVUIController.h"
#include "engine/input/Input.h"
#include "engine/input/Touch.h"
#include "engine/nodes/ParallaxNode.h"
#include "engine/platform/Journal.h"
#include "game/QuestStates.h"
#include "protocol/Module_Quest.h"
#include "scene/NpcMeeting.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/seams/GuideCell.h"
#include "tests/scene/Places.h"

namespace {
Dictionary* quest(int id, int mission = 0) {
    return record({{"id", box(id)},
                   {"type", box(1)},
                   {"title", box("送信")},
                   {"begin_npc_id", box(3)},
                   {"end_npc_id", box(21)},
                   {"mission_id", box(mission)}});
}
}  // namespace

TEST_F(Places, ATownAsksWhoIsThereOnceHeHasEnteredAndShowsWithThePlayer) {
    goTo(2);
    Texts requests = town->sent();
    std::erase_if(requests, [](const std::string& request) { return !request.starts_with("town."); });
    EXPECT_EQ(requests, (Texts{"town.enter_town town_id=2", "town.get_players"}));
    EXPECT_FALSE(town->scene()->isVisible());
    letIn();
    EXPECT_TRUE(town->scene()->isVisible());
    town->wait(11);
    EXPECT_EQ(asked("town.enter_town"), 0);
}

TEST_F(Places, TheCameraStaysOnTheMapAndSoDoesThePlayer) {
    const struct {
        int serverX;
        float x, camera;
    } cases[] = {{130, 128, 0}, {1300, 1280, -800}, {1950, 1920, -1040}, {30000, 1999, -1040}, {-500, 0, 0}};
    for (const auto& one : cases) {
        goTo(2);
        letIn(one.serverX);
        EXPECT_EQ(mainRole()->getX(), one.x);
        EXPECT_EQ(townScene()->getParallax()->getX(), one.camera);
    }
}

TEST_F(Places, HisMountGoesAlongUnlessAnotherRoleComes) {
    const struct {
        int town;
        bool isAnother;
        int mount, transformation;
    } cases[] = {{2, false, 5, 3}, {1, true, 0, 0}};
    for (const auto& one : cases) {
        mainRole()->setTransport(5);
        mainRole()->setAvatar(3);
        if (one.isAnother) clearRoleSession();
        goTo(one.town);
        letIn();
        EXPECT_EQ(mainRole()->getTransportId(), one.mount);
        EXPECT_EQ(mainRole()->getAvatarId(), one.transformation);
    }
}

TEST_F(Places, APlayerWhomTheServerPutsIntoTheSkyStandsOnTheGround) {
    giveTown("yunxi", R"("tile_map": {"wCount": 1, "hCount": 2, "yStart": 1, "tile_map": "1"})");
    goTo(2);
    town->reply("town.enter_town", {{"player_id", 1}, {"rold_id", 1}, {"position_x", 650}, {"position_y", -300}});
    EXPECT_EQ(mainRole()->getPosition(), Point(640, 320));
}

TEST_F(Places, PortalsStandAtTheRightEndWhereNoWalkLeads) {
    EXPECT_EQ(npcById(dungeonPortal)->getPosition(), Point(1900, 96));
    EXPECT_EQ(npcById(heroPortal)->getPosition(), Point(1865, 192));
    EXPECT_EQ(townScene()->MoveCondition({1990, 50}), Point(1850, 50));
}

TEST_F(Places, ATownThatDoesNotLetHimInShowsAndAsksOnceMore) {
    goTo(2);
    town->sent();
    town->reply("town.enter_town", {{"enter_result", 1}});
    EXPECT_TRUE(town->scene()->isVisible());
    EXPECT_EQ(asked("town.enter_town"), 1);
    town->wait(5);
    EXPECT_EQ(asked("town.enter_town"), 0);
    EXPECT_EQ(town->hint(), "进入失败，请稍后再试");

    townScene()->displayWorldMap(true, 0);  // without a figure
    town->wait(0.2f);
    town->tap("世界地图_qingshi");
    town->wait(1);
    EXPECT_EQ(worldNum(key::town_id), 1);
}

TEST_F(Places, WhoOpensTheMapOnHisWayToAnNpcKeepsIt) {
    registerPanel<ZVContentPlaneBase>(panel::npcDialog);
    headForNpc(3);
    meetNpc(3, Comer::offers);
    roleLayer()->moveMainRole(WalkPath{{600, 200}}, {afterMoveTalk}, true);
    townScene()->displayWorldMap(true, 0);
    town->wait(3);
    EXPECT_TRUE(findPanel(panel::townMap));
}

TEST_F(Places, AnImpatientSecondTapFallsBesideTheFigureAndKeepsTheErrand) {
    constexpr Point finger(700, 500);
    Input::tap(finger.x, finger.y);
    town->wait(0.5f);
    roleLayer()->moveMainRole(WalkPath{{1600, 200}}, {afterMoveTalk}, true);
    noteNewSight();  // as when the tap has hit a figure
    for (const AFTER_MOVE_ errand : {afterMoveTalk, afterMoveNothing}) {
        town->wait(0.4f);
        Input::tap(finger.x, finger.y);
        town->wait(0.2f);
        EXPECT_EQ(mainRole()->getAfterMove(), errand);
    }
}

TEST_F(Places, DamagedTownsKeepTheirMenuAndAFiniteScale) {
    const struct {
        const char *file, *logged;
        float scale;
    } cases[] = {
        {nullptr, "!scene_info_ scene_city_yunxi.plist", 1},
        {R"({"showui": 1, "parallax": 1, "backgrounds": [{}, {"img": [["missing"], ["../x"]]}]})", "missing.plist", 1},
        {R"({"showui": 1, "parallax": 1, "backgrounds": [{}, {"img": [["test_900_320"], ["missing"]]}]})", "missing",
         2},
        {R"({"showui": 1, "parallax": 1, "backgrounds": "x", "npcs": [1, {}], "instance_dungeon": {}})", "yunxi", 1}};
    for (const auto& one : cases) {
        if (one.file)
            files.give("scene_city_yunxi.plist", one.file);
        else
            files.giveText("scene_city_yunxi.plist", "<plist><di");
        Journal::start();
        goTo(2);
        letIn();
        EXPECT_TRUE(Journal::has(one.logged)) << one.logged;
        EXPECT_TRUE(town->scene()->isVisible() && currentHud());
        EXPECT_EQ(townScene()->getScaleDefault(), one.scale);
    }
    Journal::stop();
}

TEST_F(Places, TheTrackerLeadsToGiverDungeonOrReceiver) {
    files.give("missionid2townid.plist", R"({"7": {"town_id": 2}})");
    registerGuideCell([](const GuideCellFace&, ZVTouchSelector*) { return ZVUIBase::object(); });
    const struct {
        int state, mission, finder, tipsMission;
        const char* status;
        Texts requests;
    } cases[] = {{quests::acceptable, 7, findQuestGiver, 0, "任务图标_接受任务", {}},
                 {quests::accepted,
                  7,
                  findQuestMission,
                  7,
                  "",
                  {"mission.get_sections town_id=2", "quest.npc_info_by_questid quest_id=5"}},
                 {quests::accepted, 0, findQuestReceiver, 0, "", {}},
                 {quests::done, 7, findQuestReceiver, 0, "任务图标_任务完成", {}}};
    for (const auto& one : cases) {
        townScene()->traceQuest(quest(5, one.mission), one.state);
        EXPECT_EQ(worldNum(key::finder_type), one.finder);
        EXPECT_EQ(worldNum(key::tips_mission_id), one.tipsMission);
        EXPECT_EQ(town->sent(), one.requests);
        EXPECT_EQ(town->shows("送信"), one.finder != findQuestMission);
        EXPECT_EQ(town->shows(*one.status ? one.status : "任务图标"), *one.status != 0);
    }
    registerGuideCell(nullptr);

    townScene()->reqTraceQuest();
    EXPECT_EQ(town->sent(), Texts{});
    townScene()->reqTraceQuest();
    EXPECT_EQ(town->sent(), Texts{"quest.town_quest_show"});
}

TEST_F(Places, AnAcceptedTalkMovesTheMarkToItsReceiver) {
    Dictionary* talk = quest(5);
    talk->set(box(5), "end_npc_id");
    talk->set(box(1), "is_talk_quest");
    townScene()->updateNPCState(talk, quests::acceptable, true);
    EXPECT_TRUE(town->shows("hastask", npcById(3)));

    world()->set(box(5), key::npc_quest_id);
    world()->set(record({{"5", record({{"data", talk}})}}), key::npc_dialog_quest_list);
    town->reply("quest.accept_quest", {{"result", 5}});
    EXPECT_FALSE(town->shows("hastask"));
    EXPECT_TRUE(town->shows("completetask", npcById(5)));
    EXPECT_TRUE(town->shows("任务图标_任务完成"));
}

TEST_F(Places, AnAcceptedQuestIsMarkedThoughTheNextTalkHasBegun) {
    for (const int id : {5, 6}) townScene()->updateNPCState(quest(id), quests::acceptable, true);
    world()->set(record({{"5", record({{"data", quest(5)}})}, {"6", record({{"data", quest(6)}})}}),
                 key::npc_dialog_quest_list);
    Module_Quest::_instance()->sendAccept_quest(box(5));
    world()->set(box(6), key::npc_quest_id);
    world()->set(box(5), key::main_quest_id);
    town->reply("quest.accept_quest", {{"result", 5}});
    EXPECT_EQ(worldNum(key::finder_type), findQuestReceiver);
}

TEST_F(Places, TheChoiceOfACampStaysUntilItIsMade) {
    registerPanel<ZVContentPlaneBase>(panel::selCamp);
    world()->set(box(2), key::player_cmp_id);
    for (int i = 0; i < 2; ++i) townScene()->traceQuest(quest(60), quests::done);
    EXPECT_TRUE(findPanel(panel::selCamp));
}

TEST_F(Places, WhoRisesALevelStandsInFrontUntilThatIsRead) {
    files.give("特效_升级.plist", R"({"frames": {"0": {}, "1": {}}})");
    const int usual = mainRole()->getZOrder(), nearer = ZVRoleLayer::calcZOrderByPoint({300, 100});
    townScene()->mainRoleUpEffect(1);
    EXPECT_GT(mainRole()->getZOrder(), nearer);
    town->wait(2.1f);
    EXPECT_EQ(mainRole()->getZOrder(), usual);
}

TEST_F(Places, TheFirstQuestIsAcceptedOnceAfterItsStory) {
    playStories({"story_CunZhangDeWeiTuo.plist"});
    for (int i = 0; i < 2; ++i) townScene()->traceQuest(quest(1), quests::acceptable);
    EXPECT_EQ(stories.size(), 1u);
    EXPECT_FALSE(currentHud()->isVisible());
    EXPECT_FALSE(town->shows("任务图标_接受任务"));
    for (int i = 0; i < 2; ++i) endStory();
    EXPECT_EQ(asked("quest.accept_quest quest_id=1"), 1);
    EXPECT_TRUE(currentHud()->isVisible());
}

TEST_F(Places, AMissingStoryLocksNobodyIn) {
    playStories({});
    townScene()->traceQuest(quest(1), quests::acceptable);
    EXPECT_EQ(asked("quest.accept_quest quest_id=1"), 1);
    EXPECT_TRUE(currentHud()->isVisible());
}

TEST_F(Places, TheFeastEndsByItsLastReply) {
    goTo(factionTown);
    EXPECT_EQ(asked("faction.call_eat_detailed_info"), 1);
    letIn(1060);
    town->reply("faction.call_eat_detailed_info", {{"player_id", 9}, {"rem_time", 2}});
    town->reply("faction.call_eat_detailed_info", {{"player_id", 9}, {"rem_time", 6}});
    town->wait(3);
    town->tap("仙宴图标");
    EXPECT_EQ(asked("faction.join_eat"), 1);
    town->wait(3);
    EXPECT_FALSE(town->shows("仙宴图标"));
    EXPECT_EQ(town->hint(), "仙宴已结束");
}

TEST_F(Places, TheRealmIsLeftByItsServerUnlessThatNeverAnswered) {
    goTo(realmTown);
    town->reply("st_town.enter_town");
    town->tap("战斗_返回");
    EXPECT_EQ(asked("st_town.leave_town"), 1);
    EXPECT_EQ(worldNum(key::town_id), realmTown);

    goTo(realmTown);
    town->wait(15);
    EXPECT_EQ(asked("st_town.enter_town"), 2);
    town->tap("战斗_返回");
    EXPECT_EQ(worldNum(key::town_id), 1);
}

TEST_F(Places, TheEmptySceneHostsItsPanelOrLeadsHome) {
    registerPanel<ZVContentPlaneBase>(panel::mission);
    ZVUIController::_instance()->openInSceneEmpty(panel::mission);
    town->wait(changeSeconds);
    EXPECT_EQ(town->scene()->getSceneType(), sceneEmpty);
    EXPECT_TRUE(findPanel(panel::mission));

    world()->changeScene(sceneEmpty);
    town->wait(2 * changeSeconds);
    EXPECT_EQ(town->scene()->getSceneType(), sceneCity);
}
