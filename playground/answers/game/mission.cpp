// A dungeon: its fights, its rating and its box. Clearing one raises mission.cleared.
#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Battles.h"
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Missions.h"
#include "playground/answers/shared/Roles.h"
#include "playground/answers/shared/Sweeps.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { entered = 0, tooTired = 38 };
constexpr int ratingSkill = 60;

const Remembers remembered[] = {{"mission_id", 0},
                                {"mission_box_is_full", false},
                                {"mission_loot_left", json::array()},  // the bag had no room
                                {"mission_ranks", json::object()},
                                {"missions_cleared", json::array(), json::array({1, 11, 12, 13, 14, 101, 102})}};

void list(Call& call) {
    json missions = json::array();
    for (const int id : openMissions(call, call.num("town_id"), false)) {
        const int rank = rankOf(call, id);
        missions.push_back({{"mission_id", id},
                            {"status", int(rank != 0)},
                            {"rank", rank},
                            {"is_boss", int(monstersOf(id).size() > 1)}});
    }
    call.reply({{"missions", missions}});
}

// Each defeat within a dungeon costs marks and a star.
const Remembers defeats("mission_defeats", 0);

void enter(Call& call) {
    call["mission_defeats"] = 0;
    call["mission_id"] = call.num("mission_id");
    if (call.num("power") < powerPerMission && spendPower(call)) return call.result(entered);  // on his extra stamina
    if (pay(call, "power", powerPerMission, tooTired)) call.result(entered);
}

int slips(Call& call) {
    return std::min(call.num("mission_defeats"), 2);
}

void clear(Call& call) {
    const int id = call["mission_id"], rank = threeStars + slips(call), best = rankOf(call, id);
    if (best == 0) call["missions_cleared"].push_back(id);
    if (best == 0 || rank < best) call["mission_ranks"][std::to_string(id)] = rank;
    call["mission_box_is_full"] = true;
    call.raise("mission.cleared", {{"mission_id", call["mission_id"]}});
}

// Monsters leave one or two kinds of plain materials, as far as the bag has room.
json dropsOf(Call& call) {
    constexpr int firstMaterial = 301, materials = 3;
    json drops = json::array();
    for (int kind = call.random(0, 1); kind >= 0; --kind) {
        const int item = firstMaterial + kind * materials + call.random(0, materials - 1), number = call.random(1, 3);
        if (Bag(call).add(item, number)) drops.push_back({{"item_id", item}, {"number", number}});
    }
    return drops;
}

void fightMonster(Call& call) {
    json monsters = monstersOf(call["mission_id"]);
    const json* met = findIn(monsters, "id", call.num("monster_team_id"));
    if (!met) return call.reply();
    const Monster monster{textOf(*met, "plist").substr(std::string("monster_").size()), textOf(*met, "name")};
    const json report = fight(call, monstersFor(call, numOf(*met, "id"), {monster, monster}));
    json result = {{"war_result", json::array({report})}};
    if (isWon(report)) {
        result["award_experience"] = gainExperience(call, missionExperience(call));
        result["success_award_item"] = dropsOf(call);
        if (met == &monsters.back()) clear(call);
    } else {
        call.add("mission_defeats", 1);
    }
    call.reply({{"fight_monster_result", result}});
}

void rate(Call& call) {
    const int attack = 100 - 20 * slips(call), defence = attack - 20, experience = missionExperience(call);
    json partners = json::array();
    for (const json& role : rolesOf(call.player))
        if (role["place"] != 0 && &role != &mainRole(call))
            partners.push_back({{"role_id", role["role_id"]}, {"award_experience", experience}});
    call.reply({{"attack_score", attack},
                {"defense_score", defence},
                {"score", (attack + defence) / 2},
                {"score_flag", threeStars + slips(call)},
                {"award_experience", experience},
                {"award_skill", ratingSkill},
                {"role_award_exp_list", partners}});
}

int ingotsInBox(Call& call) {
    constexpr int behindABoss = 5;
    return monstersOf(call["mission_id"]).size() > 1 ? behindABoss : 0;
}

void openBox(Call& call) {
    call.reply({{"award_coin", missionCoins(call)},
                {"ingot", ingotsInBox(call)},
                {"award_item", json::array({{{"item_id", lootOf(call["mission_id"])}, {"number", 1}}})}});
}

// The game asks several times for one box, and in each town again while a full bag keeps it without an answer.
void pickUp(Call& call) {
    json& loot = call["mission_loot_left"];
    if (call["mission_box_is_full"] == true) {
        call["mission_box_is_full"] = false;
        call.add("coins", missionCoins(call));
        call.add("ingot", ingotsInBox(call));
        call.add("skill", ratingSkill);
        gainExperience(call, missionExperience(call));
        spendBlessings(call);
        loot.push_back(lootOf(call["mission_id"]));
    }
    std::erase_if(loot.get_ref<json::array_t&>(), [&](const json& item) { return Bag(call).add(item); });
    if (loot.empty()) call.reply();
}

const Answers answers = {
    {"mission.get_sections", list},
    {"mission.enter_mission", enter},
    {"mission.fight_monster", fightMonster},
    {"mission.rank_mission", rate},
    {"mission.open_box", openBox},
    {"mission.pickup_award", pickUp},
    {"mission.sign_play_mission_video", [](Call& call) { call.reply(); }},
};
}  // namespace
