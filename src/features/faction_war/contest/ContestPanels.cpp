#include "features/faction_war/contest/ContestPanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "features/faction_war/FactionWarPanels.h"
#include "features/faction_war/contest/ZV_UIServerWarBetGuess.h"
#include "features/faction_war/contest/ZV_UIServerWarMyBet.h"
#include "features/faction_war/contest/ZV_UIServerWarMyStandings.h"
#include "features/faction_war/contest/ZV_UIServerWarRank.h"
#include "features/faction_war/contest/ZV_UIServerWarReport.h"
#include "features/faction_war/contest/ZV_UIServerWarRule.h"
#include "features/faction_war/contest/ZV_UIServerWarSignup.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCup.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCupCell_16_8.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCupCell_2.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCupCell_4.h"

namespace Zelvan {

void registerContestPanels() {
    registerPanel<ZV_UIServerWarSignup>(panel::serverWarSignup);
    registerPanel<ZV_UIServerWarReport>(panel::serverWarReport);
    registerPanel<ZV_UIServerWarBetGuess>(panel::serverWarBetGuess);
    registerPanel<ZV_UIServerWarRule>(panel::serverWarRule);
    registerPanel<ZV_UIServerWarMyBet>(panel::serverWarMyBet);
    registerPanel<ZV_UIServerWarMyStandings>(panel::serverWarMyStandings);
    registerPanel<ZV_UIServerWarRank>(panel::serverWarRank);
    registerPanel<ZV_UIServerWarCup>(panel::serverWarCup);
    registerPanel<ZV_UIServerWarCupCell_16_8>(panel::serverWarCupCell168);
    registerPanel<ZV_UIServerWarCupCell_4>(panel::serverWarCupCell4);
    registerPanel<ZV_UIServerWarCupCell_2>(panel::serverWarCupCell2);
}

}  // namespace Zelvan
