// The account's roles on one server, and a cell for a new one. A touch brings that role into play.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class RoleCell;

class RoleListPanel : public ZVContentPlaneBase {
public:
    RoleListPanel();

    void updateWithServerDetail(Object* server);  // sets the height
    void createRoleAtServer(const std::string& serverId);

    // The role's cell offers its deletion until a touch beside it. No gesture begins this.
    void startDeleteMode(const std::string& uuid);
    void stopDeleteMode();

    void config() override;
    bool touchBegan(Touch* touch) override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void addFrame(float rowsHeight);
    void addRoles(const Array* roles, float top);
    RoleCell* createRolePanel(Object* role);
    void addNewRoleButton(const std::string& serverId, float top);

    void onSwitchRole(const std::string& uuid);
    void doDeleteRole();
    void confirmDeletion(const std::string& question, void (RoleListPanel::*next)());
    void askAgain();
    void deleteRole();
    void closeGap(RoleCell* gone);

    std::vector<RoleCell*> cells_;
    RoleCell* toDelete_ = nullptr;
    ZVUIBase* newRole_ = nullptr;
};

}  // namespace Zelvan
