#include "features/activities/ActivitiesPanels.h"

#include "UI/Registry.h"
#include "features/activities/board/ZV_UIActivityBoard.h"
#include "features/activities/strip/ZV_UIActivityArea.h"
#include "scene/hud/UILayer_Main.h"

namespace Zelvan {

void registerActivitiesPanels() {
    registerPanel<ZV_UIActivityBoard>(panel::activityBoard);
    UILayer_Main::registerActivityStrip([]() -> ActivityStrip* { return ZV_UIActivityArea::object(); });
}

}  // namespace Zelvan
