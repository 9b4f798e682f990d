// The top bar of the VIP levels. Its left end leads back to where the player came from.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UIVIPLevelNavBar : public ZV_UITopNavBarEx {
public:
    void loadUIFace() override;
    void onTouchLeft(void*) override;
    void onTouchClose(void*) override;
};

}  // namespace Zelvan
