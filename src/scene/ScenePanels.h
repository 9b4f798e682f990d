// Scenes, maps and the head-up display: where they join the game.
#pragma once

namespace Zelvan {

void registerScenePanels();

}  // namespace Zelvan
