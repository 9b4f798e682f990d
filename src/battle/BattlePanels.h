// The battle stage and its results: where they join the game.
#pragma once

namespace Zelvan {

void registerBattlePanels();

}  // namespace Zelvan
