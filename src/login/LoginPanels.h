// Login and the system menu: where they join the game.
#pragma once

namespace Zelvan {

void registerLoginPanels();

}  // namespace Zelvan
