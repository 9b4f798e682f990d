// The bar above the tower: the formation, and the way back to the town.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UITowerTopBar : public ZV_UITopNavBarEx {
public:
    bool getCanClose() const { return closable_; }
    void setCanClose(bool closable) { closable_ = closable; }

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onTouchClose(void*) override;

private:
    bool closable_ = true;
};

}  // namespace Zelvan
