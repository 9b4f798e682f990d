#include "features/bag/BagPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerBagPanels() {}

}  // namespace Zelvan
