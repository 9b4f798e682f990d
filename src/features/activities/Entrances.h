// The ways into activities that the strip, the board and the assistant share. Both lead out of the town.
#pragma once

namespace Zelvan {

void openArena();
void openMelee();

}  // namespace Zelvan
