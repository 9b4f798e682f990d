// A page of a merchant's offers, each with icon, name, price and a button to buy it.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <span>
#include <vector>

namespace Zelvan {

struct ShopOffer;

class ZV_UIPropShopTemplate : public ZVContentPlaneBase {
public:
    // In place of what it showed. The terms are the server's (ShopOffer).
    void fill(std::span<const Ref<Dictionary>> offers, bool isBuyBack);

    void config() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    ZVUIBase* newCell(Dictionary* terms, int index);
    void addIcon(ZVUIBase* cell, Dictionary* terms, int index);
    void onTouchItemBtn(const ShopOffer& offer) const;
    void onTouchItemInfo(Dictionary* terms, int index) const;

    bool isBuyBack_ = false;
};

}  // namespace Zelvan
