// Challenges and collections: where they join the game.
#pragma once

namespace Zelvan {

namespace panel {
inline constexpr int towerLayerUnits = 10;
inline constexpr int worshipDisplayTemplate = 91;
inline constexpr int dragonballUnlockplane = 229;
inline constexpr int dragonballCard = 230;
inline constexpr int dragonballRule = 232;
inline constexpr int dragonball = 233;
}  // namespace panel

void registerChallengesPanels();

}  // namespace Zelvan
