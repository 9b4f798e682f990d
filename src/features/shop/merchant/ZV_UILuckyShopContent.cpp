#include "features/shop/merchant/ZV_UILuckyShopContent.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Lists.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZV_UICDTime.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "features/shop/ShopPanels.h"
#include "features/shop/merchant/ZV_UILuckyShopCell.h"
#include "game/items/ZVGoodsConfig.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Item.h"
#include "protocol/Module_Notify.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum Touched { refreshTouched = 1, buyTouched };
constexpr int done = 0, goodsRenewed = 1;
constexpr int columns = 2, vipLevelToRefresh = 3;
constexpr int renewalTimer = 1, shortestWait = 5;  // seconds; a server that keeps saying 0 is not flooded
constexpr Color3 brown(139, 104, 72), costColour(253, 101, 2), buyerColour(253, 198, 137);

ZVDataX<int>* merchantId() {
    const ZVContentPlaneBase* shop = findPanel(panel::luckyShop);
    return box(numOf(shop ? shop->get("town_npc_id") : nullptr));
}

bool sortRecordList(Object* a, Object* b) {
    return numOf(a, "timestamp") < numOf(b, "timestamp");
}

// Null for an item that the item table lacks.
ZV_UITextSprite* recordLine(Object* purchase, float width) {
    Dictionary* row = itemRow(numOf(purchase, "item_id"));
    if (!row) return nullptr;
    ZV_UITextSprite* line = ZV_UITextSprite::object();
    line->addText("[" + textOf(purchase, "player_name") + "]", buyerColour);
    line->addText("购买了", white);
    line->addText("[" + textOf(row, "name") + "]", ZVGoodsConfig::itemColorByQuality(numOf(row, "quality")));
    line->setFixedWidth(width);
    line->generate();
    return line;
}
}  // namespace

ZV_UILuckyShopContent::ZV_UILuckyShopContent() {
    ZV_UILuckyShopContent::config();
}

void ZV_UILuckyShopContent::config() {
    setConstants({{"desc_x", 40}, {"desc_y", 61}, {"refresh_x", 474}, {"refresh_y", 64}});
    setConstants({{"display_w", 304}, {"display_h", 487}, {"display_x", 588}, {"display_y", 31}});
    setConstants({{"cell_x", 163}, {"cell_y", 442}, {"cell_x_inc", 258}, {"cell_y_inc", 138}});
}

void ZV_UILuckyShopContent::loadUIFace() {
    setBackground("ui_luckyshop_bg", "面板_神秘商店_背景.png");
    description_ = placeAt(ZV_UITextSprite::object(), centerLeft, "desc", this);
    countdown_ = place(ZV_UICDTime::object(), topLeft, 0, 0, this);
    countdown_->setColor(brown);
    countdown_->setVisible(false);

    ZVButton* refresh =
        pictureButton("ui_common", "橙色按钮_148_53.png", "橙色按钮sel_148_53.png", this, refreshTouched);
    refresh->setString("刷新物品", 21);
    watch(key::vip_level, refresh, [refresh](int vip) { refresh->setVisible(vip >= vipLevelToRefresh); });
    placeAt(refresh, center, "refresh", this);

    records_ =
        placeAt(rowScroll({getFloatConfig("display_w"), getFloatConfig("display_h")}, panel::luckyShopDisplayTemplate),
                bottomLeft, "display", this);
    addCells();
}

void ZV_UILuckyShopContent::addCells() {
    const Point first(getFloatConfig("cell_x"), getFloatConfig("cell_y"));
    const Point step(getFloatConfig("cell_x_inc"), -getFloatConfig("cell_y_inc"));
    for (int slot = 0; ZV_UILuckyShopCell * &cell : cells_) {
        const Point at = gridPlace(slot, columns, first, step);
        cell = place(autoreleased(new ZV_UILuckyShopCell), center, at.x, at.y, this);
        cell->getBuy()->bindOnTouchWithTarget(this, box(slot++), buyTouched);
    }
}

void ZV_UILuckyShopContent::requestGoods() {
    Module_Item::_instance()->sendLucky_shop_item_list(merchantId());
}

// What the player does

void ZV_UILuckyShopContent::ZVOnTouch(Object* data, int tag) {
    if (tag == refreshTouched) event_refresh();
    if (tag == buyTouched) event_buy(numOf(data));
}

void ZV_UILuckyShopContent::event_refresh() {
    if (awaits(this, reply::item::lucky_shop_item_list)) return;
    askSpend({this, [this] { return formatText("您确定花费%d元宝刷新物品吗?", refreshIngots_); }}, "refresh_luckyshop",
             [] { Module_Item::_instance()->sendRefresh_lucky_shop(); });
}

void ZV_UILuckyShopContent::event_buy(int slot) {
    if (Module_Item::_instance()->sendBuy_lucky_shop_item(merchantId(), box(cells_[slot]->getItemID())))
        noteWithRequest("slot", box(slot));
}

// What the server says

void ZV_UILuckyShopContent::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    switch (tag) {
        case reply::item::lucky_shop_item_list: return async_handle_luckyshop_item_list(reply);
        case reply::item::get_item_basical_infos_luckyShop: return async_handle_get_item_basical_infos(reply);
        case reply::item::lucky_shop_record_list: return async_handle_luckyshop_record_list(reply);
        case reply::item::buy_lucky_shop_item: return async_handle_buy_luckyshop_item(reply);
        case reply::item::refresh_lucky_shop:  // the new goods are announced by a push
            showResult(reply, {{done, "刷新成功", successIcon}, {5, "元宝不足"}, {28, "无刷新权限"}});
            break;
        case reply::notify::update_lucky_shop_item:
            if (numOf(reply, "value") == goodsRenewed) requestGoods();
            break;
        case reply::notify::buy_good_stuff_in_lucky_shop: Module_Item::_instance()->sendLucky_shop_record_list(); break;
    }
}

void ZV_UILuckyShopContent::async_handle_luckyshop_item_list(Dictionary* reply) {
    refreshIngots_ = numOf(reply, "refresh_ingot");
    showRenewal(numOf(reply, "refresh_hour"), numOf(reply, "refresh_seconds"));

    std::vector<int> ids;
    for (const Entry& good : entriesOf(dictOf(reply, "item_list"))) {
        ZV_UILuckyShopCell* cell = itemAt(cells_, std::ssize(ids));
        if (!cell) break;
        ids.push_back(numOf(good.value, "item_id"));
        cell->setItemID(ids.back());
        cell->enableBuy(numOf(good.value, "can_buy") == 1);
    }
    if (!ids.empty()) Module_Item::_instance()->sendGet_item_basical_infos(boxedList(ids));
}

void ZV_UILuckyShopContent::showRenewal(int hours, int seconds) {
    description_->removeAllText();
    description_->addText(formatText("物品每%d小时刷新一次\n", hours), brown);
    if (refreshIngots_ != 0) description_->addText(formatText("消耗%d元宝刷新", refreshIngots_), costColour);
    description_->generate();

    countdown_->setPosition(description_->getPosition() +
                            Point(description_->getWidth(), description_->getHeight() / 2));
    countdown_->setVisible(true);
    countdown_->setTime(seconds);
    countdown_->start();
    afterRealTime(
        this, std::max(seconds, shortestWait), [this] { requestGoods(); }, renewalTimer);
}

void ZV_UILuckyShopContent::async_handle_get_item_basical_infos(Dictionary* reply) {
    for (const Entry& entry : entriesOf(dictOf(reply, "infos"))) {
        Dictionary* terms = dictOf(entry.value, "item_basical_info");
        for (ZV_UILuckyShopCell* cell : cells_)
            if (cell->getItemID() == numOf(terms, "item_id")) cell->setPrice(numOf(terms, "price"));
    }
}

void ZV_UILuckyShopContent::async_handle_luckyshop_record_list(Dictionary* reply) {
    RowList lines(records_);
    for (const Entry& purchase : sortedEntries(dictOf(reply, "record_list"), sortRecordList))
        lines.add(recordLine(purchase.value, getFloatConfig("display_w")));
    lines.done();
}

void ZV_UILuckyShopContent::async_handle_buy_luckyshop_item(Dictionary* reply) {
    const int result = showResult(reply, {{done, "购买成功", successIcon},
                                          {18, "没有格子容纳物品"},
                                          {32, "铜钱不足"},
                                          {34, "商人物品不存在"},
                                          {36, "物品已经重新刷新"}});
    if (result != done) return;
    ZV_UILuckyShopCell* cell = cells_[numOf(asked(), "slot")];
    if (cell->getItemID() == numOf(asked(), "item_id")) cell->enableBuy(false);  // the goods may be new
    Module_Item::_instance()->sendLucky_shop_record_list();
}

}  // namespace Zelvan
