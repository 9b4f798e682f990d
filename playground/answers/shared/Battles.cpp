#include "playground/answers/shared/Battles.h"

#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"

namespace server {

namespace {
constexpr int monsterPlaces[] = {2, 4, 6, 8, 1, 3, 5, 7, 9};
constexpr int blowsToFellMonster = 3, blowsToFellPlayer = 12;
constexpr int attempts = 40;

const Remembers winsBattles("wins_battles", 1);

Fighter fighterOf(const json& person, const json& role) {
    const json info = roleInfo(person, role);
    return {.id = role["player_role_id"],
            .sign = textOf(kindOf(role), "sign"),
            .name = info["role_name"],
            .job = info["job_id"],
            .level = role["level"],
            .place = role["place"],
            .health = info["health"],
            .attack = 5 * (numOf(info, "strength") + numOf(info, "agile") + numOf(info, "intellect")),
            .stunt = stuntOf(role)};
}

void weaken(Team& team) {
    for (Fighter& fighter : team.fighters) fighter.attack /= 2;
}

void strengthen(Team& team) {
    for (Fighter& fighter : team.fighters) fighter.attack += std::min(fighter.attack / 2 + 1, 1000000);
}

// Downloads of what `Call::publish` has kept.
const Answers answers = {{"/route.php", [](Call& call) { call.page(call.published(call.num("id"))); }}};
}  // namespace

Team teamOf(json& person, bool inRealm) {
    Team team{numOf(person, inRealm ? "realm_id" : "id"), textOf(person, "nickname")};
    for (const json& role : rolesOf(person))
        if (role["place"] != 0) team.fighters.push_back(fighterOf(person, role));
    team.more = {{"main_role_id", person["role_id"]},
                 {"equip_item_id", person["equip_item_id"]},
                 {"pet_level", numOf(person, "pet_level")},
                 {"pet_step", numOf(person, "pet_stage")}};
    return team;
}

Team monstersFor(Call& call, int team, const std::vector<Monster>& monsters) {
    const Fighter hero = fighterOf(call.player, mainRole(call));
    Team foe{-team, monsters.at(0).name};
    for (std::size_t i = 0; i < std::min(monsters.size(), std::size(monsterPlaces)); ++i)
        foe.fighters.push_back({.id = -1 - static_cast<int>(i),
                                .sign = monsters[i].sign,
                                .name = monsters[i].name,
                                .level = hero.level,
                                .place = monsterPlaces[i],
                                .health = hero.attack * blowsToFellMonster,
                                .attack = hero.health / blowsToFellPlayer});
    return foe;
}

int combatOf(json& person) {
    int combat = 0;
    for (const Fighter& fighter : teamOf(person).fighters) combat += fighter.attack + fighter.health / 5;
    return combat;
}

json fight(Call& call, Team foe) {
    Team own = teamOf(call.player, call.inRealm);
    const bool mustWin = call.num("wins_battles") != 0;
    const unsigned seed = call.random(1, 1000000);
    json report = battleReport(own, foe, seed);
    for (int attempt = 1; attempt < attempts && isWon(report) != mustWin; ++attempt) {
        strengthen(mustWin ? own : foe);
        weaken(mustWin ? foe : own);
        report = battleReport(own, foe, seed + attempt);
    }
    return report;
}

bool isWon(const json& report) {
    return report["winner_player_id"] == report["player_data"][0]["player_id"];
}

}  // namespace server
