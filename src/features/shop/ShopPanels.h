// Shops, recharge and rewards: where they join the game.
#pragma once

namespace Zelvan {

namespace panel {
inline constexpr int gmReplyContent = 106;
inline constexpr int luckyShopDisplayTemplate = 114;
inline constexpr int propShopTemplate = 159;
inline constexpr int jpLaw = 167;
inline constexpr int rechargePlane = 168;
}  // namespace panel

void registerShopPanels();

}  // namespace Zelvan
