// One page of the bag, in the role bag or in the shop: twenty cells, and what a finger does with them. BagView keeps
// the five of them.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "game/bag/Cells.h"

#include <functional>
#include <map>

namespace Zelvan {

class ZV_UIRoleBagRightContentTemplate : public ZVContentPlaneBase {
public:
    static constexpr int cellsPerPage = 20;
    using Moved = std::function<void(ItemCell* from, ItemCell* to)>;

    void setFirstGrid(int grid);
    void setIsRolebag(bool isRolebag) { inRoleBag_ = isRolebag; }
    void bindMove(Moved moved) { moved_ = std::move(moved); }  // an item was dropped on another cell of the bag

    // Once, or after clear(); other changes come cell by cell.
    void fill(const std::map<int, Ref<Dictionary>>& itemsByGrid);
    void clear();
    ItemCell* cellOfGrid(int grid) const;  // null for those of other pages

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void ZVOnDbTouch(Object* data, int tag) override;

private:
    void addCell(int index);
    void onTouchShowTip(ItemCell* cell);
    void onRoleBagDBTouch(ItemCell* cell);
    void onShopBagDBTouch(ItemCell* cell);
    void roleBagDragDropHandler(ZVDataObject* drag);
    void swapOBJDataHandler(ItemCell*);

    std::vector<ItemCell*> cells_;  // children
    Moved moved_;
    int firstGrid_ = 1;
    bool isFilled_ = false, inRoleBag_ = false;
};

}  // namespace Zelvan
