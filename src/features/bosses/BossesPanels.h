// Bosses and arenas: where they join the game.
#pragma once

namespace Zelvan {

namespace panel {
inline constexpr int chaosPKPage = 124;
inline constexpr int superSportTop = 160;
inline constexpr int scrollTemplate = 161;
inline constexpr int worldBossHurtRanking = 195;
inline constexpr int fairyLandBossContribute = 219;
}  // namespace panel

void registerBossesPanels();

}  // namespace Zelvan
