#include "features/shop/npc/ShopOffer.h"

#include "core/Text.h"
#include "core/Values.h"
#include "game/GoldOil.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

ShopOffer::ShopOffer(Dictionary* terms)
    : itemId(numOf(terms, "item_id")),
      recycleId(numOf(terms, "recycle_item_id")),
      coins(numOf(terms, "price")),
      ingots(numOf(terms, "ingot")),
      cardId(numOf(terms, "require_card_id")),
      cards(numOf(terms, "require_card_number")),
      goldOilId(numOf(terms, "gold_oil_id")) {}

std::string ShopOffer::name() const {
    const int stars = GoldOil::oil_lv_by_id(goldOilId);
    return itemName(itemId) + (stars > 1 ? GoldOil::star_text_by_lv(stars) : "");
}

std::string ShopOffer::iconSheet() const {
    const std::string sheet = textOf(itemRow(itemId), "plist");
    return sheet.empty() || goldOilId == 0 ? sheet : sheet + "_金";
}

std::string ShopOffer::priceText(bool inCardShop) const {
    if (inCardShop && cardId != 0) return formatText("%s %d", itemName(cardId).c_str(), cards);
    if (coins != 0) return formatText("铜钱 %d", coins);
    return ingots != 0 ? formatText("元宝 %d", ingots) : "";
}

}  // namespace Zelvan
