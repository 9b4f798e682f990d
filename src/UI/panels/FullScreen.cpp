#include "UI/panels/FullScreen.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

void fillScreen(ZVContentPlaneBase* panel, ZVContentPlaneBase* bar, ZVContentPlaneBase* content) {
    const Size screen = ZVUIBase::getVirtualContentSize();
    panel->setContentSize(screen);
    panel->setAnchorPoint(bottomLeft);
    panel->addContent(bar);
    panel->addContent(content);
    content->setAnchorPoint(topCenter);
    content->setPosition(screen.width / 2, screen.height - bar->getHeight());
    scalePanel(panel);
}

}  // namespace Zelvan
