// When a lost connection is back, the replies that were under way never come; nor does one that is lost alone. Each
// open panel asks again for what it shows, while the player goes on: by appearDidFinish(), or only by askServer() where
// appearing does more than that. So does a scene that has it.
#pragma once

namespace Zelvan {

class ZVContentPlaneBase;

struct AsksServer {
    // What the player has typed, chosen or not yet saved stays; a control that waits for a reply is free again.
    virtual void askServer() = 0;

protected:
    ~AsksServer() = default;
};

void askAnew(ZVContentPlaneBase* window);  // what it has heard holds no longer (awaits, UI/Hints.h)
void askServerAgain();  // all open panels, also those beneath the top one and cached ones, and the scene

}  // namespace Zelvan
