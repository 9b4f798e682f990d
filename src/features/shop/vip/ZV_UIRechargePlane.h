// A store page with three packs of ingots. Players recharge by open_recharge_dialog; nothing leads here.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UIRechargePlane : public ZVContentPlaneBase {
public:
    ZV_UIRechargePlane();

    void loadUIFace() override;
};

}  // namespace Zelvan
