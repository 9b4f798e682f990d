// One server's name, a cell for a new role, and the account's roles there. They take no touches.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UIChangeRole_ListRolePanel : public ZVContentPlaneBase {
public:
    ZV_UIChangeRole_ListRolePanel();

    void updateWithServerDetail(Object* server);  // sets the height

private:
    static ZVUIBase* createServerLabel(const std::string& name, int roles);
    static ZVUIBase* createRolePanel(Object* role);
};

}  // namespace Zelvan
