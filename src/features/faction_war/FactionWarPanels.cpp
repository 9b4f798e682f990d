#include "features/faction_war/FactionWarPanels.h"

#include "UI/Registry.h"
#include "features/faction_war/contest/ContestPanels.h"

namespace Zelvan {

void registerFactionWarPanels() {
    registerContestPanels();
}

}  // namespace Zelvan
