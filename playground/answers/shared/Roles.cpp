/*
 * Keeps a person's roles as records in his "roles" array and works out from them the figures that
 * the game is shown. firstRoles makes the array, and rolesOf hands it out with the main role
 * brought up to date; the lookups by call go through it. roleInfo leaves the record alone and adds
 * up level, worn pieces and second-stage powers in a new object on each call. Experience goes into
 * the player's own figures for the main role, and into the record for a partner, whose levels
 * follow at once.
 */
#include "playground/answers/shared/Roles.h"

#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

namespace server {

namespace {
// Person 7 has 7001 as his main role and 7002 onwards for partners, so a person has room for 999
// ids before they run into the next one's.
constexpr int rolesOfPerson = 1000;  // their ids are apart, for battles between two people
constexpr int firstPartnerKind = 7, lastPartnerKind = 18, highestLevel = 200;
constexpr int firstPartners[] = {1, 3, 8, 0, 0};  // their places; a veteran has so many
constexpr int mainPlace = 5;
constexpr const char* attributes[] = {"strength", "agile", "intellect", "health"};

int firstRoleId(const json& person) {
    return numOf(person, "id") * rolesOfPerson + 1;
}

json newRole(int id, int kind, int level, int place) {
    return {{"player_role_id", id}, {"role_id", kind}, {"level", level}, {"experience", 0},
            {"strength", 0},        {"agile", 0},      {"intellect", 0}, {"health", 0},
            {"place", place},       {"stunt", 0},      {"trans_to", ""}};
}

std::vector<int> idsOf(const std::string& name, int from, int to) {
    std::vector<int> ids;
    // Keys are text, where "10" sorts before "7", hence the sort by number below. A key that
    // doesn't begin with a number becomes 0 and falls out as long as the range starts above 0.
    for (const auto& [key, row] : table(name).items())
        if (const int id = std::atoi(key.c_str()); id >= from && id <= to) ids.push_back(id);
    std::ranges::sort(ids);
    return ids;
}

std::string jobName(const json& kind) {
    static const json names = {{"1", "武圣"}, {"2", "剑灵"}, {"3", "飞羽"}, {"5", "将星"}, {"6", "术士"}};
    return kind.value("job_name", textOf(names, textOf(kind, "job")));
}

void addWornPieces(json& info, const json& person) {
    for (const json& piece : person["items"]) {
        if (piece["worn_by"] != info["player_role_id"]) continue;
        const json& item = rowOf("item", piece["item_id"]);
        // Growth counts from the second level: a piece at upgrade level 1 gives just its basic
        // attributes, one at level 5 adds four times its growth.
        const int levels = numOf(piece, "upgrade_level") - 1, oil = numOf(piece, "gold_oil_id");
        for (const std::string name : attributes)
            info[name] = numOf(info, name) + numOf(item, name) + growthWith(item, oil, name + "_up") * levels;
    }
}

// Of the second stage, which alone has such gains: the highest grade learned. Its first power is on no path.
void addWornPower(json& info, const json& person, const json& role) {
    // Powers 1 to 16 of the table are measured against steps[3], 17 to 32 against steps[4], and so
    // on. Each match replaces the one before, so the highest grade wins only while the table lists
    // grades in rising order.
    constexpr int stepsOfPath = 16, firstPath = 3;
    const json &powers = table("map_second_role_supernatural"), &steps = person["supernatural_steps"];
    json worn = json::object();
    for (int i = 1; i < std::ssize(powers); ++i)
        if (numOf(powers[i], "supernatural_type_id") == numOf(role, "second_power") &&
            numOf(powers[i], "supernatural_level") <= steps[firstPath + (i - 1) / stepsOfPath])
            worn = powers[i];
    for (const char* name : attributes) info[name] = numOf(info, name) + numOf(worn, name);
}

const RemembersMade made[] = {
    {"roles", firstRoles},
    {"player_role_id", [](const json& person) -> json { return firstRoleId(person); }},
    {"last_role_id", [](const json& person) { return firstRoles(person).back()["player_role_id"]; }},
};
}  // namespace

json& rolesOf(json& person) {
    json& roles = person.at("roles");
    // The first record merely mirrors these three figures. They are copied anew on each call, so a
    // change made to them in the record itself is lost at the next one.
    roles.at(0).update(only(person, {"role_id", "level", "experience"}));
    return roles;
}

json& mainRole(Call& call) {
    return rolesOf(call.player)[0];
}

json* findRole(Call& call, int playerRoleId) {
    return findIn(rolesOf(call.player), "player_role_id", playerRoleId);
}

json& addRole(Call& call, int kind, int level) {
    // Raised before use, so the new role gets an id that no earlier one had. The reference
    // returned points into the array and may dangle once another role is added.
    call.add("last_role_id", 1);
    return rolesOf(call.player).emplace_back(newRole(call["last_role_id"], kind, level, 0));
}

// Half of the kinds at most, so that some are left to be recruited.
json firstRoles(const json& person) {
    const int level = numOf(person, "level"), first = firstRoleId(person);
    json roles = json::array({newRole(first, numOf(person, "role_id"), level, mainPlace)});
    if (!isVeteran(person)) return roles;
    const std::vector<int> kinds = idsOf("map_角色", firstPartnerKind, lastPartnerKind);
    // Twelve kinds would allow six, but there are places for five; with five kinds it is three.
    // With no kinds the count is 0, and the loop never divides by their number.
    const int count = static_cast<int>(std::min(std::size(firstPartners), (kinds.size() + 1) / 2));
    // Residents start at different points of the list, so that they don't all have the same
    // partners: id 3 begins with the fourth kind. Others begin with the first.
    const int shift = person.contains("resident") ? numOf(person, "id") : 0;
    // Each partner is seven levels below the one before: a person of level 50 gets 48, 41, 34, 27
    // and 20. Level 1 is the floor.
    for (int i = 0; i < count; ++i)
        roles.push_back(newRole(first + 1 + i, kinds[(i + shift) % kinds.size()], std::max(level - 2 - 7 * i, 1),
                                firstPartners[i]));
    return roles;
}

json roleInfo(const json& person, const json& role) {
    const json& kind = kindOf(role);
    const int level = numOf(role, "level"), job = numOf(kind, "job");
    const bool isMain = role["player_role_id"] == person["player_role_id"];
    const json& stunt = tableRow("map_绝技", stuntOf(role));
    // Each job has one favoured attribute that grows by 4 a level. At level 10, before any gains,
    // job 1 has 20 + 40 = 60 strength where others have 50; health is 300 + 1200 = 1500 for all.
    json info = with(only(role, {"player_role_id", "role_id", "level", "trans_to"}),
                     {{"role_name", textOf(isMain ? person : kind, isMain ? "nickname" : "name")},
                      {"job_id", job},
                      {"job_name", jobName(kind)},
                      {"role_experience", role["experience"]},
                      {"max_experience", experienceFor(level)},
                      {"strength", numOf(role, "strength") + 20 + level * (job == 1 ? 4 : 3)},
                      {"agile", numOf(role, "agile") + 20 + level * (job == 3 ? 4 : 2)},
                      {"intellect", numOf(role, "intellect") + 20 + level * (job == 6 ? 4 : 1)},
                      {"health", numOf(role, "health") + 300 + level * 120},
                      {"stunt_type", textOf(stunt, "name")},
                      {"stunt_discript", textOf(stunt, "des")}});
    // Both add to the figures already in info, so they must run after it is filled. This one also
    // needs its player_role_id to tell whose pieces to count.
    addWornPieces(info, person);
    addWornPower(info, person, role);
    return info;
}

json roleInBrief(const json& person, const json& role) {
    const json info = roleInfo(person, role);
    return with(only(info, {"player_role_id", "role_id", "role_name", "level"}), {{"role_job_id", info["job_id"]}});
}

const json& kindOf(const json& role) {
    return tableRow("map_角色", numOf(role, "role_id"));
}

int stuntOf(const json& role) {
    const int chosen = numOf(role, "stunt");
    return chosen != 0 ? chosen : numOf(kindOf(role), "stunt");
}

void gainExperience(Call& call, json& role, int experience) {
    // The main role's record would be overwritten by rolesOf, so his gain goes to the player's own
    // experience.
    if (role["player_role_id"] == call["player_role_id"]) return call.add("experience", experience);
    role["experience"] = numOf(role, "experience") + experience;
    levelUp(role);
}

json gainExperience(Call& call, int experience) {
    json awards = json::array();
    for (json& role : rolesOf(call.player)) {
        // Those on the bench get nothing. The others each get the full amount; it is not shared
        // out.
        if (role["place"] == 0) continue;
        gainExperience(call, role, experience);
        awards.push_back({{"role_id", role["role_id"]}, {"experience", experience}});
    }
    return awards;
}

void levelUp(json& roleOrPlayer) {
    // Experience counts from the start of the current level, and each step takes off the price of
    // the level left behind. If levels 5 and 6 cost 100 and 150, someone at level 5 with 300 ends
    // at 7 with 50. At the highest level the rest simply stays.
    int level = numOf(roleOrPlayer, "level"), experience = numOf(roleOrPlayer, "experience");
    while (level < highestLevel && experience >= experienceFor(level)) experience -= experienceFor(level++);
    roleOrPlayer.update({{"level", level}, {"experience", experience}});
}

}  // namespace server
