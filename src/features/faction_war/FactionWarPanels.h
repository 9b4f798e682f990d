// The faction war and the server contest: where they join the game.
#pragma once

namespace Zelvan {

void registerFactionWarPanels();

}  // namespace Zelvan
