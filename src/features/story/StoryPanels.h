// Story, quests and missions: where they join the game.
#pragma once

namespace Zelvan {

void registerStoryPanels();

}  // namespace Zelvan
