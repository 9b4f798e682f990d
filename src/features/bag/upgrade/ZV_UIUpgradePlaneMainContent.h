// The body of the upgrade window: a page of worn pieces for each role, and beside it the chosen piece.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class RolePages;
class UpgradeDetails;
class ZVButton;
class ZVFlipPlane;

class ZV_UIUpgradePlaneMainContent : public ZVContentPlaneBase {
public:
    ZV_UIUpgradePlaneMainContent();
    ~ZV_UIUpgradePlaneMainContent() override;

    int getCurrentPlayerRoleId() const { return playerRoleId_; }
    void setCurrentPlayerRoleId(int playerRoleId);  // turns to his page, as soon as there is one

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addRolePages();
    void displayRightPanel(bool visible);
    void refresh_current_page(Dictionary* role);
    void requestEquipment();

    void onScrollRole(bool next);
    void onTouchUpgrade();

    void setRoleList(Dictionary* roles);
    void presentEquipment(Dictionary* reply);
    void async_handle_custom_select_cell(Dictionary* piece);
    void showUpgradeResult(Dictionary* reply);

    int playerRoleId_ = 0, jobId_ = 0;
    Ref<Dictionary> piece_;  // the chosen one
    Ref<RolePages> roles_;

    // Children.
    Label* name_ = nullptr;
    ZVFlipPlane* pages_ = nullptr;
    ZVButton *left_ = nullptr, *right_ = nullptr, *upgrade_ = nullptr;
    UpgradeDetails* details_ = nullptr;
    ZVUIBase* empty_ = nullptr;
};

}  // namespace Zelvan
