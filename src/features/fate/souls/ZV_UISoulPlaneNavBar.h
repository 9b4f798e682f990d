// The role panels' tabs over the soul panel. Back leads to the list of roles.
#pragma once

#include "UI/ContentTypes.h"
#include "game/bag/RoleList.h"
#include "game/bag/ZV_UIRoleBagTopBar.h"

namespace Zelvan {

class ZV_UISoulPlaneNavBar : public ZV_UIRoleBagTopBar {
public:
    ZV_UISoulPlaneNavBar() : ZV_UIRoleBagTopBar(soulTab) {}

    void onTouchLeft(void*) override { openRoleList(panel::roleListSoulNavBar, panel::soulPlane); }
};

}  // namespace Zelvan
