// The garden and the small games: where they join the game.
#pragma once

namespace Zelvan {

void registerFarmPanels();

}  // namespace Zelvan
