// The inn's top bar: the player's fame and the size of his party.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UIPartnersTopBar : public ZV_UITopNavBarEx {
public:
    void updateTopbarInfo(int roles, int mostRoles);

    void loadUIFace() override;
    void onTouchClose(void*) override;
};

}  // namespace Zelvan
