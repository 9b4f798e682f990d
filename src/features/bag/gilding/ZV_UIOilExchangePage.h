// A page of the gold-oil exchange: two columns of four oils.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <vector>

namespace Zelvan {

class ZV_UIOilExchangePage : public ZVContentPlaneBase {
public:
    static constexpr int rows = 4, mostCells = 2 * rows;

    void fill(const std::vector<int>& oilIds);  // only the first call counts

    void config() override;
    void loadUIFace() override;

private:
    bool filled_ = false;
};

}  // namespace Zelvan
