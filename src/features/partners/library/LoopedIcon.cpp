#include "features/partners/library/LoopedIcon.h"

#include "UI/widgets/SheetFrame.h"
#include "engine/actions/Animate.h"
#include "engine/actions/Animation.h"
#include "engine/actions/RepeatForever.h"

namespace Zelvan {

void LoopedIcon::loop(Animation* animation, float scale, bool grey) {
    Animate* cycle = Animate::create(animation);
    if (!cycle) return;
    showStill(animation->firstFrame(), scale);
    setGrayscale(grey);
    run(RepeatForever::create(cycle));
}

void LoopedIcon::showStill(SpriteFrame* frame, float scale) {
    stopAllActions();
    setGrayscale(false);
    setDisplayFrame(frame);
    setScale(scale);
}

void LoopedIcon::showNotOpen() {
    showStill(sheetFrame("ui_library", "藏经阁_神通_未开启.png"), 1);
}

}  // namespace Zelvan
