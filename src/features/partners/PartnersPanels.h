// Partners and their cultivation: where they join the game.
#pragma once

namespace Zelvan {

namespace panel {
inline constexpr int followPage = 8;
inline constexpr int researchTemplate = 14;
inline constexpr int researchTipWndTemplate = 15;
inline constexpr int partnerFlipContentTemplate = 110;
inline constexpr int duJieRolePage = 145;
inline constexpr int dialogScrollContent = 148;
inline constexpr int petAnimalRule = 166;
inline constexpr int superNaturalEquipTemplate = 218;
}  // namespace panel

void registerPartnersPanels();

}  // namespace Zelvan
