#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "battle/BattlePanels.h"
#include "battle/Launch.h"
#include "battle/stage/ZV_FightStage.h"
#include "core/resources/ZVFileHelper.h"
#include "playground/server/BattleReport.h"
#include "protocol/Module_Stc_login.h"
#include "scene/ZVScene_InstanceDungeon.h"
#include "scene/hud/UILayer_Main.h"
#include "tests/battle/BattleSheets.h"
#include "tests/scene/Places.h"

namespace {
// The battle's music asks for it. Made only then, it would take the place of the test's files.
struct FileHelperFirst {
    FileHelperFirst() { ZVFileHelper::_instance(); }
    ~FileHelperFirst() { delete ZVFileHelper::_instance(); }
};

class Dungeon : FileHelperFirst, public Places {
protected:
    Dungeon() { registerBattlePanels(); }

    // Monsters 1, 2, … stand 650 apart; `more` goes into the first one's entry.
    void enter(int monsters, const std::string& more = "") {
        std::string list;
        for (int id = 1; id <= monsters; ++id)
            list += formatText(R"(%s{%s "id": %d, "name": "狼", "plist": "m", "position_x": %d, "position_y": 450})",
                               id > 1 ? "," : "", id == 1 ? more.c_str() : "", id, 650 * id);
        files.give("scene_instancedungeon_7_cave.plist", formatText(R"({%s, "monster": [%s]})", ground, list.c_str()));
        world()->set(record({{"7", record({{"name", box("cave")}})}}), key::instance_map);
        world()->set(box(7), key::mission_id);
        world()->changeScene(sceneInstanceDungeon);
        town->wait(changeSeconds);
    }
    void report(int winner) {
        auto battle = server::battleReport({1, "少侠", {{.id = 1}}}, {-2, "狼", {{.id = -1}}}, 1);
        battle["winner_player_id"] = winner;
        dungeon()->enterFightScene(asReceived({{"war_result", {{"0", {{"class_war_result", battle}}}}}}));
    }
    void closeStage() {
        ASSERT_TRUE(fights());
        openStage()->close_stage();
        town->wait(0.1f);
    }
    void fight(int monster, int winner = 1) {
        dungeon()->fightMonster(monster);
        report(winner);
        closeStage();
    }
    static bool fights() { return openStage() && openStage()->isVisible(); }
    bool walks() {
        return roleLayer()->isVisible() && !roleLayer()->getIgnoreTouchEvent() && currentHud()->isVisible() &&
               town->shows("战斗_返回");
    }
    static ZVScene_InstanceDungeon* dungeon() { return sceneOf<ZVScene_InstanceDungeon>(); }
};
}  // namespace

TEST_F(Dungeon, EndsBehindItsLastMonsterHoweverManyThereAre) {
    for (const int monsters : {1, 2, 3, 5}) {
        enter(monsters);
        for (int id = 1; id <= monsters; ++id) {
            EXPECT_TRUE(walks());
            EXPECT_EQ(dungeon()->MoveCondition({9000, 100}).x, 640 * id);
            EXPECT_EQ(asked("mission.rank_mission"), 0);
            fight(id);
            EXPECT_FALSE(npcById(id));
        }
        EXPECT_EQ(asked("mission.rank_mission"), 1);
        EXPECT_FALSE(walks());
    }
}

// The server tells no scene but a town what he looks like.
TEST_F(Dungeon, HeEntersItAsHeLeftTheTown) {
    town->reply("town.enter_town", {{"player_id", 1},
                                    {"rold_id", 1},
                                    {"faction_name", "逍遥"},
                                    {"equip_item_id", 6},
                                    {"transport", 2},
                                    {"avatar", 3}});
    mainRole()->setAppearance(7);
    for (const int figure : {21, 22})  // mount and transformation
        town->reply("player.update_player_data", {{"user_data", {{{"data_type", figure}, {"data_value", 0}}}}});
    town->reply("faction.quit_faction", {{"result", 2}});
    enter(1);
    EXPECT_EQ(mainRole()->getEquipItemID(), 7);
    EXPECT_EQ(mainRole()->getTransportId(), 0);
    EXPECT_EQ(mainRole()->getAvatarId(), 0);
    EXPECT_FALSE(town->shows("逍遥"));
}

TEST_F(Dungeon, HeStartsAtItsBeginningThoughTheTownHasNotLetHimInYet) {
    world()->del(key::mod_enter_town);
    enter(1);
    EXPECT_FALSE(mainRole());
    town->reply("town.enter_town", {{"player_id", 1}, {"rold_id", 1}, {"position_x", 600}, {"position_y", 450}});
    ASSERT_TRUE(mainRole());
    EXPECT_LT(mainRole()->getX(), 200);
}

TEST_F(Dungeon, ALostFightLeadsBackToTheLastMonstersPlace) {
    enter(3);
    fight(1);
    fight(2, -2);
    EXPECT_EQ(mainRole()->getPosition(), Point(640, 160));
    EXPECT_TRUE(npcById(2));
    EXPECT_TRUE(walks());
}

TEST_F(Dungeon, AFightWhoseStageIsTakenAwayStillEnds) {
    enter(3);
    dungeon()->fightMonster(1);
    report(1);
    closeAllPanels();
    town->wait(6);
    EXPECT_FALSE(npcById(1));
    EXPECT_TRUE(walks());
}

TEST_F(Dungeon, WithoutAReportHeWalksOn) {
    enter(1);
    dungeon()->fightMonster(1);
    town->reply("mission.fight_monster");
    EXPECT_FALSE(findPanel(panel::fightStage));
    EXPECT_TRUE(walks());

    town->sent();
    dungeon()->fightMonster(1);
    town->wait(8.2f);
    EXPECT_EQ(asked("mission.fight_monster monster_team_id=1"), 2);
    EXPECT_TRUE(walks());

    for (int both = 0; both < 2; ++both) report(1);
    closeStage();
    EXPECT_FALSE(openStage());
}

TEST_F(Dungeon, ATappedMonsterRoamsOnUntilHeIsThere) {
    enter(1);
    npcById(1)->setAfterMove(afterMoveFight);
    town->wait(12);
    EXPECT_EQ(npcById(1)->getAfterMove(), afterMoveFight);
    EXPECT_EQ(asked("mission.fight_monster"), 0);
}

TEST_F(Dungeon, StoriesLeadIntoFightsAndRecordedBattles) {
    playStories({"in.plist", "before.plist", "after.plist", "story_more.plist"});
    enter(3, R"("video_id": 1, "video_file": "in.plist", "start_video_id": 2, "start_video_file": "before.plist",
                "end_video_id": 3, "end_video_file": "after.plist",)");
    EXPECT_FALSE(walks());
    dungeon()->setDramaToWar(true);
    endStory();
    EXPECT_EQ(asked("mission.fight_monster monster_team_id=1"), 1);
    report(1);
    EXPECT_FALSE(fights());
    endStory();
    EXPECT_TRUE(town->shows("战场_黑边_上", openStage()));
    closeStage();
    dungeon()->setNextBattle("lost");
    dungeon()->setNextDrama("more");
    endStory();
    endStory();
    EXPECT_EQ(stories, (Texts{"in.plist", "before.plist", "after.plist", "story_more.plist"}));
    EXPECT_EQ(dungeon()->MoveCondition({9000, 100}).x, 3 * 640);
    EXPECT_TRUE(walks());
}

TEST_F(Dungeon, StoriesThatAreMissingOrSeenAreSkipped) {
    playStories({"in.plist", "../in.plist"});
    enter(2, R"("video_id": 1, "video_file": "../in.plist",)");
    EXPECT_TRUE(walks());
    dungeon()->setNextBattle("../x");
    dungeon()->setNextDrama("lost");
    fight(1);
    EXPECT_TRUE(walks());
    EXPECT_EQ(dungeon()->MoveCondition({9000, 100}).x, 2 * 640);

    world()->set(box(true), key::the_mission_status);
    enter(1, R"("video_id": 1, "video_file": "in.plist",)");
    EXPECT_EQ(stories, Texts{});
}

TEST_F(Dungeon, IsRatedOnceAndGivesItsLoot) {
    enter(1);
    world()->changeScene(sceneInstanceDungeon);
    for (const float seconds : {0.1f, changeSeconds}) {
        town->wait(seconds);
        for (const char* ofTheLastOne : {"mission.rank_mission", "mission.open_box"}) town->reply(ofTheLastOne);
        EXPECT_FALSE(findPanel(panel::missionRatingWindows));
    }
    fight(1);
    town->wait(7);
    EXPECT_EQ(asked("mission.open_box"), 2);
    for (int both = 0; both < 2; ++both)
        town->reply("mission.rank_mission", {{"attack_score", 59}, {"score", 80}, {"score_flag", '#'}});
    town->reply("mission.open_box", {{"ingot", 5}});
    town->reply("mission.open_box");
    town->wait(5);
    EXPECT_EQ(std::ranges::count(town->pictures(), "副本评价_攻击分_正常.png"), 1);  // and the second one lit
    EXPECT_EQ(std::ranges::count(town->pictures(), "副本评价_星.png"), 3);
    town->tap("确定");
    town->wait(2);
    EXPECT_FALSE(findPanel(panel::missionRatingWindows));
    town->tap("宝箱_关闭");
    town->wait(2);
    EXPECT_EQ(std::ranges::count(town->pictures(), "副本_物品拾取框.png"), 1);  // none for no coins
}

TEST_F(Dungeon, AnAwardThatWasNotPickedUpIsAskedForInTown) {
    enter(1);
    dungeon()->fightMonster(1);  // and he leaves before the report comes
    for (const int times : {1, 0}) {
        town->sent();
        goTo(1);
        EXPECT_EQ(asked("mission.pickup_award"), times);
        town->reply("mission.pickup_award");
    }
}

TEST_F(Dungeon, GoesOnWhenTheFactionExpelsHimOrTheRealmLetsHimInLate) {
    world()->set(box(1), key::last_city_town_id);
    world()->set(box(int(factionTown)), key::town_id);
    enter(1);
    town->reply("faction.faction_message_notify", {{"type", 40}, {"player_id", 1}});
    Module_Stc_login::_instance()->sendGet_login_info();
    town->reply("stc_login.get_login_info", {{"server_host", "realm"}});
    town->wait(changeSeconds);
    ASSERT_TRUE(dungeon());
    dungeon()->exitInstanceDungeon();
    EXPECT_EQ(worldNum(key::town_id), 1);
}

TEST_F(Dungeon, WithoutItsFileCanBeLeft) {
    world()->changeScene(sceneInstanceDungeon);
    town->wait(changeSeconds + 1);
    town->tap("战斗_返回");
    EXPECT_EQ(town->scene()->getSceneType(), sceneCity);
}

TEST(Monsters, ASmallOneReachesFarther) {
    const Rect role(0, 0, 100, 200);  // counts from 30 to 70
    EXPECT_FALSE(inContact(role, {45, 0, 100, 200}));
    EXPECT_TRUE(inContact(role, {35, 0, 100, 200}));
    EXPECT_TRUE(inContact(role, {80, 0, 100, 100}));
}
