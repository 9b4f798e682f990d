#include "login/LoginPanels.h"

#include "login/creation/ZVScene_PlayerSelection.h"
#include "scene/SceneRegistry.h"

namespace Zelvan {

void registerLoginPanels() {
    registerScene<ZVScene_PlayerSelection>(scenePlayerSelection);
}

}  // namespace Zelvan
