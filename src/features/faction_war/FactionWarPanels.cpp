#include "features/faction_war/FactionWarPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerFactionWarPanels() {}

}  // namespace Zelvan
