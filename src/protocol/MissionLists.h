// What the lists of ordinary and of hero dungeons have in common.
#pragma once

#include "core/Names.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZVContentPlaneBase;

// The cell that leads to the dungeon of the followed quest, when the list has it.
void showGuideCell(Dictionary* missions, bool hero);
// The open dungeon window, if the list is for it. The tracker asks for lists too, also while the window is open.
ZVContentPlaneBase* dungeonWindowFor(Dictionary* missions, bool hero);
// Tells the dungeon window which dungeon the player came for: his quest's, or one that drops a material.
void pointOutMission(Dictionary* map, bool hero);

}  // namespace Zelvan
