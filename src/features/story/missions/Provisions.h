// What a player needs for a dungeon: stamina, and room in the bag.
#pragma once

#include "core/Names.h"

#include <functional>
#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

inline constexpr int staminaPerMission = 5;

int stamina();  // the extra one included
// Who lacks the ingots for stamina isn't told what is on offer next.
bool tellsOffer(Dictionary* buyPowerReply);

// With hardly any room left the player is asked first.
void askIfBagFull(const std::string& question, std::function<void()> go);
void askBeforeSweep(std::function<void()> go);

}  // namespace Zelvan
