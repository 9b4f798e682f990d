// Buying stamina, which the head-up display, the choice of dungeons and the assistant all offer.
#pragma once

#include <functional>

namespace Zelvan {

// True when it is full, and the player has been told so.
bool refuseFullStamina();
// Asks for the price, or tells that today's purchases are used up.
void offerStamina(bool hasBuysLeft, int ingots, int points, std::function<void()> buy);

}  // namespace Zelvan
