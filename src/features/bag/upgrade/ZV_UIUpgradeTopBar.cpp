#include "features/bag/upgrade/ZV_UIUpgradeTopBar.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "scene/guide/ZVGuide.h"

namespace Zelvan {

void ZV_UIUpgradeTopBar::loadUIFace() {
    setLeftButton("ui_common", "强化.png");
    setCloseButton("z21_ui_role", "导航_关闭.png");
    addMoneyCells();
}

void ZV_UIUpgradeTopBar::onTouchClose(void*) {
    closeAllPanels();
    ZVGuide::_instance()->closeRoleListDialog(panel::roleList);
}

}  // namespace Zelvan
