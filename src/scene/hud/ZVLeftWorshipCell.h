// The side cell of the blessing from worship: so many dungeons give so many percent more experience.
#pragma once

#include "scene/hud/ZVLeftGoodsCell.h"

namespace Zelvan {

class ZVLeftWorshipCell : public ZVLeftGoodsCell {
public:
    ZVLeftWorshipCell();
    static ZVLeftWorshipCell* object();

    int getTimes() const { return times_; }
    void setTimes(int times) { times_ = times; }
    int getExpAdd() const { return percent_; }
    void setExpAdd(int percent) { percent_ = percent; }

private:
    std::string tipText() const override;

    int times_ = 0, percent_ = 0;
};

}  // namespace Zelvan
