// The side cells under the bar of money and stamina. Those that are shown stand one under the other.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZVLeftGoodsCell;

enum ZVLeftGoodsCellType { extraPowerCell = 1, worshipCell = 2, godCell = 3 };

class ZVLeftGoodsArea : public ZVUIBase {
public:
    virtual ZVLeftGoodsCell* cellByType(int type) const { return nullptr; }
    virtual void showCell(int type) {}
    virtual void hideCell(int type) {}
};

}  // namespace Zelvan
