// The bar over the list of roles when the player comes to upgrade: it shows his money.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UIUpgradeTopBar : public ZV_UITopNavBarEx {
public:
    void loadUIFace() override;
    void onTouchClose(void*) override;
};

}  // namespace Zelvan
