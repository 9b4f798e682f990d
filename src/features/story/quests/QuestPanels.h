// The NPCs' window and the quest log: where they join the game.
#pragma once

namespace Zelvan {

void registerQuestPanels();

}  // namespace Zelvan
