#include "features/farm/FarmPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerFarmPanels() {}

}  // namespace Zelvan
