// The role in play: its identity, and what the game remembers of it. Main thread.
#pragma once

#include <string>

namespace Zelvan {

// A fresh character uuid, stored as this phone's: nothing of the last role goes along. Whoever knows it can log in as
// the role: never log it.
std::string newIdentity();

// Before another role, or a new one, comes into play.
void clearRoleSession();
// What a subsystem keeps of the role besides world keys, emptied with it.
void registerRoleMemory(void (*forget)());

}  // namespace Zelvan
