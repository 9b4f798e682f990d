// What the lists of ordinary and of hero dungeons have in common.
#pragma once

#include "core/Names.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

// The cell that leads to the dungeon of the followed quest, when the list has it.
void showGuideCell(Dictionary* missions, bool hero);
// Tells the dungeon window which dungeon the player came for: his quest's, or one that drops a material.
void pointOutMission(Dictionary* map, bool hero);

}  // namespace Zelvan
