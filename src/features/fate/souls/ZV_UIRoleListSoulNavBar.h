// The bar over the list of roles on the way to their souls: the player's soul stones, and the way to their exchange.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UIRoleListSoulNavBar : public ZV_UITopNavBarEx {
public:
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onTouchClose(void*) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void async_handle_get_tower_info(Dictionary* reply);

    bool hasExchange_ = false;
};

}  // namespace Zelvan
