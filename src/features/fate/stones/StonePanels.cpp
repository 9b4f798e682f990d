#include "features/fate/stones/StonePanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "features/fate/FatePanels.h"
#include "features/fate/hunt/ZV_UIFateShop.h"
#include "features/fate/stones/ZV_UIFateBag.h"
#include "features/fate/stones/ZV_UIFateFragmentDialog.h"
#include "features/fate/stones/ZV_UIFateFragmentPage.h"
#include "features/fate/stones/ZV_UIFateRoleListNavBar.h"
#include "features/fate/stones/ZV_UIFateRolePage.h"

namespace Zelvan {

void registerStonePanels() {
    registerPanel<ZV_UIFateBag>(panel::fateBag);
    registerPanel<ZV_UIFateRolePage>(panel::fateRolePage);
    registerPanel<ZV_UIFateRoleListNavBar>(panel::fateRoleListNavBar);
    registerPanel<ZV_UIFateFragmentDialog>(panel::fateFragmentDialog);
    registerPanel<ZV_UIFateFragmentPage>(panel::fateFragmentPage);
    registerPanel<ZV_UIFateShop>(panel::fateShop);
}

}  // namespace Zelvan
