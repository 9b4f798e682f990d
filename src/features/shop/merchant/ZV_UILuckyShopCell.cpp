#include "features/shop/merchant/ZV_UILuckyShopCell.h"

#include "UI/Build.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/widgets/SheetFrame.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "features/shop/merchant/MerchantPrices.h"
#include "game/items/ItemTypes.h"
#include "game/items/ZVGoodsConfig.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

ZV_UILuckyShopCell::ZV_UILuckyShopCell() {
    ZV_UILuckyShopCell::config();
    setBackground("ui_luckyshop", "神秘商人_单元格背景.png");
    name_ = place(label("", 21, {255, 240, 0}), center, getContentSize().width / 2, getFloatConfig("name_y"), this);
    price_ = placeAt(label(""), center, "coins", this);

    buy_ = pictureButton("ui_common", "大乱斗_按钮_正常.png", "大乱斗_按钮_高亮.png", nullptr, 0);
    buy_->setString("买入", 21);
    placeAt(buy_, center, "buy", this);
    boughtMark_ = place(label("✓已购买", 21, green), center, buy_->getX(), buy_->getY(), this);

    ZVUIBase* frame = placeAt(picture("ui_luckyshop", "神秘商人_物品单元格背景.png"), center, "icon_bg", this);
    icon_ = place(ZVUIBase::object(), center, frame->getWidth() / 2, frame->getHeight() / 2, frame);
    enableBuy(false);
}

void ZV_UILuckyShopCell::config() {
    setConstants({{"name_y", 105}, {"coins_x", 170}, {"coins_y", 80}, {"buy_x", 170}, {"buy_y", 38}});
    setConstants({{"icon_bg_x", 56}, {"icon_bg_y", 53}, {"icon_sz", 65}});
}

void ZV_UILuckyShopCell::setItemID(int itemId) {
    if (std::exchange(itemId_, itemId) == itemId) return;
    name_->setString("");
    price_->setString("");
    Dictionary* row = itemRow(itemId);
    icon_->setVisible(row != nullptr);
    if (!row) return;
    const std::string sheet = textOf(row, "plist");
    icon_->set_frame(sheet, onlyFrameOf(sheet));
    fitNode(icon_, getFloatConfig("icon_sz"), getFloatConfig("icon_sz"));
}

void ZV_UILuckyShopCell::setPrice(int ofOne) {
    Dictionary* row = itemRow(itemId_);
    if (!row) return;
    const std::string name = textOf(row, "name");
    const int count = bundleSize(itemId_);
    name_->setString(numOf(row, "type_id") == itemType::material ? formatText("%s x%d", name.c_str(), count) : name);
    name_->setColor(ZVGoodsConfig::itemColorByQuality(numOf(row, "quality")));
    price_->setString(formatText("铜钱 %lld", static_cast<long long>(ofOne) * count));
    buy_->setVisible(!boughtMark_->isVisible());
}

void ZV_UILuckyShopCell::enableBuy(bool canBuy) {
    const bool isKnown = itemRow(itemId_) != nullptr;
    buy_->setVisible(isKnown && canBuy && !price_->getString().empty());
    boughtMark_->setVisible(isKnown && !canBuy);
}

}  // namespace Zelvan
