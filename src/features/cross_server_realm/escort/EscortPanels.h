// The escort's panels, windows and tips: where they join the game.
#pragma once

namespace Zelvan {

void registerEscortPanels();

}  // namespace Zelvan
