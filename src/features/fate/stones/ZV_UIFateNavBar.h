// The bar over the fate window.
#pragma once

#include "game/bag/ZV_UIRoleBagTopBar.h"

namespace Zelvan {

class ZV_UIFateNavBar : public ZV_UIRoleBagTopBar {
public:
    ZV_UIFateNavBar() : ZV_UIRoleBagTopBar(fateTab) {}

    void onTouchLeft(void*) override;
    void onTouchClose(void*) override;
};

}  // namespace Zelvan
