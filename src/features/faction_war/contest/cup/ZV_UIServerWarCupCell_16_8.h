// A pairing of the cup's early stages: a line with two names.
#pragma once

#include "features/faction_war/contest/cup/ZV_UIServerWarCupCellBase.h"

namespace Zelvan {

class ZV_UIServerWarCupCell_16_8 : public ZV_UIServerWarCupCellBase {
public:
    ZV_UIServerWarCupCell_16_8();

    void config() override;
    void initControls() override;
    void set_name(const std::string& leftName, const std::string& rightName, int leftPower, int rightPower) override;
};

}  // namespace Zelvan
