#include "features/shop/npc/ZV_UIPropShopTemplate.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "UI/widgets/SheetFrame.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/shop/npc/ShopOffer.h"
#include "features/shop/npc/ZV_UIPropShop.h"
#include "game/ItemRules.h"
#include "game/ZVCommonFunctions.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

namespace {
enum Touched { buyTouched = 1, iconTouched };
constexpr float iconRoom = 72, tipX = 193;

ZV_UIPropShop* shop() {
    return openPanel<ZV_UIPropShop>(panel::propShop);
}

ZV_UITextSprite* nameAndPrice(const ShopOffer& offer) {
    const int quality = numOf(itemRow(offer.itemId), "quality");
    ZV_UITextSprite* text = ZV_UITextSprite::object();
    text->addText(offer.name() + "\n", ZVCommonFunctions::itemNameColorByQuality(quality, offer.goldOilId));
    text->addText(offer.priceText(shop() && shop()->getIsCardShop()), offer.ingots != 0 ? yellow : white);
    text->generate();
    return text;
}
}  // namespace

void ZV_UIPropShopTemplate::config() {
    setConstants({{"width", 386}, {"height", 450}, {"cell_w", 352}, {"cell_H", 90}, {"cell_y", 404}});
    setConstants({{"cell_text_margin_left", 20}, {"tip_y", 404}});
    setConstants({{"cell_delta_y", 90}});  // with more the list cuts off the fifth icon
}

void ZV_UIPropShopTemplate::fill(std::span<const Ref<Dictionary>> offers, bool isBuyBack) {
    isBuyBack_ = isBuyBack;
    removeAllChildren();
    for (int index = 0; const Ref<Dictionary>& terms : offers) {
        const float y = getFloatConfig("cell_y") - float(index) * getFloatConfig("cell_delta_y");
        place(newCell(terms.get(), index++), center, getContentSize().width / 2, y, this);
    }
}

ZVUIBase* ZV_UIPropShopTemplate::newCell(Dictionary* terms, int index) {
    const ShopOffer offer(terms);
    const Size size(getFloatConfig("cell_w"), getFloatConfig("cell_H"));
    ZVUIBase* cell = ZVUIBase::object();
    cell->setContentSize(size);
    addIcon(cell, terms, index);
    place(nameAndPrice(offer), centerLeft, iconRoom + getFloatConfig("cell_text_margin_left"), size.height / 2, cell);

    const auto button = offer.ingots != 0 ? spendButton : smallButton;
    ZVButton* buy = button(isBuyBack_ ? "购回" : "买入", this, buyTouched, terms);
    const bool isStacked = numOf(itemRow(offer.itemId), "max_repeat_num") > 1;
    if (isStacked && !isBuyBack_) buy->setTakesQuickTaps();  // potions are bought by the dozen
    if (isBuyBack_) buy->standsForNew();                     // things move up here, and a sale turns the page
    place(buy, centerRight, size.width, size.height / 2, cell);
    place(picture("ui_propshop_common", "道具线.png"), bottomLeft, 0, 0, cell);
    return cell;
}

void ZV_UIPropShopTemplate::addIcon(ZVUIBase* cell, Dictionary* terms, int index) {
    const float middle = cell->getContentSize().height / 2;
    place(picture("ui_common", "副本_战利品框.png"), center, iconRoom / 2, middle, cell)->setScale(1.05f);

    ZVButton* icon = pictureButton("ui_common", "道具预览图.png", this, iconTouched,
                                   record({{"terms", terms}, {"index", box(index)}}));
    if (const std::string sheet = ShopOffer(terms).iconSheet(); !sheet.empty())
        icon->setFrame(sheet, onlyFrameOf(sheet));
    place(icon, center, iconRoom / 2, middle, cell)->setScale(itemIconScale());
}

void ZV_UIPropShopTemplate::ZVOnTouch(Object* data, int tag) {
    if (tag == buyTouched) onTouchItemBtn(ShopOffer(dictOf(data)));
    if (tag == iconTouched) onTouchItemInfo(dictOf(data, "terms"), numOf(data, "index"));
}

void ZV_UIPropShopTemplate::onTouchItemBtn(const ShopOffer& offer) const {
    if (!shop()) return;
    if (isBuyBack_) return shop()->playerBuyBackItem(offer.recycleId);

    const auto buy = [itemId = offer.itemId, forIngots = offer.ingots > 0] {
        if (shop()) shop()->playerBuyNPCItem(itemId, forIngots);
    };
    if (shop()->getIsCardShop() && offer.cards > 0)
        askSpend(formatText("本次购买要消耗%d个%s", offer.cards, itemName(offer.cardId).c_str()), "buy_card_goods",
                 buy);
    else if (offer.ingots > 0)
        askSpend(formatText("本次购买要消耗%d元宝", offer.ingots), "buy_money_goods", buy);
    else
        buy();
}

void ZV_UIPropShopTemplate::onTouchItemInfo(Dictionary* terms, int index) const {
    Dictionary* row = itemRow(numOf(terms, "item_id"));
    const bool isWorn = slotOfType(numOf(row, "type_id")) != slot::none;
    const Point at = toWorld({tipX, getFloatConfig("tip_y") - float(index) * getFloatConfig("cell_delta_y")});
    openTip(isWorn ? panel::eqTipSellTipWndTemplate : panel::normalSellTipWndTemplate,
            record({{"info", record({{"base_info", terms}, {"db_info", row}})}}), &at);
}

}  // namespace Zelvan
