// Two things must have come before an NPC speaks: the player's figure, and the list of what the NPC offers.
#pragma once

namespace Zelvan {

// Called for each of them; the second one opens the window. "request_quest_by_npc" tells whether one is there.
void meetNpc(int npcId);

}  // namespace Zelvan
