// What a player needs for a dungeon: stamina, and room in the bag.
#pragma once

#include <functional>
#include <string>

namespace Zelvan {

inline constexpr int staminaPerMission = 5;

int stamina();  // the extra one included

// With hardly any room left the player is asked first.
void askIfBagFull(const std::string& question, std::function<void()> go);
void askBeforeSweep(std::function<void()> go);

}  // namespace Zelvan
