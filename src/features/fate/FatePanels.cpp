#include "features/fate/FatePanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerFatePanels() {}

}  // namespace Zelvan
