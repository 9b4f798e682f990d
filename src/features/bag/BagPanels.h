// Roles, bag and equipment: where they join the game.
#pragma once

namespace Zelvan {

namespace panel {
inline constexpr int roleTrainingPlane = 3;
inline constexpr int roleBagLeftContentTemplate = 4;
inline constexpr int roleListContentTemplate = 108;
inline constexpr int itemFactureReel = 118;
inline constexpr int convertItem = 120;
inline constexpr int convertableItem = 121;
inline constexpr int elixirPlane = 141;
inline constexpr int upgradeEquipPage = 151;
inline constexpr int oilUse = 183;
inline constexpr int oilUseGoods = 185;
inline constexpr int oilExchangePage = 186;
}  // namespace panel

void registerBagPanels();

}  // namespace Zelvan
