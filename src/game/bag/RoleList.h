// The list of the player's roles, as other panels see it.
#pragma once

#include "core/Names.h"

namespace engine {
class Array;
}

namespace Zelvan {

void requestRoleList();  // the reply reaches every panel that shows them

// In place of the current panel, under the top bar of this type. A touched role opens `rolePanel` (a RolePanel,
// UI/Panels.h). Without either it is the way to the bag.
void openRoleList(int barType = 0, int rolePanel = 0, bool cached = false);

// openPanel<RoleList>(panel::roleList)
struct RoleList {
    virtual Array* getRoleListData() const = 0;  // the main role first; null until the server has told

protected:
    ~RoleList() = default;
};

// The tribulation's window, to which the list leads: pushPanel<Tribulation>(panel::duJie).
struct Tribulation {
    virtual void set_player_role_id(int playerRoleId) = 0;

protected:
    ~Tribulation() = default;
};

}  // namespace Zelvan
