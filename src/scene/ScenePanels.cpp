#include "scene/ScenePanels.h"

#include "AccountCenter/RoleSession.h"
#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "scene/SceneRegistry.h"
#include "scene/ZVScene_City.h"
#include "scene/ZVScene_InstanceDungeon.h"
#include "scene/guide/ZV_FunctionTipWnd.h"
#include "scene/hud/ZV_UITipGuide.h"
#include "scene/map/ZV_UITownMap.h"
#include "scene/places/ZVScene_Empty.h"
#include "scene/places/ZVScene_FairyLand.h"

namespace Zelvan {

void registerScenePanels() {
    registerRoleMemory([] { ZV_UITipGuide::_instance()->clean(); });
    registerScene<ZVScene_City>(sceneCity);
    registerScene<ZVScene_InstanceDungeon>(sceneInstanceDungeon);
    registerScene<ZVScene_FairyLand>(sceneFairyLand);
    registerScene<ZVScene_Empty>(sceneEmpty);
    registerPanel<ZV_FunctionTipWnd>(panel::functionTipWnd);
    registerPanel<ZV_UITownMap>(panel::townMap);
}

}  // namespace Zelvan
