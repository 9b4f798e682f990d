// A panel that fills the screen: a stamina bar on top, and its content hanging beneath.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class StaminaNavBar;

class StaminaPanel : public ZVContentPlaneBase {
public:
    void loadUIFace() override;
    // The bar gets what concerns stamina, the content all else.
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

protected:
    StaminaPanel(StaminaNavBar* bar, ZVContentPlaneBase* content);

    StaminaNavBar* bar_;           // child
    ZVContentPlaneBase* content_;  // child
};

}  // namespace Zelvan
