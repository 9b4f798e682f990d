// The achievements of the game's table, and which of them the player has.
#pragma once

#include "core/Names.h"

#include <optional>
#include <string>
#include <vector>

namespace engine {
class Object;
}

namespace Zelvan {

struct Achievement {
    std::string name, description;
    int points = 0;
    bool completed = false;
};

std::vector<Achievement> allAchievements(Object* playerRecords);  // in the table's order
std::optional<Achievement> completedAchievement(int id);

}  // namespace Zelvan
