// The realm and the escort: where they join the game.
#pragma once

namespace Zelvan {

namespace panel {
inline constexpr int takeBibleWindows = 93;
inline constexpr int takebibleMainRoleTip = 94;
inline constexpr int takebibleTpl = 95;
inline constexpr int takebibleMonsterTip = 207;
inline constexpr int rulaiWindows = 208;
inline constexpr int stActivityFightList = 222;
inline constexpr int takeBibleList = 226;
inline constexpr int takeBibleListpage = 227;
inline constexpr int takebibleRecapture = 228;
}  // namespace panel

void registerCrossServerRealmPanels();

}  // namespace Zelvan
