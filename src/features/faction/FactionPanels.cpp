#include "features/faction/FactionPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerFactionPanels() {}

}  // namespace Zelvan
