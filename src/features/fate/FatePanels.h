// Fate stones and souls: where they join the game.
#pragma once

namespace Zelvan {

namespace panel {
inline constexpr int soulRestWnd = 19;
inline constexpr int soulBatchRestWnd = 21;
inline constexpr int soulTipWndTemplate = 22;
inline constexpr int soulExchangeTemplate = 24;
inline constexpr int soulEquipmentTemplate = 25;
inline constexpr int soulBatchResultsTemplate = 26;
inline constexpr int fateRolePage = 32;
inline constexpr int fateFragmentPage = 33;
inline constexpr int fateFragmentDialog = 35;
inline constexpr int soulExchangeWnd = 97;
}  // namespace panel

void registerFatePanels();

}  // namespace Zelvan
