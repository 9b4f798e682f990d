// The dungeons, as the game's own tables and scene files describe them.
#pragma once

#include "playground/server/Call.h"

namespace server {

inline constexpr int powerPerMission = 5, threeStars = '#';  // the next characters are two and one

std::vector<int> missionsOf(int town, bool forHeroes);
std::vector<int> openMissions(Call& call, int town, bool forHeroes);  // up to the one after the last he has cleared
json monstersOf(int mission);         // the "monster" list of its scene file; empty for one that doesn't exist
int rankOf(Call& call, int mission);  // the best of his ratings; 0: he hasn't cleared it
int lootOf(int mission);              // an item: for heroes the scroll that its card names

// What a fight and a whole dungeon bring, with the gods' blessings while he has some. Each dungeon uses up one of both.
int missionExperience(Call& call);
int missionCoins(Call& call);
void spendBlessings(Call& call);

}  // namespace server
