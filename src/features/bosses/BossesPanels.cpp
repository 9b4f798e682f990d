#include "features/bosses/BossesPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerBossesPanels() {}

}  // namespace Zelvan
