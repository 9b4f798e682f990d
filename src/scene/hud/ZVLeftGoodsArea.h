// The side cells under the bar of money and stamina. Those that are shown stand one under the other.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <vector>

namespace Zelvan {

class ZVLeftGoodsCell;

class ZVLeftGoodsArea : public ZVUIBase {
public:
    ZVLeftGoodsArea();
    static ZVLeftGoodsArea* object();

    // By ZVLeftGoodsCellType; null, or nothing happens, for another number.
    ZVLeftGoodsCell* cellByType(int type) const;
    void showCell(int type);
    void hideCell(int type);  // leaves a gap: the others keep their places

    void config() override;

private:
    void buildCells();
    void placeCell(ZVLeftGoodsCell* cell);

    std::vector<ZVLeftGoodsCell*> cells_;  // children, from the top
};

}  // namespace Zelvan
