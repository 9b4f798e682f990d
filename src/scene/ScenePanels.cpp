#include "scene/ScenePanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerScenePanels() {}

}  // namespace Zelvan
