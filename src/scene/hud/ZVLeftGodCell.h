// The side cell of the blessing from the faction's god: so many dungeons give so many percent more coins.
#pragma once

#include "scene/hud/ZVLeftGoodsCell.h"

namespace Zelvan {

class ZVLeftGodCell : public ZVLeftGoodsCell {
public:
    ZVLeftGodCell();
    static ZVLeftGodCell* object();

    int getTimes() const { return times_; }
    void setTimes(int times) { times_ = times; }
    int getCoinAdd() const { return percent_; }
    void setCoinAdd(int percent) { percent_ = percent; }

private:
    std::string tipText() const override;

    int times_ = 0, percent_ = 0;
};

}  // namespace Zelvan
