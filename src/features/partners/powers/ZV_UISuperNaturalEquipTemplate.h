// The page on which one role stands while his powers are chosen.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UISuperNaturalEquipTemplate : public ZVContentPlaneBase {
public:
    void config() override { setConstants({{"width", 264}, {"height", 264}}); }
};

}  // namespace Zelvan
