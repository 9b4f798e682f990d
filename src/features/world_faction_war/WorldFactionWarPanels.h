// The world faction war: where they join the game.
#pragma once

namespace Zelvan {

void registerWorldFactionWarPanels();

}  // namespace Zelvan
