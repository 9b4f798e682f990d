#include "features/faction/FactionPanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "UI/lists/RowList.h"
#include "features/faction/god/ZV_UIFactionGod.h"
#include "features/faction/log/ZV_UIFactionLogList.h"
#include "features/faction/log/ZV_UIFactionLogListPage.h"
#include "features/faction/lucky_star/ZV_UIFactionRollCake.h"
#include "features/faction/lucky_star/ZV_UIFactionRollCakeAward.h"
#include "features/faction/manage/ZV_UIFactionInfoPanel.h"
#include "features/faction/manage/ZV_UIFactionManageMaster.h"
#include "features/faction/manage/ZV_UIFactionManageMember.h"
#include "features/faction/members/ZV_UIFactionMemberList.h"
#include "features/faction/members/ZV_UIFactionMemberListPage.h"
#include "features/faction/mine/ZV_UIFactionActivity.h"
#include "features/faction/mine/ZV_UIFactionMine.h"
#include "features/faction/requests/ZV_UIFactionVerify.h"
#include "features/faction/requests/ZV_UIFactionVerifyPage.h"
#include "features/faction/sealing/ZV_UIFactionSealSatan.h"
#include "features/faction/search/ZV_UIFactionCreate.h"
#include "features/faction/search/ZV_UIFactionList.h"
#include "features/faction/search/ZV_UIFactionListPage.h"
#include "features/faction/search/ZV_UIFactionView.h"
#include "features/faction/window/ZV_UIFactionNavBarMine.h"
#include "features/faction/window/ZV_UIFactionNavBarSearch.h"

namespace Zelvan {

void registerFactionPanels() {
    registerPanel<ZV_UIFaction>(panel::faction);
    registerPanel<ZV_UIFactionNavBarMine>(panel::factionNavBarMine);
    registerPanel<ZV_UIFactionNavBarSearch>(panel::factionNavBarSearch);
    registerPanel<ZV_UIFactionList>(panel::factionList);
    registerPanel<ZV_UIFactionListPage>(panel::factionListPage);
    registerPanel<ZV_UIFactionView>(panel::factionView);
    registerPanel<ZV_UIFactionCreate>(panel::factionCreate);
    registerPanel<ZV_UIFactionMine>(panel::factionMine);
    registerPanel<ZV_UIFactionMemberList>(panel::factionMemberList);
    registerPanel<ZV_UIFactionMemberListPage>(panel::factionMemberListPage);
    registerPanel<ZV_UIFactionLogList>(panel::factionLogList);
    registerPanel<ZV_UIFactionLogListPage>(panel::factionLogListPage);
    registerPanel<ZV_UIFactionActivity>(panel::factionActivity);
    registerPanel<ZV_UIFactionVerify>(panel::factionVerify);
    registerPanel<ZV_UIFactionVerifyPage>(panel::factionVerifyPage);
    registerPanel<ZV_UIFactionManageMaster>(panel::factionManageMaster);
    registerPanel<ZV_UIFactionManageMember>(panel::factionManageMember);
    registerPanel<ZV_UIFactionInfoPanel>(panel::factionInfoPanel);
    registerPanel<ZV_UIFactionGod>(panel::factionGod);
    registerRowPage(panel::factionGodDisplayTemplate);
    registerPanel<ZV_UIFactionRollCake>(panel::factionRollCake);
    registerPanel<ZV_UIFactionRollCakeAward>(panel::factionRollCakeAward);
    registerPanel<ZV_UIFactionSealSatan>(panel::factionSealSatan);
}

}  // namespace Zelvan
