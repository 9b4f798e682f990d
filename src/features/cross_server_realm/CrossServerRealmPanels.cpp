#include "features/cross_server_realm/CrossServerRealmPanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "features/cross_server_realm/escort/EscortPanels.h"
#include "features/cross_server_realm/realm/ZV_UIStActivity.h"
#include "features/cross_server_realm/realm/ZV_UIStActivity_FightList.h"
#include "features/cross_server_realm/realm/ZV_UIStEnterance.h"
#include "features/cross_server_realm/realm/ZV_UIStVote.h"

namespace Zelvan {

void registerCrossServerRealmPanels() {
    registerEscortPanels();
    registerPanel<ZV_UIStEnterance>(panel::stEnterance);
    registerPanel<ZV_UIStActivity>(panel::stActivity);
    registerPanel<ZV_UIStActivity_FightList>(panel::stActivityFightList);
    registerPanel<ZV_UIStVote>(panel::stVote);
}

}  // namespace Zelvan
