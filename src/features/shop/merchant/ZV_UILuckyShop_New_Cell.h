// A good on the merchant's shelf, with name, price and button below it.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "features/shop/merchant/MerchantPrices.h"

namespace Zelvan {

class ZVButton;

struct ShelfGood {
    int arrival = 0;  // counts from 1, and so tells equal goods apart
    int itemId = 0, storeId = 0;
    std::string name;  // with the size of its bundle
    ShelfPrice price;
};

class ZV_UILuckyShop_New_Cell : public ZVContentPlaneBase {
public:
    // Sold out at first. The buy button tells the buyer of the good's arrival.
    ZV_UILuckyShop_New_Cell(ZVTouchSelector* buyer, int buyTag);

    void setItem(Dictionary* entry, int arrival);
    const ShelfGood& getGood() const { return good_; }
    void enableBuy(bool canBuy);
    bool isOnSale() const;
    void letBeRead();  // it slides under the finger

    void config() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void showItem(Dictionary* row);
    void showBadge(bool isNew);
    void showPrice(bool isShown);
    void updateNeedCoins();
    void event_showTip();

    ZVTouchSelector* const buyer_;  // the parent
    ShelfGood good_;
    ZVUIBase *badge_, *currency_;  // all children
    ZVButton *icon_, *buy_;
    Label *name_, *price_;
};

}  // namespace Zelvan
