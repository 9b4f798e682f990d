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
#include "features/world_faction_war/standings/ZV_UIWorldFactionWarBetGuess.h"
#include "features/world_faction_war/standings/ZV_UIWorldFactionWarMyBet.h"
#include "features/world_faction_war/standings/ZV_UIWorldFactionWarMyStandings.h"
#include "features/world_faction_war/standings/ZV_UIWorldFactionWarWorldStandings.h"

namespace Zelvan {

void registerWorldFactionWarPanels() {
    registerPanel<ZV_UIWorldFactionWar>(panel::worldFactionWar);
    registerPanel<ZV_UIWorldFactionWarStage>(panel::worldFactionWarStage);
    registerPanel<ZV_UIWorldFactionWarResult>(panel::worldFactionWarResult);
    registerPanel<ZV_UIWorldFactionWarRule>(panel::worldFactionWarRule);
    registerPanel<ZV_UIWorldFactionWarMember>(panel::worldFactionWarMember);
    registerPanel<ZV_UIWorldFactionWarPlot>(panel::worldFactionWarPlot);
    registerPanel<ZV_UIWorldFactionWarSignup>(panel::worldFactionWarSignup);
    registerPanel<ZV_UIWorldFactionWarBetGuess>(panel::worldFactionWarBetGuess);
    registerPanel<ZV_UIWorldFactionWarMyBet>(panel::worldFactionWarMyBet);
    registerPanel<ZV_UIWorldFactionWarMyStandings>(panel::worldFactionWarMyStandings);
    registerPanel<ZV_UIWorldFactionWarWorldStandings>(panel::worldFactionWarWorldStandings);
}

}  // namespace Zelvan
