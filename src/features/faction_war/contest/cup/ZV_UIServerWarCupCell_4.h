// A pairing of the cup's last eight: a line with heads, names and strengths.
#pragma once

#include "features/faction_war/contest/cup/ZV_UIServerWarCupCellBase.h"

namespace Zelvan {

class ZV_UIServerWarCupCell_4 : public ZV_UIServerWarCupCellBase {
public:
    ZV_UIServerWarCupCell_4();

    void config() override;
    void initControls() override;
};

}  // namespace Zelvan
