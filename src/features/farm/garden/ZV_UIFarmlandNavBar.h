// The garden's top bar: shows the immortal dew that fortune trees need, and sells more.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"

namespace Zelvan {

class ZV_UIFarmlandNavBar : public ZV_UITopNavBarEx {
public:
    static ZV_UIFarmlandNavBar* object() { return autoreleased(new ZV_UIFarmlandNavBar); }

    int getCoinTreeCount() const { return coinTreeCount_; }
    void setCoinTreeCount(int count) { coinTreeCount_ = count; }  // shown with the next reply

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onTouchClose(void*) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addDewCells();
    void refreshCoinTreeState();

    void event_buy_coin_tree();

    void async_handle_buy_coin_tree_count_info(Dictionary* reply);
    void async_handle_buy_coin_tree_count(Dictionary* reply);
    void async_handle_coin_tree_count_notify(Dictionary* reply);
    void async_handle_is_fairy_tree_open(Dictionary* reply);

    int coinTreeCount_ = 0, purchasesLeft_ = 0, price_ = 0;
};

}  // namespace Zelvan
