#include "features/bag/BagPanels.h"

#include "AccountCenter/RoleSession.h"
#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "features/bag/gilding/ZV_UIOilExchange.h"
#include "features/bag/gilding/ZV_UIOilExchangePage.h"
#include "features/bag/gilding/ZV_UIOilUse.h"
#include "features/bag/gilding/ZV_UIOilUseGoods.h"
#include "features/bag/reels/ZV_UIItemFactureReel.h"
#include "features/bag/reels/ZV_UIItemFactureReelContent.h"
#include "features/bag/reforge/ZV_UIChangeAttackItem.h"
#include "features/bag/reforge/ZV_UIConvertItem.h"
#include "features/bag/reforge/ZV_UIConvertableItem.h"
#include "features/bag/roles/ZV_UIRoleList.h"
#include "features/bag/roles/ZV_UIRoleListContentTemplate.h"
#include "features/bag/training/ZV_UIElixirPlane.h"
#include "features/bag/training/ZV_UIRoleTrainingPlane.h"
#include "features/bag/upgrade/ZV_UIUpgradeEquipPage.h"
#include "features/bag/upgrade/ZV_UIUpgradePlane.h"
#include "features/bag/upgrade/ZV_UIUpgradeTopBar.h"
#include "features/bag/window/ZV_UIRoleBag.h"
#include "features/bag/window/ZV_UIRoleBagLeftContentTemplate.h"

namespace Zelvan {

void registerBagPanels() {
    registerPanel<ZV_UIRoleList>(panel::roleList);
    registerPanel<ZV_UIRoleListContentTemplate>(panel::roleListContentTemplate);
    registerPanel<ZV_UIRoleBag>(panel::roleBag);
    registerPanel<ZV_UIRoleBagLeftContentTemplate>(panel::roleBagLeftContentTemplate);

    registerPanel<ZV_UIRoleTrainingPlane>(panel::roleTrainingPlane);
    registerPanel<ZV_UIElixirPlane>(panel::elixirPlane);
    registerPanel<ZV_UIUpgradeTopBar>(panel::upgradeTopBar);
    registerPanel<ZV_UIUpgradePlane>(panel::upgradePlane);
    registerPanel<ZV_UIUpgradeEquipPage>(panel::upgradeEquipPage);
    registerPanel<ZV_UIChangeAttackItem>(panel::changeAttackItem);
    registerPanel<ZV_UIConvertItem>(panel::convertItem);
    registerPanel<ZV_UIConvertableItem>(panel::convertableItem);
    registerPanel<ZV_UIOilUse>(panel::oilUse);
    registerPanel<ZV_UIOilUseGoods>(panel::oilUseGoods);
    registerPanel<ZV_UIOilExchange>(panel::oilExchange);
    registerPanel<ZV_UIOilExchangePage>(panel::oilExchangePage);
    registerPanel<ZV_UIItemFactureReel>(panel::itemFactureReel);
    registerRoleMemory([] { ZV_UIItemFactureReelContent::setKeepsLevel(false); });  // it costs ingots
}

}  // namespace Zelvan
