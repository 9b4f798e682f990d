#include "game/bag/RoleList.h"

#include "UI/ContentTypes.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"

namespace Zelvan {

void openRoleList(int barType, int rolePanel, bool cached) {
    ZV_DLG_INFO* info =
        ZV_DLG_INFO::getInfo(0, "z21_ui_bg.et", "界面背景.png", barType, record({{"dlg_cls", box(rolePanel)}}));
    ZVUIController::_instance()->openWithDLGST(panel::roleList, info, cached);
}

}  // namespace Zelvan
