// The dragon pet's growth: ten levels of ten stages each, with their names, bonuses, costs and requirements.
// What the table lacks reads as 0 or "".
#pragma once

#include "core/Names.h"
#include "engine/geometry/Color3.h"

#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan::PetLevels {

inline constexpr int levels = 10, stagesPerLevel = 10;

struct Growth {
    int level = 0, stage = 0;
    int overallStage() const { return (level - 1) * stagesPerLevel + stage; }
    bool operator==(const Growth&) const = default;
};

std::string display_name_by_lv(int level);
std::string origin_name_by_lv(int level);  // the name of its pictures
std::string description_by_lv(int level);  // what this level brings
Color3 color_by_lv(int level);

// {"attack", "defense", "health"} of all stages up to this one; null for level 0.
Dictionary* addition_by_lv(int level, int stage);
int require_exp_by_stage(int overallStage);

int require_level_by_lv(int level);             // the player's level
int allow_lv_by_player_level(int playerLevel);  // the first pet level that he has not reached; 0 when there is none
// How a pet looks and fights: one that has outgrown its master falls back to stage 1 of the level that caps it.
Growth effectiveGrowth(Growth growth, int playerLevel);

}  // namespace Zelvan::PetLevels
