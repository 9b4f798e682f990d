// The goods of the mysterious merchant's counter, when they are renewed, and the list of what players bought.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <array>
#include <utility>

namespace Zelvan {

class ZVScroll;
class ZV_UICDTime;
class ZV_UILuckyShopCell;
class ZV_UITextSprite;

class ZV_UILuckyShopContent : public ZVContentPlaneBase {
public:
    ZV_UILuckyShopContent();

    void requestGoods();

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addCells();
    void showRenewal(int hours, int seconds);
    void event_refresh();
    void event_buy(int slot);

    void async_handle_luckyshop_item_list(Dictionary* reply);
    void async_handle_get_item_basical_infos(Dictionary* reply);
    void async_handle_luckyshop_record_list(Dictionary* reply);
    void async_handle_buy_luckyshop_item(Dictionary* reply);

    std::array<ZV_UILuckyShopCell*, 6> cells_{};  // these four are children
    ZVScroll* records_ = nullptr;
    ZV_UITextSprite* description_ = nullptr;
    ZV_UICDTime* countdown_ = nullptr;
    int refreshIngots_ = 0;
};

}  // namespace Zelvan
