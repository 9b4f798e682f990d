// Factions: where they join the game.
#pragma once

namespace Zelvan {

void registerFactionPanels();

}  // namespace Zelvan
