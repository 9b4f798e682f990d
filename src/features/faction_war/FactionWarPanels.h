// The faction war and the server contest: where they join the game.
#pragma once

namespace Zelvan {

namespace panel {
inline constexpr int factionWarResult = 60;
inline constexpr int factionWarGiftRole = 63;
inline constexpr int serverWarBetGuess = 176;
inline constexpr int serverWarRule = 177;
inline constexpr int serverWarMyBet = 178;
inline constexpr int serverWarRank = 180;
inline constexpr int serverWarCupCell168 = 187;
inline constexpr int serverWarCupCell4 = 188;
inline constexpr int serverWarCupCell2 = 189;
}  // namespace panel

void registerFactionWarPanels();

}  // namespace Zelvan
