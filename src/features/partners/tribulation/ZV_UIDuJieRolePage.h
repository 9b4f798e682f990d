// One of those who may assist in a tribulation.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UIDuJieRolePage : public ZVContentPlaneBase {
public:
    void showRole(Object* role);  // once, with an entry of "player_role_list"
    int getPlayerRoleId() const { return playerRoleId_; }

    void config() override;

private:
    int playerRoleId_ = 0;
};

}  // namespace Zelvan
