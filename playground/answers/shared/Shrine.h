// Rulai's shrine, as the escorts feel it.
#pragma once

#include "playground/server/Call.h"

namespace server {

int incenseBonus(Call& call);       // percent more fame for the player's escorts
int manifestationLeft(Call& call);  // seconds

}  // namespace server
