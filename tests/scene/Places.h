// A small world: the player (1) stands in town 1, and the server lets him into the others when the test says so.
#pragma once

#include "core/Text.h"
#include "core/WorldKeys.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/ZVScene_InstanceDungeon.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/seams/Stories.h"
#include "scene/walking/ZVRoleLayer.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <optional>

using namespace Zelvan;
using Texts = TestTown::Texts;

class Places : public testing::Test {
protected:
    static constexpr float changeSeconds = 1.4f;
    static constexpr char ground[] = R"("showui": 1, "parallax": 1, "backgrounds": [{}, {"img": [["test_2000_640"]]}])";

    Places() {
        files.give("map_城镇.plist", R"({
            "1": {"town_key": 1, "name": "青石镇", "origin_name": "qingshi"},
            "2": {"town_key": 2, "name": "云溪城", "origin_name": "yunxi"},
            "4": {"town_key": 9, "name": "蜀山", "origin_name": "shushan"},
            "16": {"town_key": 1, "name": "集会所", "origin_name": "jihuisuo"},
            "28": {"town_key": 2, "name": "登仙台", "origin_name": "dengxian"},
            "29": {"town_key": 3, "name": "南天门", "origin_name": "nantian"},
            "31": {"town_key": 1, "name": "仙境", "origin_name": "xianjing"}})");
        files.give("map_npcid_townid.plist", R"({"3": 1, "5": 1, "21": 2})");
        giveTown("qingshi", R"("npcs": [{"npcid": 3, "position_x": 700, "position_y": 450, "name": "a", "plist": "a"},
                                        {"npcid": 5, "position_x": 900, "position_y": 450, "name": "b", "plist": "b"}],
                               "instance_dungeon": [{"tag": 1001, "name": "p"}, {"tag": 1002, "name": "p"}])");
        giveTown("yunxi",
                 R"("npcs": [{"npcid": 21, "position_x": 700, "position_y": 450, "name": "c", "plist": "c"}])");
        for (const char* name : {"jihuisuo", "xianjing"}) giveTown(name, R"("npcs": [])");
        town.emplace(GivenFields{{key::town_id, 1},
                                 {key::last_city_town_id, 1},
                                 {key::town_key, 3},
                                 {key::zv_town_key, 3},
                                 {key::map_towns, gameTable("map_城镇.plist")}},
                     TestTown::lived);
    }
    ~Places() override {
        ZVScene_InstanceDungeon::noteAwardOwed(false);
        town.reset();
        registerStoryPlayer(nullptr);
        ZVRoleHelper::_purgeRelease();
    }

    void giveTown(const std::string& name, const std::string& more) {
        files.give("scene_city_" + name + ".plist", std::string("{") + ground + "," + more + "}");
    }
    void goTo(int townId) {
        world()->enterTown(townId);
        town->wait(changeSeconds);
    }
    void letIn(int x = 300) {
        town->reply("town.enter_town", {{"player_id", 1}, {"rold_id", 1}, {"position_x", x}, {"position_y", 450}});
    }
    // How often it was asked for since the last look at the requests.
    int asked(const std::string& request) {
        return int(
            std::ranges::count_if(town->sent(), [&](const std::string& one) { return one.starts_with(request); }));
    }

    // Stories are noted, and last until endStory().
    void playStories(std::initializer_list<const char*> names) {
        for (const char* name : names) files.give(name, "{}");
        stories.clear();
        registerStoryPlayer([](const Story& story, std::function<void()> ended) {
            stories.push_back(story.file);
            storyEnd = std::move(ended);
        });
    }
    static void endStory() {
        const auto end = storyEnd;  // the next story may take its place
        end();
    }

    static inline Texts stories;
    static inline std::function<void()> storyEnd;
    MemoryTables files;
    std::optional<TestTown> town;
};
