// Activities, events and the daily assistant: where they join the game.
#pragma once

namespace Zelvan {

namespace panel {
inline constexpr int assistant = 99;
inline constexpr int assistantPage = 100;
inline constexpr int achievement = 107;
inline constexpr int achievementPage = 128;
inline constexpr int newYearVisit = 209;
inline constexpr int newYearRed = 210;
inline constexpr int newYearRedRule = 211;
}  // namespace panel

void registerActivitiesPanels();

}  // namespace Zelvan
