#include "features/story/missions/StaminaPanel.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/panels/FullScreen.h"
#include "features/story/missions/StaminaNavBar.h"

namespace Zelvan {

StaminaPanel::StaminaPanel(StaminaNavBar* bar, ZVContentPlaneBase* content) : bar_(bar), content_(content) {
    const Size screen = getVirtualContentSize();
    setContentSize(screen);
    setAnchorPoint(bottomLeft);
    place(bar, topLeft, 0, screen.height, this);
    place(content, topCenter, screen.width / 2, screen.height - bar->getHeight(), this);
}

void StaminaPanel::loadUIFace() {
    bar_->loadUIFace();
    content_->loadUIFace();
    shrinkToScreen(content_);
    scalePanel(this);
}

void StaminaPanel::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (StaminaNavBar::takes(tag)) return bar_->asyncProcessData(reply, tag);
    content_->asyncProcessData(reply, tag);
}

}  // namespace Zelvan
