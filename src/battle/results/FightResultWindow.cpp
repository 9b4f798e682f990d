#include "battle/results/FightResultWindow.h"

#include "UI/Build.h"
#include "battle/Launch.h"

namespace Zelvan {

namespace {
enum { okTouched = 1, replayTouched = 2 };
}

void FightResultWindow::addButtons(float okY, float replayY) {
    place(bigButton("确定", this, okTouched), center, getContentSize().width / 2, okY, this);
    place(pictureButton("ui_common", "回放.png", "回放sel.png", this, replayTouched), center,
          getFloatConfig("playback_x"), replayY, this);
}

void FightResultWindow::ZVOnTouch(Object*, int tag) {
    if (tag == okTouched || tag == closeTouched) exitCurrentFight();
    if (tag == replayTouched) event_replay();
}

void FightResultWindow::event_replay() {
    if (isClosed()) return;
    replays_ = true;
    closeWindow();
    ZV_FightStage* stage = openStage();
    if (!stage) return;
    stage->setIsReplay(true);
    stage->fight_replay();
}

// Another battle may have begun by then.
std::function<void()> FightResultWindow::stepAfterClosing() {
    return [own = Weak(replays_ ? nullptr : openStage())] {
        if (const Ref<ZV_FightStage> stage = own.lock(); stage && stage == openStage()) stage->close_stage();
    };
}

}  // namespace Zelvan
