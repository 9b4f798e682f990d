// Bosses and arenas: where they join the game.
#pragma once

namespace Zelvan {

void registerBossesPanels();

}  // namespace Zelvan
