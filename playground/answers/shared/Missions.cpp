/*
 * Finds dungeons and their contents in the game's tables, and works out what a run brings the
 * player. monstersOf and lootOf reach a mission's row through rowOf, while progress is read from
 * the player's missions_cleared and mission_ranks. Experience and coins depend on counters that
 * spendBlessings lowers, so read both gains before calling it.
 */
#include "playground/answers/shared/Missions.h"

#include "playground/server/Tables.h"

namespace server {

namespace {
constexpr int plainLoot = 7, coins = 800, experience = 120;

// The gods are the faction's own and that of war.
constexpr struct {
    const char *left, *news;
    int result;
} blessings[] = {{"god_blessings", "faction.blessing_count_change", 36},
                 {"worship_blessings", "worship_mars.blessing_times_and_exp_add_notify", 6}};

// Rows are spread over one table per town and difficulty. The town's origin_name, with a suffix
// for a hero mission, completes the table's name.
const json& rowOf(int mission) {
    const json& place = tableRow("missionid2townid", mission);
    const std::string town = textOf(tableRow("map_城镇", numOf(place, "town_id")), "origin_name");
    return tableRow("instance_map_" + town + (numOf(place, "is_hero") ? "_精英" : ""), mission);
}
}  // namespace

std::vector<int> missionsOf(int town, bool forHeroes) {
    std::vector<int> missions;
    for (const auto& [id, place] : table("missionid2townid").items())
        if (numOf(place, "town_id") == town && numOf(place, "is_hero") == forHeroes) missions.push_back(std::stoi(id));
    std::ranges::sort(missions);
    return missions;
}

std::vector<int> openMissions(Call& call, int town, bool forHeroes) {
    std::vector<int> missions = missionsOf(town, forHeroes);
    // Drops the last while neither it nor the one before it is cleared. Of 1, 2, 3, 4 with only 2
    // cleared, 4 goes and 3 stays. With none cleared the first remains.
    while (missions.size() > 1 && !holds(call["missions_cleared"], missions.back()) &&
           !holds(call["missions_cleared"], missions[missions.size() - 2]))
        missions.pop_back();
    return missions;
}

json monstersOf(int mission) {
    const std::string name = textOf(rowOf(mission), "origin_name");
    const json& scene = table("scene_instancedungeon_" + std::to_string(mission) + "_" + name);
    return scene.contains("monster") ? scene["monster"] : json::array();
}

int rankOf(Call& call, int mission) {
    if (!holds(call["missions_cleared"], mission)) return 0;
    // A cleared mission without a noted rank counts as three stars.
    return call["mission_ranks"].value(std::to_string(mission), int(threeStars));
}

int lootOf(int mission) {
    const json drops = rowOf(mission).value("drop_item", json::array());
    return drops.empty() ? plainLoot : std::stoi(drops[0].get<std::string>());
}

int missionExperience(Call& call) {
    // The product comes first, as 120 / 100 alone is 1 in whole numbers: 120 becomes 144.
    return call.num("worship_blessings") > 0 ? experience * 120 / 100 : experience;
}

int missionCoins(Call& call) {
    return call.num("god_blessings") > 0 ? coins * 110 / 100 : coins;
}

void spendBlessings(Call& call) {
    for (const auto& [left, news, result] : blessings) {
        // Skipped at zero, so that no counter is lowered from there and no news of it goes out.
        if (call.num(left) == 0) continue;
        call.add(left, -1);
        call.push(news, {{"result", result}, {"value", call[left]}});
    }
}

}  // namespace server
