// When a lost connection is back, the replies that were under way never come; nor does one that is lost alone. Each
// open panel asks again for what it shows, while the player goes on: by appearDidFinish(), or only by askServer() where
// appearing does more than that. So does a scene that has it.
#pragma once

namespace Zelvan {

struct AsksServer {
    // What the player has typed, chosen or not yet saved stays; a control that waits for a reply is free again.
    virtual void askServer() = 0;

protected:
    ~AsksServer() = default;
};

void askServerAgain();  // in all open panels, also those beneath the top one and cached ones, and in such a scene

}  // namespace Zelvan
