// Quests and the dungeons to which they lead, with the tables that come with the game.
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/Tables.h"
#include "core/WorldKeys.h"
#include "engine/objects/Array.h"
#include "tests/protocol/ProtocolTest.h"
#include "tests/support/DatabaseOf.h"
#include "tests/support/Installation.h"

using namespace Zelvan;
using Lines = ProtocolTest::Lines;

namespace {
struct Tables {
    Tables() {
        ArchiveWriter archive(1);
        archive.pack("quest.sqlite",
                     databaseOf("CREATE TABLE quest(id INTEGER, type INTEGER, title TEXT, level INTEGER,"
                                " begin_npc_id INTEGER, is_talk_quest INTEGER);"
                                "INSERT INTO quest VALUES(1, 1, '拜师', 30, 5, 0), (2, 2, '采药', 1, 5, 0),"
                                " (3, 2, '送信', 1, 6, 1), (4, 4, '练功', 1, 5, 0), (10, 2, '引路', 1, 5, 0);"));
        game.write("assets/base.dat", archive.archive());
        game.write("assets/map_monster.plist", R"(<plist><dict><key>8</key><string>山猪</string></dict></plist>)");
        game.write("assets/missionid2townid.plist",
                   R"(<plist><dict><key>41</key><dict><key>town_id</key><string>3</string></dict></dict></plist>)");
        game.write("assets/instance_map_qingshi.plist",
                   R"(<plist><dict><key>41</key><dict><key>name</key><string>后山</string>
                      <key>boss_img</key><string>boss_1</string></dict></dict></plist>)");
        game.write("assets/instance_map_qingshi_精英.plist",
                   R"(<plist><dict><key>51</key><dict><key>name</key><string>禁地</string>
                      <key>boss_img</key><string>boss_2</string></dict></dict></plist>)");
        game.start();
        forgetTables();
    }
    ~Tables() { forgetTables(); }
    Installation game;
};
}  // namespace

TEST(Quests, TheTrackerFollowsWhatComesFirst) {
    const struct {
        const char* what;
        GivenFields given;
        Given quests;
        std::string follows;
    } cases[] = {
        {"a branch that is done before an open main quest",
         {},
         {{{"quest_id", 1}, {"state", 0}}, {{"quest_id", 2}, {"state", 2}}},
         "follows quest 2: 2"},
        {"the main quest before an accepted branch",
         {},
         {{{"quest_id", 1}, {"state", 1}}, {{"quest_id", 2}, {"state", 1}}},
         "follows quest 1: 1"},
        {"a branch while the level blocks the main quest",
         {},
         {{{"quest_id", 1}, {"state", -1}}, {{"quest_id", 2}, {"state", 0}}, {{"quest_id", 3}, {"state", 1}}},
         "follows quest 3: 1"},
        {"nothing but quests that are not followed",
         {{key::main_quest_id, 4}},
         {{{"quest_id", 4}, {"state", 1}}},
         "follows nothing"},
        {"nothing when the last quest has been handed in", {{key::main_quest_id, 2}}, GivenFields{}, "follows nothing"},
        {"the one it holds on to",
         {{key::main_quest_id, 2}, {key::no_update_traceQuest, true}},
         {{{"quest_id", 1}, {"state", 2}}, {{"quest_id", 2}, {"state", 1}}},
         "follows quest 2: 1"},
        {"another one when that was handed in unheard",
         {{key::main_quest_id, 2}, {key::no_update_traceQuest, true}},
         {{{"quest_id", 1}, {"state", 1}}},
         "follows quest 1: 1"},
    };
    const Tables tables;
    for (const auto& [what, given, quests, follows] : cases) {
        ProtocolTest test(given);
        EXPECT_EQ(test.reply("quest.town_quest_show", {{"quest_list", quests}}).back(), follows) << what;
    }
}

TEST(Quests, AnNpcOffersTheMainQuestFirst) {
    const Tables tables;
    ProtocolTest test({{key::npcdlg_npcid, 5}});
    test.reply("quest.npc_info_by_npcid", {{"quest_list",
                                            {{{"quest_id", 1}, {"state", -1}},
                                             {{"quest_id", 2}, {"state", 1}},
                                             {{"quest_id", 3}, {"state", 2}},
                                             {{"quest_id", 10}, {"state", 1}}}}});
    Lines titles;
    for (Object* task : *worldValue(key::npcdlg_tasks)->arrayValue()) titles.push_back(textOf(task, "title"));
    EXPECT_EQ(titles, (Lines{"[主]拜师（30级可接）", "[支]送信（完成）", "[支]采药（已接）"}));
    EXPECT_EQ(worldNum(key::limit_main_quest_id), 1);
    EXPECT_TRUE(worldBool(key::request_quest_by_npc)) << "the figure is still on its way";
}

TEST(Quests, KilledMonstersAreCounted) {
    const Tables tables;
    ProtocolTest test({{key::trace_mission_type, true}});
    test.reply("quest.npc_info_by_questid",
               {{"quest_id", 2},
                {"state", 1},
                {"quest_need", {{{"quest_need", {{"id", 8}, {"now_count", 1}, {"max_count", 3}}}}}}});
    EXPECT_EQ(textOf(worldValue(key::trace_mission_text)->arrayValue()->first()), "山猪(1/3)");
}

TEST(Quests, StopWithoutTheirTables) {
    Installation bare;
    bare.start();
    ProtocolTest test({{key::trace_mission_type, true}});
    test.reply("quest.npc_info_by_questid", {{"state", 1}, {"quest_need", {{{"quest_need", {{"id", 8}}}}}}});
    EXPECT_EQ(worldValue(key::trace_mission_text), nullptr);
    test.reply("quest.npc_info_by_npcid", {{"quest_list", {{{"quest_id", 1}}}}});
    EXPECT_FALSE(worldBool(key::request_quest_by_npc));
}

TEST(Dungeons, TheListComesOnceAndPointsOutWhatWasWanted) {
    const Tables tables;
    const struct {
        const char* what;
        GivenFields given;
        Lines expected;
        int tip;
    } cases[] = {
        {"another town", {{key::town_id, 9}}, {}, 0},
        {"own town", {{key::town_id, 3}}, {"mission:223"}, 0},
        {"quest log before material",
         {{key::town_id, 3}, {key::tip_questdlg_mission_id, 41}, {key::tip_reel_mission_id, 41}},
         {"mission:233", "mission:223"},
         41},
        {"not in this town",
         {{key::town_id, 3}, {key::tip_questdlg_mission_id, 42}, {key::tip_reel_mission_id, 41}},
         {"mission:223"},
         41},
        {"the tracker's",
         {{key::update_tracezone_mission, 41}, {key::update_tracezone_town_name, "qingshi"}},
         {"guide to 后山 of qingshi boss_1"},
         0},
    };
    for (const auto& [what, given, expected, material] : cases) {
        ProtocolTest test(given);
        test.town.world()->set(gameTable("instance_map_qingshi.plist"), key::instance_map);
        test.openPanel(panel::mission);
        const GivenFields list = {{"missions", {{{"mission_id", 41}, {"is_boss", 1}}}}};
        EXPECT_EQ(test.reply("mission.get_sections", list), expected) << what;
        EXPECT_EQ(worldNum(key::tip_reel_mission_id), material) << what;
        if (!expected.empty() && expected.back() == "mission:223") {
            EXPECT_EQ(test.reply("mission.get_sections", list), Lines{}) << what;
        }
    }
}

// Unlike in ordinary towns, what isn't here waits for another town's list, and the next wish has its turn.
TEST(Dungeons, OfHeroesGuideAndArePointedOut) {
    const Tables tables;
    ProtocolTest test({{key::update_tracezone_mission, 51},
                       {key::update_tracezone_town_name, "qingshi"},
                       {key::tip_questdlg_mission_id, 52},
                       {key::tip_reel_mission_id, 51},
                       {key::map_towns, {{"3", {{"origin_name", "qingshi"}}}}}});
    test.openPanel(panel::mission);
    findPanel(panel::mission)->set(box(3), "town_id");
    EXPECT_EQ(test.reply("hero_mission.get_hero_mission_list", {{"mission_list", {{{"mission_id", 51}}}}}),
              (Lines{"guide to 禁地 of qingshi boss_2", "mission:233", "mission:224"}));
    EXPECT_EQ(worldNum(key::tip_questdlg_mission_id), 52);
    EXPECT_EQ(worldNum(key::tip_reel_mission_id), 0);
}
