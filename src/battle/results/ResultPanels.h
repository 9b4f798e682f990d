// The windows that follow a battle: where they join the game.
#pragma once

namespace Zelvan {

void registerResultPanels();

}  // namespace Zelvan
