// The formation: who fights, and where he stands. Other panels open it by openFormation (game/Openers.h).
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UIDeployContent;
class ZV_UIDeployNavBar;

class ZV_UIDeploy : public ZVContentPlaneBase, public AsksServer {
public:
    ZV_UIDeploy();

    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void askServer() override;
    void onExit() override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void async_handle_research_upgrade(Dictionary* reply);

    ZV_UIDeployNavBar* bar_;  // children
    ZV_UIDeployContent* content_;
};

}  // namespace Zelvan
