// The bar over the four panels of a role: bag, upgrade, fates and souls. Its tabs lead from one to the other with the
// same role, so the panel that adds it is a RolePanel (UI/Panels.h). The other three derive from it for their own tab
// and their way back (game/bag/RoleList.h).
#pragma once

#include "UI/tabs/ZV_UITopNavBar.h"

namespace Zelvan {

class ZV_UIRoleBagTopBar : public ZV_UITopNavBar {
public:
    enum Tab { roleTab = 0, upgradeTab = 2, fateTab = 4, soulTab = 6 };

    explicit ZV_UIRoleBagTopBar(Tab current = roleTab) : current_(current) {}
    static ZV_UIRoleBagTopBar* object();

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onTouchLeft(void*) override;
    void onTouchClose(void*) override;

private:
    void onTouchBtn(int tab);

    const Tab current_;
};

}  // namespace Zelvan
