// The dungeons, as the game's own tables and scene files describe them.
#pragma once

#include "playground/server/Call.h"

namespace server {

inline constexpr int powerPerMission = 5, threeStars = '#';

std::vector<int> missionsOf(int town, bool forHeroes);
std::vector<int> openMissions(Call& call, int town, bool forHeroes);  // up to the one after the last he has cleared
json monstersOf(int mission);  // the "monster" list of its scene file; empty for one that doesn't exist

}  // namespace server
