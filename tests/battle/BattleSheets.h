// The least that a battle needs to take its time: one figure, "Test", one stunt animation, and the stage's effects.
#pragma once

#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "tests/support/MemoryTables.h"

// Lists come as dictionaries with the keys "0", "1", …
inline engine::Dictionary* asReceived(const nlohmann::json& value) {
    // Walks through the JSON and calls itself for nested objects and lists; for a list, items()
    // gives the positions as keys. What is neither nested nor a string is read as an int, so a
    // null would throw.
    engine::Dictionary* received = engine::Dictionary::create();
    for (const auto& [key, member] : value.items()) {
        if (member.is_structured())
            received->set(asReceived(member), key);
        else if (member.is_string())
            received->set(Zelvan::box(member.get<std::string>()), key);
        else
            received->set(Zelvan::box(member.get<int>()), key);
    }
    return received;
}

inline void giveBattleSheets(MemoryTables& files) {
    // Each sheet has the same five empty frames, enough to give an animation a length without
    // pictures.
    for (const char* sheet : {"test_figure", "test_stunt", "enter_war_effect", "特效_战场龙_攻击", "特效_战场龙_防守",
                              "特效_神通_复活", "特效_神通_震荡波炸开", "特效_神通_雷神降临", "特效_替补_上场"})
        files.give(std::string(sheet) + ".plist", R"({"frames": {"0": {}, "1": {}, "2": {}, "3": {}, "4": {}}})");

    // One description serves the four actions of each figure, so they all last equally long.
    const char* action = R"({"actionplist": "test_figure.plist", "duration": 0.5, "face": 1,
                             "attrs": {"width": 64, "height": 64, "x": 32, "y": 60, "actiontime": 0.2}})";
    for (const char* file : {"role_Test", "role_Test_T0", "monster_Test", "role_YuanYing"})
        files.give(
            std::string(file) + ".plist",
            Zelvan::formatText(R"({"action": {"stand": %s, "stand_battle": %s, "attack": %s, "beattacked": %s}})",
                               action, action, action, action));

    const char* part = R"({"actionplist": "test_stunt.plist", "face": 1})";
    files.give("stunt.plist", Zelvan::formatText(R"({"effect": {"attack": %s, "target": %s}})", part, part));
    // Starts as null and becomes an object with the first text key, so the ids stay keys and don't
    // turn into list positions. The ids 1 to 228 share the one sheet stunt.plist.
    nlohmann::json stunts;
    for (int id = 1; id <= 228; ++id) stunts[std::to_string(id)] = {{"plist", "stunt"}};
    files.give("map_绝技.plist", stunts.dump());
}
