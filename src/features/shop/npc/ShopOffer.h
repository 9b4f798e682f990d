// What a merchant asks for an item: one of his goods, or one that the player sold him.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

struct ShopOffer {
    explicit ShopOffer(Dictionary* terms);  // an "item_basical_info" or a "shop_recycle_item_info"

    std::string name() const;       // with the stars of its gilding
    std::string iconSheet() const;  // "": it has no picture
    std::string priceText(bool inCardShop) const;

    int itemId, recycleId, coins, ingots, cardId, cards, goldOilId;
};

}  // namespace Zelvan
