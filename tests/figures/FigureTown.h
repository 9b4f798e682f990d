// A town of 2000 x 640 with the player (id 1) at 300, 200, and action files for those who come.
#pragma once

#include "core/Text.h"
#include "core/WorldKeys.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/walking/ZVRoleLayer.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <optional>

using namespace Zelvan;

// Tiles of 40 x 40; '#' is blocked.
inline std::string tiledMapOf(const std::vector<std::string>& rows) {
    // A '#' becomes tile 1, which is id 0 of the tileset that starts at 1 and is marked
    // collidable. Other characters become 0, an empty tile. So {"#.", ".."} gives "1,0,0,0", with
    // the top row first.
    std::string tiles;
    for (const std::string& row : rows)
        for (const char tile : row) tiles += std::string(tiles.empty() ? "" : ",") + (tile == '#' ? "1" : "0");
    // The width is taken from the first row, so there must be at least one row and the others must
    // be just as long.
    const std::string size = formatText("width='%zu' height='%zu'", rows[0].size(), rows.size());
    return "<map " + size + " tilewidth='40' tileheight='40'><tileset firstgid='1'><tile id='0'><properties>" +
           "<property name='collidable' value='1'/></properties></tile></tileset><layer name='layer' " + size +
           "><data encoding='csv'>" + tiles + "</data></layer></map>";
}

// Each test gets a fresh town with its own tables, pictures and ground. The tables are given
// before the town starts, and the town is gone before they are.
class FigureTown : public testing::Test {
protected:
    FigureTown() {
        // The helper's static state outlives a fixture, so it is purged here and again at the end.
        ZVRoleHelper::_purgeRelease();
        for (const std::string file : {"role_JianLingNan_T0", "role_AQing", "npc", "ghost", "fox"})
            giveActions(file, {"stand", "walk", "rest", "stand_ride", "ride_run"});
        giveActions("png_res_坐骑_飞剑", {"stand", "walk"}, R"("role_action": "ride",)");
        files.give("map_角色.plist", R"({"1": {"sign": "JianLingNan", "name": "剑灵"}, "7": {"sign": "AQing"}})");
        // Mounts 5 and 1094 share one set of actions, while 6 names a set for which no actions are
        // given.
        files.give("map_坐骑.plist", R"({"5": "png_res_坐骑_飞剑", "1094": "png_res_坐骑_飞剑", "6": "lost"})");
        files.give("map_变身.plist", R"({"1": "ghost"})");
        files.give("map_宠物.plist", R"({"1": "fox"})");
        files.give("scene_city.plist", R"({"parallax": 1, "backgrounds": [{}, {"img": [["test_2000_640"]]}, {}]})");

        // 50 columns by 16 rows of 40 pixels make 2000 x 640. Rows count from the top, so row 12
        // begins at y (15 - 12) * 40 = 120 and row 9 ends at y 280.
        std::vector<std::string> ground(16, std::string(50, '.'));
        for (int row = 9; row <= 12; ++row) ground[row][14] = '#';  // a wall at x 560 to 600, y 120 to 280
        files.giveText("map_format.tmx", tiledMapOf(ground));

        town.emplace(GivenFields{{"faction_id", 3}}, TestTown::lived);
        world()->set(gameTable("map_角色.plist"), key::map_roles);
        world()->set(gameTable("map_坐骑.plist"), key::map_mounts);
        world()->set(box(true), key::in_town);
        settle();
        // Reading the messages also empties the list, so a test sees only what it caused itself.
        town->sent();
    }
    // The worker is let finish first, while the town that its answers may reach still stands.
    ~FigureTown() override {
        settle();
        town.reset();
        ZVRoleHelper::_purgeRelease();
    }

    // Writes one sheet of two frames per action, and then the list that names them: "fox" with
    // "stand" gives test_fox_stand.plist and fox.plist. The text in more goes in just before
    // "attrs" as it is, so it must be empty or end with a comma.
    void giveActions(const std::string& file, std::initializer_list<std::string> names, const std::string& more = "") {
        std::string actions;
        for (const std::string& name : names) {
            const std::string sheet = "test_" + file + "_" + name + ".plist";
            actions += (actions.empty() ? "\"" : ",\"") + name + R"(": {"face": 1, "actionplist": ")" + sheet + "\"," +
                       more + R"("attrs": {"width": 64, "height": 64, "x": 16, "y": 64, "namey": 60}})";
            files.give(sheet, R"({"frames": {"a": {}, "b": {}}})");
        }
        files.give(file + ".plist", R"({"action": {)" + actions + "}}");
    }

    // Until the worker has brought what was asked of it, and what that led to.
    void settle() {
        // An answer may ask for something further, hence three rounds, each with a little time for
        // the town to act on what came.
        for (int round = 0; round < 3; ++round) {
            bool isDone = false;
            // An empty job serves as a marker behind those already waiting. Its answer sets a
            // local variable, so the round may not end before it.
            runOnWorker(
                nullptr, [] {}, [&] { isDone = true; });
            until([&] { return isDone; });
            town->wait(0.1f);
        }
    }

    ZVRoleSprite* add(int tag, const Point& at, SPRITE_TOUCH_TYPE_ type = touchNothing) {
        ZVRoleSprite* role = roleLayer()->setRole(tag, ZVRoleHelper::getRole("", "npc"), at);
        role->setCanTouch(type);
        role->setStand(true);
        settle();
        return role;
    }

    // Those without a tag.
    std::vector<ZVRoleSprite*> followers() const {
        std::vector<ZVRoleSprite*> found;
        // Other kinds of nodes may be children too, so the kind is compared before the cast.
        for (Node* child : roleLayer()->getChildren())
            if (child->getKind() == ZVRoleSprite::kind && child->getTag() == Node::noTag)
                found.push_back(static_cast<ZVRoleSprite*>(child));
        return found;
    }

    // Declared before the town and therefore destroyed after it.
    MemoryTables files;
    std::optional<TestTown> town;
};
