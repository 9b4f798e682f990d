// Two things must have come before an NPC speaks: the player's figure, and the list of what the NPC offers.
#pragma once

namespace Zelvan {

// The player sets out: neither has come, and the list is asked for.
void headForNpc(int npcId);
// Called for each of them; the second one opens the window. "request_quest_by_npc" tells whether one is there.
void meetNpc(int npcId);

}  // namespace Zelvan
