// A dungeon: its fights, its rating and its box. Clearing one raises mission.cleared.
#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Battles.h"
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Missions.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { entered = 0, tooTired = 38 };
constexpr int experiencePerFight = 120;
constexpr int boxCoins = 800, boxItem = 7, ratingSkill = 60;

const Remembers remembered[] = {{"mission_id", 0},
                                {"mission_box_is_full", false},
                                {"missions_cleared", json::array(), json::array({1, 11, 12, 13, 14, 101, 102})}};

void list(Call& call) {
    json missions = json::array();
    for (const int id : openMissions(call, call.num("town_id"), false)) {
        const bool isCleared = holds(call["missions_cleared"], id);
        missions.push_back({{"mission_id", id},
                            {"status", int(isCleared)},
                            {"rank", isCleared ? threeStars : 0},
                            {"is_boss", int(monstersOf(id).size() > 1)}});
    }
    call.reply({{"missions", missions}});
}

void enter(Call& call) {
    call["mission_id"] = call.num("mission_id");
    if (pay(call, "power", powerPerMission, tooTired)) call.result(entered);
}

void clear(Call& call) {
    if (!holds(call["missions_cleared"], call["mission_id"])) call["missions_cleared"].push_back(call["mission_id"]);
    call["mission_box_is_full"] = true;
    call.raise("mission.cleared", {{"mission_id", call["mission_id"]}});
}

void fightMonster(Call& call) {
    json monsters = monstersOf(call["mission_id"]);
    const json* met = findIn(monsters, "id", call.num("monster_team_id"));
    if (!met) return call.reply();
    const Monster monster{textOf(*met, "plist").substr(std::string("monster_").size()), textOf(*met, "name")};
    const json report = fight(call, monstersFor(call, numOf(*met, "id"), {monster, monster}));
    json result = {{"war_result", json::array({report})}};
    if (isWon(report)) result["award_experience"] = gainExperience(call, experiencePerFight);
    if (isWon(report) && met == &monsters.back()) clear(call);
    call.reply({{"fight_monster_result", result}});
}

void rate(Call& call) {
    call.reply({{"attack_score", 100},
                {"defense_score", 80},
                {"score", 90},
                {"score_flag", threeStars},
                {"award_experience", experiencePerFight},
                {"award_skill", ratingSkill}});
}

void openBox(Call& call) {
    call.reply({{"award_coin", boxCoins}, {"award_item", json::array({{{"item_id", boxItem}, {"number", 1}}})}});
}

// The game asks several times for one box.
void pickUp(Call& call) {
    if (call["mission_box_is_full"] == true) {
        call["mission_box_is_full"] = false;
        call.add("coins", boxCoins);
        call.add("skill", ratingSkill);
        Bag(call).add(boxItem);
    }
    call.reply();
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
