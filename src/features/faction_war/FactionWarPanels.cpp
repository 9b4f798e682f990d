#include "features/faction_war/FactionWarPanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "features/faction_war/contest/ContestPanels.h"
#include "features/faction_war/war/ZV_UIFactionWarGift.h"
#include "features/faction_war/war/ZV_UIFactionWarGiftRole.h"
#include "features/faction_war/war/ZV_UIFactionWarResult.h"
#include "features/faction_war/war/ZV_UIFactionWarSignup.h"
#include "features/faction_war/war/ZV_UIFactionWarStage.h"
#include "features/faction_war/war/ZV_UIFactionWarView.h"

namespace Zelvan {

void registerFactionWarPanels() {
    registerContestPanels();
    registerPanel<ZV_UIFactionWarGift>(panel::factionWarGift);
    registerPanel<ZV_UIFactionWarGiftRole>(panel::factionWarGiftRole);
    registerPanel<ZV_UIFactionWarResult>(panel::factionWarResult);
    registerPanel<ZV_UIFactionWarSignup>(panel::factionWarSignup);
    registerPanel<ZV_UIFactionWarStage>(panel::factionWarStage);
    registerPanel<ZV_UIFactionWarView>(panel::factionWarView);
}

}  // namespace Zelvan
