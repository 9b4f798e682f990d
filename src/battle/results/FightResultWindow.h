// What the windows at the end of a battle share: one button plays it again, every other way out closes the stage.
#pragma once

#include "battle/results/ClosingWindow.h"

namespace Zelvan {

class FightResultWindow : public ClosingWindow {
public:
    void exitCurrentFight() { closeWindow(); }
    void event_replay();
    void ZVOnTouch(Object* data, int tag) override;

protected:
    void addButtons(float okY, float replayY);  // the replay button stands at "playback_x"
    std::function<void()> stepAfterClosing() override;

private:
    bool replays_ = false;
};

}  // namespace Zelvan
