#include "features/shop/merchant/ZV_UILuckyShop_New_Cell.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/widgets/SheetFrame.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "game/ZVCommonFunctions.h"
#include "game/items/ZVGoodsConfig.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

namespace {
constexpr int iconTouched = 0;
constexpr Color3 soldOut(139, 104, 72);

// In the order of ShelfPrice::Currency.
constexpr struct {
    const char *icon, *button, *pressed;
} currencyLooks[] = {{"铜钱.png", "人物界面小按钮.png", "人物界面小按钮sel.png"},
                     {"元宝.png", "小消费按钮104_47.png", "小消费按钮发光104_47.png"},
                     {"黄玉牌.png", "人物界面小按钮.png", "人物界面小按钮sel.png"}};
}  // namespace

ZV_UILuckyShop_New_Cell::ZV_UILuckyShop_New_Cell(ZVTouchSelector* buyer, int buyTag) : buyer_(buyer) {
    ZV_UILuckyShop_New_Cell::config();
    setBackground("ui_luckyshop", "神秘商人_物品单元格背景.png");
    const Size face = getContentSize();
    icon_ = placeInMiddle(blankButton(face, this, iconTouched), this);
    badge_ = place(ZVUIBase::object(), topLeft, 0, face.height, this);
    name_ = place(label(""), center, face.width / 2, -getFloatConfig("name"), this);

    currency_ = place(picture("ui_common", "铜钱.png"), topCenter, 0, -2 * getFloatConfig("name"), this);
    const float priceY = currency_->getY() - currency_->getHeight() / 2;
    price_ = place(label(""), centerLeft, 0.75f * currency_->getWidth(), priceY, this);
    buy_ = place(smallButton("购买", buyer, buyTag), center, face.width / 2, priceY - getFloatConfig("buy"), this);
    enableBuy(false);
    name_->setString("");  // nobody has said yet that it is sold
}

void ZV_UILuckyShop_New_Cell::config() {
    setConstants({{"name", 17}, {"buy", 50}, {"icon_sz", 65}});
}

void ZV_UILuckyShop_New_Cell::setItem(Dictionary* entry, int arrival) {
    good_ = {arrival, numOf(entry, "item_id"), numOf(entry, "lucky_store_id"), "", {}};
    Dictionary* row = itemRow(good_.itemId);
    if (!row || !boolOf(entry, "buy_flag")) return enableBuy(false);

    const std::optional<ShelfPrice> price = shelfPrice(good_.itemId, good_.storeId);
    good_.price = price.value_or(ShelfPrice());
    good_.name = textOf(row, "name");
    if (good_.price.count > 1) good_.name += "x" + ZVCommonFunctions::toTenThousand(good_.price.count);

    enableBuy(true);
    showItem(row);
    showBadge(numOf(entry, "is_fresh") == 0);  // the flag reads the other way round
    updateNeedCoins();
    showPrice(price.has_value());
    buy_->bindOnTouchWithTarget(buyer_, box(arrival));
}

void ZV_UILuckyShop_New_Cell::showItem(Dictionary* row) {
    const std::string sheet = textOf(row, "plist");
    icon_->clear();
    icon_->setFrame(sheet, onlyFrameOf(sheet));
    fitNode(icon_, getFloatConfig("icon_sz"), getFloatConfig("icon_sz"));
    name_->setString(good_.name);
    name_->setColor(ZVGoodsConfig::itemColorByQuality(numOf(row, "quality")));
}

void ZV_UILuckyShop_New_Cell::showBadge(bool isNew) {
    const bool isSpecial = good_.name.starts_with("特供");
    badge_->setVisible(isSpecial || isNew);
    badge_->set_frame("ui_luckyshop_new", isSpecial ? "label_special.png" : "label_new.png");
    badge_->setAnchorPoint(isSpecial ? Point(0.2f, 0.8f) : topLeft);
}

void ZV_UILuckyShop_New_Cell::updateNeedCoins() {
    const auto& look = currencyLooks[good_.price.currency];
    currency_->set_frame("ui_common", look.icon);
    price_->setString(std::to_string(good_.price.amount));
    buy_->setFrame("ui_common", look.button, look.pressed);
    buy_->setString("购买", 21);
}

void ZV_UILuckyShop_New_Cell::showPrice(bool isShown) {
    for (Node* part : std::initializer_list<Node*>{currency_, price_, buy_}) part->setVisible(isShown);
}

void ZV_UILuckyShop_New_Cell::enableBuy(bool canBuy) {
    badge_->setVisible(canBuy);
    icon_->setVisible(canBuy);
    showPrice(canBuy);
    if (canBuy) return;
    name_->setString("已售出");
    name_->setColor(soldOut);
}

bool ZV_UILuckyShop_New_Cell::isOnSale() const {
    return buy_->isVisible();
}

void ZV_UILuckyShop_New_Cell::letBeRead() {
    buy_->standsForNew();
}

void ZV_UILuckyShop_New_Cell::ZVOnTouch(Object*, int tag) {
    if (tag == iconTouched) event_showTip();
}

void ZV_UILuckyShop_New_Cell::event_showTip() {
    Dictionary* row = itemRow(good_.itemId);
    if (!row) return;
    const Point at = toWorld({getContentSize().width / 2, getContentSize().height - icon_->getHeight() / 2});
    openTip(panel::normalSellTipWndTemplate, record({{"info", record({{"db_info", row}})}}), &at);
}

}  // namespace Zelvan
