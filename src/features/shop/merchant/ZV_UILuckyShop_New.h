// The mysterious merchant's shelf: ten goods, each to be bought once, that slide along as the server brings new ones.
// Who opens it sets the property "town_npc_id".
#pragma once

#include "UI/panels/ZVWindows.h"

#include <array>

namespace Zelvan {

class ZV_UICDTime;
class ZV_UILuckyShop_New_Cell;
struct ShelfGood;

class ZV_UILuckyShop_New : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void onExit() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    using Cell = ZV_UILuckyShop_New_Cell;

    Point placeOnShelf(int place) const;
    Cell* createNewCell(const Point& at);
    Cell* cellOfArrival(int arrival) const;

    void event_buy(const Cell* cell);
    void block_buy(const ShelfGood& good);

    void async_handle_luckyshop_item_list(Dictionary* reply, bool immediate);
    void async_handle_luckyshop_update_item(Dictionary* entry, bool immediate);
    void async_handle_buy_luckyshop_item(Dictionary* reply);

    ZV_UICDTime* countdown_ = nullptr;  // child
    std::array<Cell*, 10> places_{};    // children
    Cell* spare_ = nullptr;             // hidden child; takes the next good
    int arrivals_ = 0;
};

}  // namespace Zelvan
