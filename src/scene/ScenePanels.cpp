#include "scene/ScenePanels.h"

#include "UI/Registry.h"
#include "UI/tips/ZV_FunctionTipWnd.h"
#include "scene/hud/ZV_UITipGuide.h"

namespace Zelvan {

void registerScenePanels() {
    ZV_FunctionTipWnd::setSequel(ZV_UITipGuide::flyIn);
}

}  // namespace Zelvan
