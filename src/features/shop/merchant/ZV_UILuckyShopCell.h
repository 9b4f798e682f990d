// A good on the mysterious merchant's counter: icon, name, price, and its button or the mark that it has been bought.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVButton;

class ZV_UILuckyShopCell : public ZVContentPlaneBase {
public:
    ZV_UILuckyShopCell();

    // An item that the item table lacks leaves the cell blank. Name, price and button show with setPrice.
    void setItemID(int itemId);
    int getItemID() const { return itemId_; }
    void setPrice(int ofOne);
    void enableBuy(bool canBuy);
    ZVButton* getBuy() const { return buy_; }

    void config() override;

private:
    int itemId_ = 0;
    ZVButton* buy_;  // all children
    Label *name_, *price_, *boughtMark_;
    ZVUIBase* icon_;
};

}  // namespace Zelvan
