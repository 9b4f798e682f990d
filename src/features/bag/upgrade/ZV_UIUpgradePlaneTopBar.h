// The tabs of the role panels, as they stand over the upgrade window.
#pragma once

#include "game/bag/ZV_UIRoleBagTopBar.h"

namespace Zelvan {

class ZV_UIUpgradePlaneTopBar : public ZV_UIRoleBagTopBar {
public:
    ZV_UIUpgradePlaneTopBar();

    void onTouchLeft(void*) override;  // back to the list of roles
};

}  // namespace Zelvan
