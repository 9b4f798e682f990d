// A page that only shows servers and roles: a list of roles between two grids of servers. No panel uses it; the choice
// is made in ZV_UIServerRoleSelection.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "login/servers/ServerChoice.h"

namespace Zelvan {

class ZV_UIChangeRole_ListRolePanel;
class ZV_UIChangeRole_ListServerPanel;

class ZV_UIChangeRoleScrollTemplate : public ZVContentPlaneBase {
public:
    void update(const Servers& servers);
    void onServerTouched(const std::string& serverId);

    void setDialogInfo(ZV_DLG_INFO* info) override;  // opened by itself, it shows the "servers" of its info
    void loadUIFace() override;

private:
    void stack(const std::vector<ZVUIBase*>& fromTop);

    ZV_UIChangeRole_ListServerPanel *upper_ = nullptr, *lower_ = nullptr;
    ZV_UIChangeRole_ListRolePanel* roles_ = nullptr;
    Servers given_;
};

}  // namespace Zelvan
