#include "playground/answers/shared/Missions.h"

#include "playground/server/Tables.h"

namespace server {

std::vector<int> missionsOf(int town, bool forHeroes) {
    std::vector<int> missions;
    for (const auto& [id, place] : table("missionid2townid").items())
        if (numOf(place, "town_id") == town && numOf(place, "is_hero") == forHeroes) missions.push_back(std::stoi(id));
    std::ranges::sort(missions);
    return missions;
}

std::vector<int> openMissions(Call& call, int town, bool forHeroes) {
    std::vector<int> missions = missionsOf(town, forHeroes);
    while (missions.size() > 1 && !holds(call["missions_cleared"], missions.back()) &&
           !holds(call["missions_cleared"], missions[missions.size() - 2]))
        missions.pop_back();
    return missions;
}

json monstersOf(int mission) {
    const json& place = tableRow("missionid2townid", mission);
    const std::string town = textOf(tableRow("map_城镇", numOf(place, "town_id")), "origin_name");
    const json& row = tableRow("instance_map_" + town + (numOf(place, "is_hero") ? "_精英" : ""), mission);
    const json& scene = table("scene_instancedungeon_" + std::to_string(mission) + "_" + textOf(row, "origin_name"));
    return scene.contains("monster") ? scene["monster"] : json::array();
}

}  // namespace server
