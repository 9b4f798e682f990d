// Which functions of the game are open: all for a veteran; for a newcomer they come with levels and quests, and the
// game is told. A play takes some away with `set functions_closed [70]`, and lets one fly in with `set functions_new
// [24]`.
#pragma once

#include "playground/server/Call.h"

namespace server {

bool isOpen(const json& player, int function);

}  // namespace server
