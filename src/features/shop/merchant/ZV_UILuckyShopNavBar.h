// The bar above the mysterious merchant's counter, with the player's money.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UILuckyShopNavBar : public ZV_UITopNavBarEx {
public:
    void loadUIFace() override;
    void onTouchClose(void*) override;
};

}  // namespace Zelvan
