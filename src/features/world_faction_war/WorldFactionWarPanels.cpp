#include "features/world_faction_war/WorldFactionWarPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerWorldFactionWarPanels() {}

}  // namespace Zelvan
