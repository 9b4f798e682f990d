#include "UI/Registry.h"
#include "battle/BattlePanels.h"
#include "features/AllPanels.h"
#include "game/GamePanels.h"
#include "login/LoginPanels.h"
#include "scene/ScenePanels.h"

namespace Zelvan {

void registerCommonPanels() {
    registerToolkitPanels();
    registerGamePanels();
    registerScenePanels();
    registerLoginPanels();
    registerBattlePanels();
}

}  // namespace Zelvan
