#include "features/world_faction_war/WorldFactionWarPanels.h"

#include "UI/Registry.h"
#include "features/world_faction_war/TournamentTypes.h"
#include "features/world_faction_war/ZV_UIWorldFactionWar.h"
#include "features/world_faction_war/ZV_UIWorldFactionWarMember.h"
#include "features/world_faction_war/ZV_UIWorldFactionWarPlot.h"
#include "features/world_faction_war/ZV_UIWorldFactionWarResult.h"
#include "features/world_faction_war/ZV_UIWorldFactionWarRule.h"
#include "features/world_faction_war/ZV_UIWorldFactionWarSignup.h"
#include "features/world_faction_war/ZV_UIWorldFactionWarStage.h"

namespace Zelvan {

void registerWorldFactionWarPanels() {
    registerPanel<ZV_UIWorldFactionWar>(panel::worldFactionWar);
    registerPanel<ZV_UIWorldFactionWarStage>(panel::worldFactionWarStage);
    registerPanel<ZV_UIWorldFactionWarResult>(panel::worldFactionWarResult);
    registerPanel<ZV_UIWorldFactionWarRule>(panel::worldFactionWarRule);
    registerPanel<ZV_UIWorldFactionWarMember>(panel::worldFactionWarMember);
    registerPanel<ZV_UIWorldFactionWarPlot>(panel::worldFactionWarPlot);
    registerPanel<ZV_UIWorldFactionWarSignup>(panel::worldFactionWarSignup);
}

}  // namespace Zelvan
