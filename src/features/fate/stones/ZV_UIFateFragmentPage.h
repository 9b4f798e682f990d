// Eight offers of the exchange, in two columns.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/fate/stones/FateOffer.h"

namespace Zelvan {

class ZV_UIFateFragmentPage : public ZVContentPlaneBase {
public:
    static constexpr int rows = 4, capacity = 2 * rows;

    void addCell(const FateOffer& offer);

    void config() override;
    void loadUIFace() override;

private:
    int cells_ = 0;
};

}  // namespace Zelvan
