#include "login/servers/ZV_UIServerRoleSelection.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "login/creation/ZVScene_PlayerSelection.h"
#include "login/servers/ServerRolePanel.h"

namespace Zelvan {

namespace {
constexpr Size listSize(920, 450);
constexpr float windowScale = 0.9f;
}  // namespace

void ZV_UIServerRoleSelection::config() {
    ZVWindows::config();
    setConstants({{"offset_y", 24}});
}

void ZV_UIServerRoleSelection::setDialogInfo(ZV_DLG_INFO* info) {
    servers_ = sort_server_by_server_open_time(serversOf(arrayOf(info->getAppendData(), "servers")));
}

void ZV_UIServerRoleSelection::loadUIFace() {
    setBackground("ui_existing_user_login", "大框.png");
    setTitle("ui_select_role", "服务器选择.png");
    const Size face = getContentSize();
    list_ = place(autoreleased(new ServerRolePanel(listSize)), center, face.width / 2,
                  (face.height - getTitle()->getHeight()) / 2 + getFloatConfig("offset_y"), this);
    setScale(windowScale * uiScale());
}

void ZV_UIServerRoleSelection::appearDidFinish() {
    list_->update(servers_);
}

// The choice of a role behind it has shown each server that was looked at.
void ZV_UIServerRoleSelection::onCloseWindows(Object* data) {
    if (auto* creation = dynamic_cast<ZVScene_PlayerSelection*>(world()->getCurrentScene()))
        creation->updateCurrentServerName(worldText(key::default_server_name));
    ZVWindows::onCloseWindows(data);
}

}  // namespace Zelvan
