// What the pet's windows say about it, and who may train it for ingots.
#pragma once

#include "game/tables/PetLevels.h"

namespace Zelvan {

bool mayTrainPetForIngots();

// "第三变", of level 4.
std::string transformationName(int level);
// The markup of a hint: what this level brought; "" when the table lacks it.
std::string transformationText(int level);
// The markup that tells a player why his pet is held back; "" when it is not.
std::string petCautionText(int petLevel, int playerLevel);

}  // namespace Zelvan
