// The ways into activities that the strip, the board and the assistant share.
#pragma once

namespace Zelvan {

// In scenes of their own.
void openArena();
void openMelee();

// In the faction's town, to which the player goes first.
void openFactionGod();
void openFactionFeast();

}  // namespace Zelvan
