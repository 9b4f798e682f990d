// The role list's own bar: the player's rank in the arena, his fame, and the way to choose who follows him.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UIRoleListTopBar : public ZV_UITopNavBarEx {
public:
    ZV_UIRoleListTopBar();

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onTouchClose(void*) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void event_follow();
};

}  // namespace Zelvan
