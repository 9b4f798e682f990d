// Seal souls: where they join the game.
#pragma once

namespace Zelvan {

void registerSoulPanels();

}  // namespace Zelvan
