// The bar above a merchant's shop, with the player's money.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UIPropShopTopBar : public ZV_UITopNavBarEx {
public:
    void loadUIFace() override;
    void onTouchClose(void*) override;
};

}  // namespace Zelvan
