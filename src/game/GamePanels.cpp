#include "game/GamePanels.h"

#include "AccountCenter/RoleSession.h"
#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "game/alerts/ZV_IngotAlertTemplate.h"
#include "game/alerts/ZV_LoadingResourceTemplate.h"
#include "game/bag/ZV_UIRoleBagRightContentTemplate.h"
#include "game/floating/ZV_UITipFaction.h"
#include "game/floating/ZV_UITipFightRole.h"
#include "game/floating/ZV_UITipRedDrug.h"
#include "game/floating/ZV_UITipServerWar.h"
#include "game/tips/ZV_EQTipSellTipWndTemplate.h"
#include "game/tips/ZV_EQTipWndTemplate.h"
#include "game/tips/ZV_FateTipWndTemplate.h"
#include "game/tips/ZV_NormalSellTipWndTemplate.h"
#include "game/tips/ZV_NormalTipWndTemplate.h"
#include "game/tips/ZV_OilTipWndTemplate.h"

namespace Zelvan {

void registerGamePanels() {
    registerPanel<ZV_AlertOKWndTemplate>(panel::alertOKWndTemplate);
    registerPanel<ZV_IngotAlertTemplate>(panel::ingotAlertTemplate);
    registerPanel<ZV_LoadingResourceTemplate>(panel::loadingResourceTemplate);
    registerRoleMemory(ZV_IngotAlertTemplate::forgetTicks);

    registerPanel<ZV_UITipRedDrug>(panel::tipRedDrug);
    registerPanel<ZV_UITipFightRole>(panel::tipFightRole);
    registerPanel<ZV_UITipFaction>(panel::tipFaction);
    registerPanel<ZV_UITipServerWar>(panel::tipServerWar);

    registerPanel<ZV_EQTipWndTemplate>(panel::eqTipWndTemplate);
    registerPanel<ZV_EQTipSellTipWndTemplate>(panel::eqTipSellTipWndTemplate);
    registerPanel<ZV_NormalTipWndTemplate>(panel::normalTipWndTemplate);
    registerPanel<ZV_NormalSellTipWndTemplate>(panel::normalSellTipWndTemplate);
    registerPanel<ZV_FateTipWndTemplate>(panel::fateTipWndTemplate);
    registerPanel<ZV_OilTipWndTemplate>(panel::oilTipWndTemplate);

    registerPanel<ZV_UIRoleBagRightContentTemplate>(panel::roleBagRightContentTemplate);
}

}  // namespace Zelvan
