// The window in which the player picks a server and one of his roles there, or begins a new one. Its open info has the
// account service's "servers".
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"
#include "login/servers/ServerChoice.h"

namespace Zelvan {

class ServerRolePanel;

class ZV_UIServerRoleSelection : public ZVWindows, public AsksServer {
public:
    ServerRolePanel* getServerRolePanel() const { return list_; }

    void config() override;
    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void askServer() override {}  // the account service has told all; anew, the list would forget what was touched
    void onCloseWindows(Object* data) override;

private:
    ServerRolePanel* list_ = nullptr;
    Servers servers_;
};

}  // namespace Zelvan
