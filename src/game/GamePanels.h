// Tips and questions: where they join the game.
#pragma once

namespace Zelvan {

void registerGamePanels();

}  // namespace Zelvan
