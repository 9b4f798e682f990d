#include "UI/Panels.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "engine/nodes/ParallaxNode.h"
#include "scene/ZVScene_InstanceDungeon.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/seams/SceneBattles.h"
#include "tests/scene/Places.h"

namespace {
Texts told;

struct Stage : ZVContentPlaneBase, DungeonStage {
    void set_war_result(Dictionary* report) override { won = numOf(report, "winner_player_id") == 1; }
    void set_result_mission(Dictionary*, Dictionary*) override {}
    bool getWinnerIsMine() const override { return won; }
    void fight_start() override { told.push_back("fight"); }
    bool won = false;
};

struct Awards : ZVContentPlaneBase, RatingWindow, LootWindow {
    void setAttackLevel(int marks) override { told.push_back(formatText("attack %d", marks)); }
    void setDefenseLevel(int) override {}
    void setTotalScore(int score, int stars) override { told.push_back(formatText("%d, %d stars", score, stars)); }
    void addRoleCell(const std::string& name, int, int) override { told.push_back(name); }
    void setCoinCell(int index, int) override { told.push_back(formatText("%d coins", index)); }
    void setIngotCell(int index, int) override { told.push_back(formatText("%d ingots", index)); }
    void setItemCell(int index, int, int) override { told.push_back(formatText("%d item", index)); }
};

class Dungeon : public Places, SceneBattles {
protected:
    Dungeon() {
        told.clear();
        provide(this);
        registerPanel<Stage>(panel::fightStage);
        registerPanel<Awards>(panel::missionRatingWindows);
        registerPanel<Awards>(panel::collectWindows);
    }
    ~Dungeon() override { provide(nullptr); }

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
        const auto battle = recordOf({{"class_war_result", {{"winner_player_id", winner}}}});
        town->reply("mission.fight_monster",
                    {{"fight_monster_result", record({{"war_result", record({{"0", battle.get()}})}})}});
    }
    void fight(int monster, int winner = 1) {
        dungeon()->fightMonster(monster);
        report(winner);
        town->close();
        dungeon()->exitFightScene();
    }
    bool walks() {
        return roleLayer()->isVisible() && !roleLayer()->getIgnoreTouchEvent() && currentHud()->isVisible() &&
               town->shows("战斗_返回");
    }
    static ZVScene_InstanceDungeon* dungeon() { return sceneOf<ZVScene_InstanceDungeon>(); }

private:
    void effect_battle_beg() override {}
    void effect_battle_end() override {}
    void effect_ink_marks(std::function<void()> then) override { then(); }
    bool play_war(const std::string& file) override {
        told.push_back(file);
        return file != "lost.bin";
    }
    Node* makeAwardBox() override { return Node::create(); }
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

TEST_F(Dungeon, ALostFightLeadsBackToTheLastMonstersPlace) {
    enter(3);
    fight(1);
    fight(2, -2);
    EXPECT_EQ(mainRole()->getPosition(), Point(640, 160));
    EXPECT_TRUE(npcById(2));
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
    EXPECT_EQ(told, Texts{"fight"});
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
    EXPECT_EQ(told, Texts{});
    endStory();
    town->close();
    dungeon()->exitFightScene();
    dungeon()->setNextBattle("lost");
    dungeon()->setNextDrama("more");
    endStory();
    endStory();
    EXPECT_EQ(told, (Texts{"fight", "lost.bin"}));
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
    EXPECT_EQ(told, Texts{"fight"});
}

TEST_F(Dungeon, IsRatedOnceAndGivesItsLoot) {
    enter(1);
    fight(1);
    town->wait(7);
    EXPECT_EQ(asked("mission.open_box"), 2);
    for (int both = 0; both < 2; ++both)
        town->reply("mission.rank_mission", {{"attack_score", 59}, {"score", 80}, {"score_flag", '#'}});
    town->reply("mission.open_box",
                {{"ingot", 5}, {"award_item", {{{"award_item_level_item_props", {{"item_id", 7}}}}}}});
    town->close();
    dungeon()->addBaoXiang();
    dungeon()->openCollectDialog();
    EXPECT_EQ(told, (Texts{"fight", "attack 2", "80, 3 stars", "少侠", "0 ingots", "1 item"}));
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
