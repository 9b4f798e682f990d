// Two things must have come before an NPC speaks: the player's figure, and the list of what the NPC offers.
#pragma once

namespace Zelvan {

enum class Comer { nobody, player, offers };

// The player sets out: neither has come, and the list is asked for.
void headForNpc(int npcId);
// When both have come, the window opens. A second list, for a second tap on the way, doesn't bring the player there.
void meetNpc(int npcId, Comer comer);
// The player has opened a window on his way: an arrival leaves it to him. A tip beside something is none.
bool hasOpenedWindow();
// His open window greets anew, and the list of what he offers now is asked for.
void greetAgain();

}  // namespace Zelvan
