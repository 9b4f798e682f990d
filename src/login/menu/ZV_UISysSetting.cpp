#include "login/menu/ZV_UISysSetting.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/lists/ZVFlipPlane.h"
#include "login/menu/SystemTopBar.h"

namespace Zelvan {

ZV_UISysSetting::ZV_UISysSetting() : SystemScreen(autoreleased(new SystemTopBar("系统返回.png"))) {
    ZV_UISysSetting::config();
    ZVContentPlaneBase* area = ZVContentPlaneBase::object();
    addArea(area);

    const Size face = area->getContentSize();
    auto* pages = place(ZVFlipPlane::object(), topCenter, face.width / 2, face.height, area);
    pages->setFlipV(true);
    pages->setContentSize({getFloatConfig("deep_content_size_x"), getFloatConfig("deep_content_size_y")});
    pages->addContentTemplate(panel::sysSettingDeepContentTemplateTop);
}

void ZV_UISysSetting::config() {
    setConstants({{"deep_content_size_x", 920}, {"deep_content_size_y", 546}});
}

}  // namespace Zelvan
