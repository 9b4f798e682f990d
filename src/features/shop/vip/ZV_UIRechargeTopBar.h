// The top bar of the store page: the player's ingots, and a way to the VIP levels.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UIRechargeTopBar : public ZV_UITopNavBarEx {
public:
    ZV_UIRechargeTopBar();

    // For a store that is attached to the page.
    void onTouchShowLaw();

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onTouchClose(void*) override;
};

}  // namespace Zelvan
