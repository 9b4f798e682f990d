#include "features/AllPanels.h"

#include "features/activities/ActivitiesPanels.h"
#include "features/bag/BagPanels.h"
#include "features/bosses/BossesPanels.h"
#include "features/challenges/ChallengesPanels.h"
#include "features/chat/ChatPanels.h"
#include "features/cross_server_realm/CrossServerRealmPanels.h"
#include "features/faction/FactionPanels.h"
#include "features/faction_war/FactionWarPanels.h"
#include "features/farm/FarmPanels.h"
#include "features/fate/FatePanels.h"
#include "features/partners/PartnersPanels.h"
#include "features/shop/ShopPanels.h"
#include "features/story/StoryPanels.h"

namespace Zelvan {

void registerAllPanels() {
    registerCommonPanels();
    registerStoryPanels();
    registerBagPanels();
    registerPartnersPanels();
    registerFatePanels();
    registerFactionPanels();
    registerFactionWarPanels();
    registerChatPanels();
    registerShopPanels();
    registerActivitiesPanels();
    registerBossesPanels();
    registerChallengesPanels();
    registerFarmPanels();
    registerCrossServerRealmPanels();
    // Not the world faction war: nothing leads there yet.
}

}  // namespace Zelvan
