// Shops, recharge and rewards: where they join the game.
#pragma once

namespace Zelvan {

void registerShopPanels();

}  // namespace Zelvan
