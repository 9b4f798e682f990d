#include "features/bag/BagPanels.h"

#include "UI/Registry.h"
#include "features/bag/roles/ZV_UIRoleList.h"
#include "features/bag/roles/ZV_UIRoleListContentTemplate.h"
#include "features/bag/window/ZV_UIRoleBag.h"
#include "features/bag/window/ZV_UIRoleBagLeftContentTemplate.h"

namespace Zelvan {

void registerBagPanels() {
    registerPanel<ZV_UIRoleList>(panel::roleList);
    registerPanel<ZV_UIRoleListContentTemplate>(panel::roleListContentTemplate);
    registerPanel<ZV_UIRoleBag>(panel::roleBag);
    registerPanel<ZV_UIRoleBagLeftContentTemplate>(panel::roleBagLeftContentTemplate);
}

}  // namespace Zelvan
