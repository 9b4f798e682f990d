// The tower's realms and floors, apart from its widgets.
#pragma once

#include <string>

namespace Zelvan::tower {

inline constexpr int realms = 6, floors = 25;
inline constexpr int turn = floors + 1;  // the unit on top, which leads to the next realm

std::string realmName(int realm);  // empty outside 1 to 6

// What to ask a player who is about to enter a realm above his level; empty when there is nothing to ask.
std::string levelWarning(int realm, int floor, int playerLevel);

// Any thread. Downloads what the list of a floor's battle names; many floors have no list.
void fetchBattleFiles(int realm, int floor);

}  // namespace Zelvan::tower
