#include "battle/BattlePanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerBattlePanels() {}

}  // namespace Zelvan
