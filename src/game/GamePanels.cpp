#include "game/GamePanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerGamePanels() {}

}  // namespace Zelvan
