#include "features/bag/upgrade/ZV_UIUpgradePlaneTopBar.h"

#include "UI/ContentTypes.h"
#include "game/bag/RoleList.h"

namespace Zelvan {

ZV_UIUpgradePlaneTopBar::ZV_UIUpgradePlaneTopBar() : ZV_UIRoleBagTopBar(upgradeTab) {}

void ZV_UIUpgradePlaneTopBar::onTouchLeft(void*) {
    openRoleList(panel::upgradeTopBar, panel::upgradePlane, true);
}

}  // namespace Zelvan
