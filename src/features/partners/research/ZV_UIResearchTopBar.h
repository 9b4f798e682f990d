// The top bar of the arts: the player's 阅历.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UIResearchTopBar : public ZV_UITopNavBarEx {
public:
    void showSkill(int skill);

    void loadUIFace() override;
    void onTouchClose(void*) override;
};

}  // namespace Zelvan
