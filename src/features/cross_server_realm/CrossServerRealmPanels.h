// The realm and the escort: where they join the game.
#pragma once

namespace Zelvan {

void registerCrossServerRealmPanels();

}  // namespace Zelvan
