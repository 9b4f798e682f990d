#include "playground/answers/shared/Battles.h"

#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"
#include "playground/server/Gateway.h"
#include "playground/server/Tables.h"

namespace server {

namespace {
constexpr int monsterPlaces[] = {2, 4, 6, 8, 1, 3, 5, 7, 9};
constexpr int monsterJobs[] = {9, 8, 10, 11};  // striker, guard, caster, archer
constexpr int monsterStunts[] = {188, 71, 27, 34};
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

// Each is as strong as the first of the team. A negative number makes him a monster on the stage.
void addHelpers(Team& team, const std::vector<Monster>& helpers) {
    for (const Monster& helper : helpers) {
        Fighter fighter = team.fighters.front();
        fighter.id = -100 - int(team.fighters.size());
        fighter.sign = helper.sign;
        fighter.name = helper.name;
        fighter.place = *std::ranges::find_if(
            monsterPlaces, [&](int place) { return std::ranges::count(team.fighters, place, &Fighter::place) == 0; });
        team.fighters.push_back(fighter);
    }
}

const json& groupOf(int team) {
    return table("monster_group_" + std::to_string(team));
}

// The first powers are given, so that every such battle has them; chance brings all others in time.
void bringEffects(Call& call, Team& team, std::vector<int> powers, std::vector<int> pearls) {
    const json& stunts = table("map_绝技");
    for (std::size_t i = 0; i < team.fighters.size(); ++i) {
        Fighter& fighter = team.fighters[i];
        fighter.power = i < powers.size() ? powers[i] : call.random(1, lastPower);
        fighter.addons = {call.random(firstAddon, lastAddon)};
        fighter.momentum = call.random(0, 1) * 50 + 50;
        if (!stunts.empty())
            fighter.stunt = std::stoi(std::next(stunts.begin(), call.random(0, int(stunts.size()) - 1)).key());
    }
    team.pearls = std::move(pearls);
}

void showEffects(Call& call, Team& own, Team& foe) {
    constexpr int monsters = 4, thunder = 54, unyielding = 62, taunt = 43, soul = 27, shockWave = 25;
    for (int i = int(foe.fighters.size()); i <= monsters; ++i) {
        Fighter another = foe.fighters.front();
        another.id = -1 - i;
        another.isSubstitute = i == monsters;
        another.place = monsterPlaces[another.isSubstitute ? i - 1 : i];
        foe.fighters.push_back(another);
    }
    foe.fighters.front().health *= 3;  // he must live to revive the others
    bringEffects(call, own, {thunder, unyielding}, {3, 22, 10, 14});
    bringEffects(call, foe, {taunt, soul, shockWave}, {18, 6, 19});
}

// What `Call::publish` has kept; every second one comes packed.
void download(Call& call) {
    const std::string report = call.published(call.num("id"));
    call.page(call.num("id") % 2 == 0 && !report.empty() ? packed(report) : report);
}

const Answers answers = {{"/route.php", download}};
}  // namespace

Team teamOf(json& person, bool inRealm) {
    Team team{numOf(person, inRealm ? "realm_id" : "id"), textOf(person, "nickname")};
    for (const json& role : rolesOf(person))
        if (role["place"] != 0) team.fighters.push_back(fighterOf(person, role));
    team.more = {{"main_role_id", person["role_id"]},
                 {"main_player_role_id", rolesOf(person).front()["player_role_id"]},  // also when he doesn't fight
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
                                .job = monsterJobs[i % std::size(monsterJobs)],
                                .level = hero.level,
                                .place = monsterPlaces[i],
                                .health = hero.attack * blowsToFellMonster,
                                .attack = hero.health / blowsToFellPlayer,
                                .stunt = monsterStunts[i % std::size(monsterStunts)]});
    foe.buff = numOf(groupOf(team), "team_buff_type");
    foe.revivesEvery = numOf(groupOf(team), "fuhuo_bout_number");
    return foe;
}

int combatOf(json& person) {
    int combat = 0;
    for (const Fighter& fighter : teamOf(person).fighters) combat += fighter.attack + fighter.health / 5;
    return combat;
}

json fight(Call& call, Team foe, const std::vector<Monster>& helpers) {
    Team own = teamOf(call.player, call.inRealm);
    addHelpers(own, helpers);
    if (numOf(groupOf(-foe.id), "shows_effects") != 0) showEffects(call, own, foe);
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

json quickDuel(Call& call, Team left, Team right, bool leftWins) {
    constexpr int health = 6000;
    for (Team* team : {&left, &right}) {
        for (Fighter& role : team->fighters) {
            role.health = health;
            role.attack = (team == &left) == leftWins ? health : health / 20;
        }
    }
    return battleReport(left, right, call.random(1, 1000000));
}

bool isWon(const json& report) {
    return report["winner_player_id"] == report["player_data"][0]["player_id"];
}

}  // namespace server
