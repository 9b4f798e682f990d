// Fate stones and souls: where they join the game.
#pragma once

namespace Zelvan {

void registerFatePanels();

}  // namespace Zelvan
