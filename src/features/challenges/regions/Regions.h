// What the map of the nine regions and a realm's window have in common.
#pragma once

#include "core/Names.h"

#include <functional>
#include <string>

namespace engine {
class Dictionary;
class Node;
}  // namespace engine

namespace Zelvan {

class ZV_FightStage;
class ZVWindows;

using NineRegionsType = int;  // a realm from 1 to 9, or the hidden level

namespace regions {

inline constexpr NineRegionsType hidden = 0, last = 9;
inline constexpr int levels = 10;
inline constexpr char sheet[] = "ui_nine_regions", frameSheet[] = "ui_nine_regions_bg";

// The unrolled scroll that fills the screen, and the close button at the window's "close_x" and "close_y".
void unrollScroll(ZVWindows* window);
// A tablet's screen is narrower than the maps. With all that lies on it.
void fitMap(Node* map);

// Plays the reports of a reply's "challenge_list", which each entry keeps under this name, in the realm's scenery.
// `result` tells the stage the awards. False, and nothing opens, without a report or while a battle is on.
bool startWaves(Dictionary* reply, const std::string& reportName, NineRegionsType realm,
                const std::function<void(ZV_FightStage*)>& result);

}  // namespace regions
}  // namespace Zelvan
