// The way from the chat to the window in which flowers are sent.
#pragma once

namespace Zelvan {

struct FlowerPanel {
    virtual void set_player_id(int playerId) = 0;  // who gets them

protected:
    ~FlowerPanel() = default;
};

bool checkFlowersOpen();  // tells the player when they are not
void openFlowers(int playerId);

}  // namespace Zelvan
