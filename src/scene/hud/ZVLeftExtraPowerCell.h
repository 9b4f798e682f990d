// The side cell of the stamina that the player has beyond his own.
#pragma once

#include "scene/hud/ZVLeftGoodsCell.h"

namespace Zelvan {

class ZVLeftExtraPowerCell : public ZVLeftGoodsCell {
public:
    ZVLeftExtraPowerCell();
    static ZVLeftExtraPowerCell* object();

    void setCurPower(int power) { power_ = power; }
    void setMaxPower(int maximum) { maximum_ = maximum; }

    // Unused.
    int getCurPower() const { return power_; }
    int getMaxPower() const { return maximum_; }

private:
    std::string tipText() const override;

    int power_ = 0, maximum_ = 0;
};

}  // namespace Zelvan
