/*
 * Finds the dungeon table of a town by the town's name, and the town of a dungeon by the dungeon's
 * id. Where only a town's id is given, the world's town table supplies the name used in the file
 * name.
 */
#include "game/tables/MissionMaps.h"

#include "core/Tables.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/files/Files.h"

namespace Zelvan {

Dictionary* missionMap() {
    return worldDict(worldValue(key::autoQuest) ? key::instance_map_quest : key::instance_map);
}

// Not every town has dungeons.
Dictionary* missionMap(const std::string& town) {
    const std::string file = "instance_map_" + town + ".plist";
    return Files::exists(file) ? gameTable(file) : nullptr;
}

Dictionary* heroMissionMap(const std::string& town) {
    return missionMap(town + "_精英");
}

Dictionary* heroMissionMap(int town) {
    // An empty name must stop here, or it would be built into the file name
    // "instance_map__精英.plist".
    const std::string name = textOf(dictOf(worldDict(key::map_towns), std::to_string(town)), "origin_name");
    return name.empty() ? nullptr : heroMissionMap(name);
}

// A row is the town's id, or a dictionary that also tells heroes' dungeons.
MissionTown townOfMission(int mission) {
    Object* row = memberOf(gameTable("missionid2townid.plist"), std::to_string(mission));
    // The dictionary form is tried first; a plain row of 12 falls through and gives town 12, not a
    // heroes' dungeon.
    if (Dictionary* both = dictOf(row)) return {numOf(both, "town_id"), boolOf(both, "is_hero")};
    return {numOf(row), false};
}

std::string townName(int town) {
    Dictionary* row = dictOf(worldDict(key::map_towns), std::to_string(town));
    const std::string name = textOf(row, "origin_name");
    return name.empty() ? textOf(row, "name") : name;
}

}  // namespace Zelvan
