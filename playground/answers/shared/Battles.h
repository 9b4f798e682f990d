// The player's battles. He wins them all, until a play says `set wins_battles 0`.
#pragma once

#include "playground/server/BattleReport.h"
#include "playground/server/Call.h"

namespace server {

struct Monster {
    std::string sign, name;  // its action file is monster_<sign>, as a world boss boss_<sign>
};

Team teamOf(json& person, bool inRealm = false);                               // those in his formation
Team monstersFor(Call& call, int team, const std::vector<Monster>& monsters);  // up to nine, a match for the player
int combatOf(json& person);                                                    // his strength in one number

// The record "battle", the player on the left, with helpers in free places of his formation. Most replies want it as
// {"war_result", json::array({report})}.
json fight(Call& call, Team foe, const std::vector<Monster>& helpers = {});
json quickDuel(Call& call, Team left, Team right, bool leftWins);  // of any two, decided in a few blows
bool isWon(const json& report);                                    // by the left team

}  // namespace server
