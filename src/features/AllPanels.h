// Every subsystem's panels, registered at the start of the game.
#pragma once

namespace Zelvan {

void registerAllPanels();

}
