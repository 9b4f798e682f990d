#include "UI/Registry.h"
#include "features/AllPanels.h"
#include "game/GamePanels.h"
#include "scene/ScenePanels.h"
#include "login/LoginPanels.h"
#include "battle/BattlePanels.h"

namespace Zelvan {

void registerCommonPanels() {
    registerToolkitPanels();
    registerGamePanels();
    registerScenePanels();
    registerLoginPanels();
    registerBattlePanels();
}

}  // namespace Zelvan
