#include "features/shop/npc/ZV_UIPropShopMainContent.h"

#include "UI/Build.h"
#include "UI/Lists.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVScroll.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "features/shop/ShopPanels.h"
#include "features/shop/npc/ZV_UIPropShopTemplate.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Item.h"

#include <algorithm>
#include <span>

namespace Zelvan {

namespace {
enum Touched { goodsTouched, buyBackTouched };
constexpr int cellsPerPage = 5;
constexpr Color3 restingTab(150, 110, 60);
constexpr char goodsEntry[] = "item_basical_info", soldEntry[] = "shop_recycle_item_info";
}  // namespace

ZV_UIPropShopMainContent::ZV_UIPropShopMainContent() {
    ZV_UIPropShopMainContent::config();
}

ZV_UIPropShopMainContent::~ZV_UIPropShopMainContent() = default;

void ZV_UIPropShopMainContent::config() {
    setConstants({{"sell_prop_x", 20}, {"sell_prop_y", 530}, {"placeholder_x", 213}});
    setConstants({{"nav_btn_x", 120}, {"nav_btn_y", 510}, {"nav_btn_delta_x", 186}});
    setConstants({{"nav_btn_w", 180}, {"nav_btn_h", 40}, {"buy_item_flip_y", 476}, {"buy_item_flip_h", 450}});
}

void ZV_UIPropShopMainContent::loadUIFace() {
    setBackground("ui_bg_921_546", "背景_921_546.png");
    addTab(goods_, goodsTouched, "买卖道具", "道具店买卖背景.png");
    addTab(buyBack_, buyBackTouched, "回购", "道具店购回背景.png");
    placeholder_ = place(label("这里还没有东西可以卖给你"), center, getFloatConfig("placeholder_x"),
                         getContentSize().height / 2, this, 1);
    onTouchBuyItem();
}

void ZV_UIPropShopMainContent::addTab(Tab& tab, int touchTag, const char* caption, const char* background) {
    const float left = getFloatConfig("sell_prop_x");
    tab.background =
        place(picture("ui_propshop_common", background), topLeft, left, getFloatConfig("sell_prop_y"), this);

    tab.button = blankButton({getFloatConfig("nav_btn_w"), getFloatConfig("nav_btn_h")}, this, touchTag);
    tab.button->setString(caption, 21);
    place(tab.button, center, getFloatConfig("nav_btn_x") + float(touchTag) * getFloatConfig("nav_btn_delta_x"),
          getFloatConfig("nav_btn_y"), this, 1);

    tab.scroll = place(ZVScroll::object(), topLeft, left, getFloatConfig("buy_item_flip_y"), this, 1);
    tab.scroll->setFlipMargin(0);
    tab.scroll->setFlipV(true);
    tab.scroll->setContentSize({tab.background->getWidth(), getFloatConfig("buy_item_flip_h")});
    const auto fill = [&tab, isBuyBack = touchTag == buyBackTouched](ZVContentPlaneBase* page, int first, int count) {
        const auto offers = std::span(tab.offers).subspan(std::size_t(first), std::size_t(count));
        static_cast<ZV_UIPropShopTemplate*>(page)->fill(offers, isBuyBack);
    };
    tab.pages = make<PagedList>(tab.scroll, nullptr, panel::propShopTemplate, cellsPerPage, fill);
}

// Tabs

void ZV_UIPropShopMainContent::Tab::show(bool isChosen) const {
    button->getString()->setColor(isChosen ? white : restingTab);
    background->setVisible(isChosen);
    scroll->setVisible(isChosen);
}

void ZV_UIPropShopMainContent::ZVOnTouch(Object*, int tag) {
    if (tag == goodsTouched) onTouchBuyItem();
    if (tag == buyBackTouched) onTouchBuyBack();
}

void ZV_UIPropShopMainContent::onTouchBuyItem() {
    showTab(goods_);
}

void ZV_UIPropShopMainContent::onTouchBuyBack() {
    showTab(buyBack_);
}

void ZV_UIPropShopMainContent::showTab(const Tab& chosen) {
    for (const Tab* tab : {&goods_, &buyBack_}) tab->show(tab == &chosen);
    updatePlaceholder();
}

void ZV_UIPropShopMainContent::updatePlaceholder() {
    placeholder_->setVisible(hasNoGoods_ && goods_.scroll->isVisible());
}

// What the server says

// Items that the item table lacks are left out.
void ZV_UIPropShopMainContent::Tab::append(Dictionary* list, const char* entryName) {
    for (const Entry& entry : entriesOf(list)) {
        Dictionary* terms = dictOf(entry.value, entryName);
        if (itemRow(numOf(terms, "item_id"))) offers.emplace_back(terms);
    }
    pages->setCount(int(offers.size()));
}

void ZV_UIPropShopMainContent::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    switch (tag) {
        case reply::item::get_npc_item_list: return async_handle_npc_item_list(dictOf(reply, "item_list"));
        case reply::item::get_item_basical_infos_propShop: return async_handle_prices(reply);
        case reply::item::get_npc_recycle_item_list: buyBack_.offers.clear(); return buyBack_.append(reply, soldEntry);
    }
}

// The list has only ids; the goods are shown when their prices have come.
void ZV_UIPropShopMainContent::async_handle_npc_item_list(Dictionary* list) {
    ids_.clear();
    for (const Entry& entry : entriesOf(list))
        ids_.push_back(numOf(dictOf(entry.value, "npc_shop_item_info"), "item_id"));
    hasNoGoods_ = ids_.empty();
    updatePlaceholder();
    if (std::ranges::any_of(ids_, itemRow)) Module_Item::_instance()->sendGet_item_basical_infos(boxedList(ids_));
}

// They may be those of the shop opened before this one.
void ZV_UIPropShopMainContent::async_handle_prices(Dictionary* list) {
    const auto isSoldHere = [this](const Entry& entry) {
        return std::ranges::count(ids_, numOf(dictOf(entry.value, goodsEntry), "item_id")) != 0;
    };
    if (!std::ranges::all_of(entriesOf(list), isSoldHere)) return;
    goods_.offers.clear();
    goods_.append(list, goodsEntry);
}

void ZV_UIPropShopMainContent::addSoldItems(Dictionary* list) {
    if (entriesOf(list).empty()) return;
    buyBack_.append(list, soldEntry);
    buyBack_.scroll->playFlip(buyBack_.scroll->getTotalFlipNum() - 1);
}

void ZV_UIPropShopMainContent::updatedRecycleItemList(Dictionary* list) {
    Object* id = memberOf(dictOf(dictOf(list, "0"), soldEntry), "recycle_item_id");
    const auto idOf = [](const Ref<Dictionary>& terms) { return numOf(terms.get(), "recycle_item_id"); };
    const auto bought = std::ranges::find(buyBack_.offers, numOf(id), idOf);
    if (!id || bought == buyBack_.offers.end()) return;

    const int pagesBefore = buyBack_.scroll->getTotalFlipNum();
    buyBack_.offers.erase(bought);
    buyBack_.pages->setCount(int(buyBack_.offers.size()));
    // The view may have reached into the page that is gone.
    if (buyBack_.scroll->getTotalFlipNum() != pagesBefore) buyBack_.scroll->playFlip(buyBack_.scroll->getCurFlipNum());
}

}  // namespace Zelvan
