// A semi-final of the cup: two large heads with the button between them.
#pragma once

#include "features/faction_war/contest/cup/ZV_UIServerWarCupCellBase.h"

namespace Zelvan {

class ZV_UIServerWarCupCell_2 : public ZV_UIServerWarCupCellBase {
public:
    ZV_UIServerWarCupCell_2();

    void config() override;
    void initControls() override;
};

}  // namespace Zelvan
