#include "features/cross_server_realm/escort/EscortPanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "features/cross_server_realm/CrossServerRealmPanels.h"
#include "features/cross_server_realm/escort/ZV_UITakeBible.h"
#include "features/cross_server_realm/escort/rob_list/ZV_UITakeBible_list.h"
#include "features/cross_server_realm/escort/rob_list/ZV_UITakeBible_listpage.h"
#include "features/cross_server_realm/escort/tips/ZV_TakebibleMainRoleTip.h"
#include "features/cross_server_realm/escort/tips/ZV_TakebibleMonsterTip.h"
#include "features/cross_server_realm/escort/tips/ZV_TakebibleRecapture.h"
#include "features/cross_server_realm/escort/tips/ZV_TakebibleTpl.h"
#include "features/cross_server_realm/escort/windows/ZV_UIRulaiWindows.h"
#include "features/cross_server_realm/escort/windows/ZV_UITakeBibleWindows.h"

namespace Zelvan {

void registerEscortPanels() {
    registerPanel<ZV_UITakeBible>(panel::takeBible);
    registerPanel<ZV_UITakeBibleWindows>(panel::takeBibleWindows);
    registerPanel<ZV_UIRulaiWindows>(panel::rulaiWindows);
    registerPanel<ZV_UITakeBible_list>(panel::takeBibleList);
    registerPanel<ZV_UITakeBible_listpage>(panel::takeBibleListpage);
    registerPanel<ZV_TakebibleTpl>(panel::takebibleTpl);
    registerPanel<ZV_TakebibleMainRoleTip>(panel::takebibleMainRoleTip);
    registerPanel<ZV_TakebibleMonsterTip>(panel::takebibleMonsterTip);
    registerPanel<ZV_TakebibleRecapture>(panel::takebibleRecapture);
}

}  // namespace Zelvan
