// What the mission panel lists, and the rules by which it does.
#pragma once

#include "core/Names.h"

#include <string>
#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

struct Mission {
    int id = 0;  // 0: locked
    bool isHero = false, isBoss = false, isCleared = false;
    bool canChallenge = false;  // a hero mission, once more today
    int rank = 0;               // the best one: '#', '$' or '%'
};
using Missions = std::vector<Mission>;

// Those that the server lists, then locked ones until there are as many as the town's map has.
Missions missionsFrom(Dictionary* list, Dictionary* map, bool hero);

// The place of the mission that a bubble points at, or -1. Unless it must be that very one, the last open mission
// stands in for one that is still locked.
int bubblePlace(const Missions& missions, int wanted, bool exactly);

// "紫电套装，玄鳞套装制作卷轴"; empty when the missions of this map drop nothing.
std::string dropsText(Dictionary* heroMap);

// The towns whose hero missions come before and after those of this one; 0: none.
struct NeighbourTowns {
    int previous = 0, next = 0;
};
NeighbourTowns neighbourTowns(Dictionary* towns, int town, int camp, int highestTown);

}  // namespace Zelvan
