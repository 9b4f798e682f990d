#include "features/bag/upgrade/ZV_UIUpgradeTopBar.h"

#include "UI/Panels.h"
#include "UI/guide/ZVGuide.h"
#include "core/Values.h"
#include "core/WorldKeys.h"

namespace Zelvan {

namespace {
enum Cell { coinsCell, ingotsCell };
}  // namespace

void ZV_UIUpgradeTopBar::loadUIFace() {
    setLeftButton("ui_common", "强化.png");
    setCloseButton("z21_ui_role", "导航_关闭.png");
    addNavCell("ui_common", "铜钱.png", "铜钱", std::to_string(worldNum<long long>(key::player_coins)), coinsCell);
    addNavCell("ui_common", "元宝.png", "元宝", std::to_string(worldNum(key::player_ingot)), ingotsCell);
}

void ZV_UIUpgradeTopBar::onTouchClose(void*) {
    closeAllPanels();
    ZVGuide::_instance()->closeRoleListDialog(panel::roleList);
}

}  // namespace Zelvan
