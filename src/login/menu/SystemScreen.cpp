#include "login/menu/SystemScreen.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/panels/FullScreen.h"
#include "login/menu/SystemTopBar.h"

namespace Zelvan {

SystemScreen::SystemScreen(SystemTopBar* bar) : bar_(bar) {
    setAnchorPoint(bottomLeft);
    setContentSize(getVirtualContentSize());
    addContent(bar_);
    scalePanel(this);
}

void SystemScreen::addArea(ZVContentPlaneBase* content) {
    const Size screen = getContentSize();
    content->setBackground("ui_bg_921_546", "背景_921_546.png");
    place(content, topCenter, screen.width / 2, screen.height - bar_->getHeight(), this);
    content->loadUIFace();
    shrinkToScreen(content);
}

}  // namespace Zelvan
