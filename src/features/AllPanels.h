// Every subsystem's panels, registered at the start of the game.
#pragma once

namespace Zelvan {

void registerAllPanels();
// Only those of the floors beneath the features.
void registerCommonPanels();

}  // namespace Zelvan
