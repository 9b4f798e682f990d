// Roles, bag and equipment: where they join the game.
#pragma once

namespace Zelvan {

void registerBagPanels();

}  // namespace Zelvan
