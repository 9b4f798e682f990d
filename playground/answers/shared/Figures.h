// The player's figures: level, experience, coins, ingot, power (his stamina), fame, skill, state_point, vip_level,
// town_key, camp_id, transport, avatar. An answer only changes them, `call.add("coins", 500)`; after it the game is
// told what is new, levels rise and functions open.
#pragma once

#include "playground/server/Call.h"

namespace server {

// Takes the price. When he has less it replies with that result instead, and gives false.
bool pay(Call& call, const std::string& figure, long long price, int refusal);

void tellFigures(Call& call);  // at once, for a game that must know them before the reply

int experienceFor(int level);  // what it takes to leave that level

}  // namespace server
