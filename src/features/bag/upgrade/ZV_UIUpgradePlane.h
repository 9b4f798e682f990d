// The upgrade window: raises what the roles wear by one level at a time, for copper.
#pragma once

#include "UI/Panels.h"
#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UIUpgradePlaneMainContent;

class ZV_UIUpgradePlane : public ZVContentPlaneBase, public RolePanel, public AsksServer {
public:
    ZV_UIUpgradePlane();

    int getCurrentPlayerRoleId() const;
    int shownRole() override { return getCurrentPlayerRoleId(); }
    void showRole(int playerRoleId) override;

    void setDialogInfo(ZV_DLG_INFO* info) override;
    void appearDidFinish() override;
    void askServer() override;
    IntervalAction* disappearAnimate(UIAnimateTag_ tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    ZV_UIUpgradePlaneMainContent* content_;  // child
};

}  // namespace Zelvan
