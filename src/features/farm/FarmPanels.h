// The garden and the small games: where they join the game.
#pragma once

namespace Zelvan {

namespace panel {
inline constexpr int farmlandTypeDialog = 38;
inline constexpr int farmlandPlantDialog = 39;
inline constexpr int farmlandPlantPage = 40;
inline constexpr int farmlandFairyTreeDialog = 41;
}  // namespace panel

void registerFarmPanels();

}  // namespace Zelvan
