// The page on which server and role are chosen. From the top: the recommended server, the recent ones, the roles on the
// first of those, all other servers.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "login/servers/ServerChoice.h"

namespace Zelvan {

class RoleListPanel;
class ServerListPanel;

class ServerRoleScrollTemplate : public ZVContentPlaneBase {
public:
    void update(const Servers& servers);  // none: it stays as it is
    RoleListPanel* getRoleList() const { return roleList_; }

    void loadUIFace() override;

private:
    void layOut();
    void onServerTouched(const std::string& serverId);

    ServerListPanel* serverList_ = nullptr;
    RoleListPanel* roleList_ = nullptr;
    ServerChoice choice_;
};

}  // namespace Zelvan
