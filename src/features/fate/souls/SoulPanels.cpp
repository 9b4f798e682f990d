#include "features/fate/souls/SoulPanels.h"

#include "AccountCenter/RoleSession.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/Registry.h"
#include "features/fate/FatePanels.h"
#include "features/fate/souls/ZV_SoulTipWndTemplate.h"
#include "features/fate/souls/ZV_UIGetSoul.h"
#include "features/fate/souls/ZV_UIGetSoulStoneWnd.h"
#include "features/fate/souls/ZV_UIRoleListSoulNavBar.h"
#include "features/fate/souls/ZV_UISoulBatchRestWnd.h"
#include "features/fate/souls/ZV_UISoulBatchResultsTemplate.h"
#include "features/fate/souls/ZV_UISoulEquipmentTemplate.h"
#include "features/fate/souls/ZV_UISoulExchangeTemplate.h"
#include "features/fate/souls/ZV_UISoulExchangeWnd.h"
#include "features/fate/souls/ZV_UISoulPlane.h"
#include "scene/hud/ActivityStrip.h"

namespace Zelvan {

void registerSoulPanels() {
    registerPanel<ZV_UISoulPlane>(panel::soulPlane);
    registerPanel<ZV_UISoulEquipmentTemplate>(panel::soulEquipmentTemplate);
    registerPanel<ZV_SoulTipWndTemplate>(panel::soulTipWndTemplate);
    registerPanel<ZV_UIRoleListSoulNavBar>(panel::roleListSoulNavBar);
    registerPanel<ZV_UISoulRestWnd>(panel::soulRestWnd);
    registerPanel<ZV_UISoulBatchRestWnd>(panel::soulBatchRestWnd);
    registerPanel<ZV_UISoulBatchResultsTemplate>(panel::soulBatchResultsTemplate);
    registerPanel<ZV_UIGetSoulStoneWnd>(panel::getSoulStoneWnd);
    registerEntrance({sealStoneCell, 80, {"soul"}, [] { pushPanel(panel::getSoulStoneWnd); }, nullptr, comesInTurn});
    registerPanel<ZV_UISoulExchangeWnd>(panel::soulExchangeWnd);
    registerPanel<ZV_UISoulExchangeTemplate>(panel::soulExchangeTemplate);
    registerPanel<ZV_UIGetSoul>(panel::getSoul);
    registerRoleMemory(ZV_UISoulBatchRestWnd::forgetResults);
}

}  // namespace Zelvan
