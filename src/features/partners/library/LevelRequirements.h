// What a level of the library asks of the player.
#pragma once

#include "core/Names.h"

#include <array>
#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

struct LibraryStanding {
    int playerLevel = 0, xian = 0;
    std::array<int, 3> jobLevels{}, naturalLevels{};  // by tab
};

struct LevelRequirement {
    std::string desc;  // under the point: what is lacking, or else the price
    bool pass = false;
    std::string refusal;  // the hint for one who tries anyway
};

LevelRequirement required_by_library_info(Dictionary* level, const LibraryStanding& player);

}  // namespace Zelvan
