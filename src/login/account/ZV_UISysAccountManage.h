// The account in two tabs: its roles, and the way to the account centre. The system menu goes to both directly, so
// nothing opens this; its forms for the password and for leaving have no action.
#pragma once

#include "login/menu/SystemScreen.h"
#include "login/servers/ServerChoice.h"

namespace Zelvan {

class ServerRolePanel;

class ZV_UISysAccountManage : public SystemScreen {
public:
    ZV_UISysAccountManage();

    void update(const Servers& servers);

    void goChangeRole() { show(changeRole_); }
    void goChangePass() { show(changePassword_); }
    void goExit() { show(exit_); }

private:
    void show(ZVContentPlaneBase* content);

    ZVContentPlaneBase *const changeRole_, *const changePassword_, *const exit_;
    ServerRolePanel* servers_;
};

}  // namespace Zelvan
