// Story, quests and missions: where they join the game.
#pragma once

namespace Zelvan {

namespace panel {
inline constexpr int missionPracticeBaseDisplayTemplate = 28;
inline constexpr int missionPracticeBaseMonsterTemplate = 29;
inline constexpr int questContent = 70;
inline constexpr int questPage = 71;
inline constexpr int missionPage = 101;
}  // namespace panel

void registerStoryPanels();

}  // namespace Zelvan
