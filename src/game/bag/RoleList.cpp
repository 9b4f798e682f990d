#include "game/bag/RoleList.h"

#include "UI/ContentTypes.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/objects/Dictionary.h"
#include "protocol/Module_Role.h"

namespace Zelvan {

void requestRoleList() {
    Module_Role::_instance()->sendGet_role_list(box(worldNum(key::main_player_id)));
}

void openRoleList(int barType, int rolePanel, bool cached) {
    ZV_DLG_INFO* info =
        ZV_DLG_INFO::getInfo(0, "z21_ui_bg.et", "界面背景.png", barType, record({{"dlg_cls", box(rolePanel)}}));
    ZVUIController::_instance()->openWithDLGST(panel::roleList, info, cached);
}

}  // namespace Zelvan
