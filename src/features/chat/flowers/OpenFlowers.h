// The way from the chat to the window in which flowers are sent.
#pragma once

namespace Zelvan {

bool checkFlowersOpen();  // tells the player when they are not
void openFlowers(int playerId);

}  // namespace Zelvan
