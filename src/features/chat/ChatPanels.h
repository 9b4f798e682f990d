// Chat, friends and notices: where they join the game.
#pragma once

namespace Zelvan {

void registerChatPanels();

}  // namespace Zelvan
