// The bar over the list of roles when that leads to the fate window: the player's fragments, the exchange, the inn.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UIFateRoleListNavBar : public ZV_UITopNavBarEx {
public:
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addButton(const char* caption, const char* sheet, const char* frame, const char* pressedFrame, int tag);
    static void event_open_exchange();
};

}  // namespace Zelvan
