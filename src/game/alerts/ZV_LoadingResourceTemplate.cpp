#include "game/alerts/ZV_LoadingResourceTemplate.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVProgressBar.h"

namespace Zelvan {

namespace {
constexpr float width = 324, height = 80, barWidth = 0.87f * width, barHeight = 30;
}

void ZV_LoadingResourceTemplate::loadUIFace() {
    setContentSize({width, height});
    place(label("加载中..."), bottomCenter, width / 2, height / 2, this);
    ZVProgressBar* bar = ZVProgressBar::getGreenOldProgressBar();
    bar->setContentSize({barWidth, barHeight});
    place(bar, topCenter, width / 2, height / 2, this)->startTick();  // until it leaves the scene
    scalePanel(this);
}

}  // namespace Zelvan
