// The dungeons, as the game's own tables and scene files describe them.
#pragma once

#include "playground/server/Call.h"

namespace server {

std::vector<int> missionsOf(int town, bool forHeroes);
json monstersOf(int mission);  // the "monster" list of its scene file; empty for one that doesn't exist

}  // namespace server
