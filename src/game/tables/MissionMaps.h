// Which dungeons there are, and where.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

// The dungeons of a town by id, each with "name" and "boss_img". Null while there is no such map.
Dictionary* missionMap();  // of the town that the player is in, or that his quest leads to
Dictionary* missionMap(const std::string& town);
Dictionary* heroMissionMap(const std::string& town);
Dictionary* heroMissionMap(int town);

struct MissionTown {
    int town = 0;  // 0: not known
    bool hero = false;
};
MissionTown townOfMission(int mission);

std::string townName(int town);  // as in the names of its files

}  // namespace Zelvan
