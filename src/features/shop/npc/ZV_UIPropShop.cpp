#include "features/shop/npc/ZV_UIPropShop.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Screen.h"
#include "core/Values.h"
#include "engine/platform/Audio.h"
#include "features/shop/npc/ZV_UIPropShopMainContent.h"
#include "features/shop/npc/ZV_UIPropShopTopBar.h"
#include "game/bag/BagView.h"
#include "game/bag/PackList.h"
#include "protocol/Module_Item.h"
#include "protocol/Module_Player.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr int tidyTouched = 1;
constexpr int done = 0;
constexpr short anyGrid = 0;
constexpr float aboveBag = 10, belowDots = 20;
constexpr char weaponMerchant[] = "金犀利";
}  // namespace

ZV_UIPropShop::ZV_UIPropShop()
    : topBar_(autoreleased(new ZV_UIPropShopTopBar)), goods_(autoreleased(new ZV_UIPropShopMainContent)) {
    ZV_UIPropShop::config();
    const Size face = getVirtualContentSize();
    setContentSize(face);
    setAnchorPoint(bottomLeft);
    addContent(topBar_);
    goods_->loadUIFace();
    place(goods_, topCenter, face.width / 2, face.height - topBar_->getHeight(), this);
    shrinkToScreen(goods_);
    addBag();
    scalePanel(this);
}

ZV_UIPropShop::~ZV_UIPropShop() = default;

void ZV_UIPropShop::config() {
    setConstants({{"propshop_cell_flip_x", 444}, {"propshop_cell_flip_width", 478}});
    setConstants({{"propshop_cell_flip_height", 510}, {"indi_y", 506}});
}

// It lies on the goods' frame, and shrinks with it.
void ZV_UIPropShop::addBag() {
    const Size face = getContentSize();
    const float scale = goods_->getScale(), top = goods_->getY();
    const float left = getFloatConfig("propshop_cell_flip_x") * face.width / designWidth;
    auto* pages = place(ZVFlipPlane::object(), topLeft, left, top - aboveBag * scale, this);
    pages->setContentSize({getFloatConfig("propshop_cell_flip_width"), getFloatConfig("propshop_cell_flip_height")});
    pages->setScale(scale);

    const float middle = left + pages->getWidth() / 2, dotsY = face.height - getFloatConfig("indi_y");
    auto* dots = place(ZV_UIIndicator::object(), topCenter, middle, heightBeside(goods_, dotsY), this);
    bag_ = make<BagView>(pages, dots, BagView::inShop);
    ZVButton* tidy = bigButton("整理背包", this, tidyTouched);
    place(tidy, topCenter, middle, dots->getY() - (dots->getHeight() + belowDots) * scale, this)->setScale(scale);
}

void ZV_UIPropShop::setDialogInfo(ZV_DLG_INFO* info) {
    Object* data = info ? info->getAppendData() : nullptr;
    npcId_ = numOf(data, "npc_id");
    isCardShop_ = boolOf(data, "is_card_shop");
    topBar_->setLeftButton("ui_propshop_common",
                           textOf(data, "npc_name") == weaponMerchant ? "武器店文字.png" : "道具店.png");
}

void ZV_UIPropShop::appearDidFinish() {
    requestPackList();
    askForGoods();
}

void ZV_UIPropShop::askServer() {
    bag_->reload();
    askForGoods();
}

void ZV_UIPropShop::askForGoods() {
    Module_Item::_instance()->sendGet_npc_recycle_item_list();
    Module_Item::_instance()->sendGet_npc_item_list(box(npcId_));
}

// What the player does

void ZV_UIPropShop::ZVOnTouch(Object*, int tag) {
    if (tag == tidyTouched) bag_->tidy();
}

void ZV_UIPropShop::playerBuyNPCItem(int itemId, bool forIngots) {
    if (Module_Item::_instance()->sendPlayer_buy_npc_item(box(npcId_), box(itemId), box(anyGrid)))
        noteWithRequest("for_ingots", box(forIngots));
}

void ZV_UIPropShop::playerBuyBackItem(int recycleId) {
    Module_Item::_instance()->sendPlayer_buy_back_item(box(recycleId), box(anyGrid));
}

void ZV_UIPropShop::playerSellItem(short gridId) {
    Module_Item::_instance()->sendPlayer_sell_item(box(gridId));
}

// What the server says

void ZV_UIPropShop::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::item::get_npc_item_list && !isAbout("town_npc_id", npcId_)) return;
    switch (tag) {
        case bagAction::drop: return bag_->onDropItem(bag_->cellOfTip(reply));
        case bagAction::sell:
            if (bag_->cellOfTip(reply)) playerSellItem(numOf<short>(reply, "grid_id"));
            return;
        case reply::item::drop_pack_grid_item: return bag_->async_handle_drop(reply);
        case reply::item::change_pack_item_grid: return bag_->async_handle_move(reply);
        case reply::item::classify_pack: return bag_->async_handle_tidy(reply);
        case reply::item::get_player_pack_item_list_propShop: return bag_->setItems(reply);
        case reply::item::player_buy_npc_item: return playerBuyNPCItemHandler(reply);
        case reply::item::player_sell_item: return playerSellItemHandler(reply);
        case reply::item::player_buy_back_item: return playerBuyBackItemHandler(reply);
        default: return goods_->asyncProcessData(reply, tag);
    }
}

void ZV_UIPropShop::playerBuyNPCItemHandler(Dictionary* reply) {
    const int result = showResult(reply, {{10, "玩家格子不存在"},
                                          {18, "没有格子容纳物品"},
                                          {32, boolOf(asked(), "for_ingots") ? "元宝不足" : "铜钱不足"},
                                          {33, "格子不适合"},
                                          {34, "物品不存在"},
                                          {35, "玉牌不足"}});
    if (result == done) bag_->applyChangedGrids(dictOf(reply, "updated_grids_list"));
}

void ZV_UIPropShop::playerSellItemHandler(Dictionary* reply) {
    if (showResult(reply, {{11, "玩家格子空"}, {12, "绑定了灵件不能卖"}, {29, "物品无法出售"}}) != done) return;
    goods_->onTouchBuyBack();
    goods_->addSoldItems(dictOf(reply, "updated_recycle_item_list"));
    bag_->applyChangedGrids(dictOf(reply, "updated_grid_list"));
    Audio::playEffect("出售物品音效.mp3");
}

void ZV_UIPropShop::playerBuyBackItemHandler(Dictionary* reply) {
    const int result = showResult(reply, {{10, "玩家格子不存在"},
                                          {18, "没有格子容纳物品"},
                                          {30, "回购的物品不存在"},
                                          {31, "回购的物品超时失效"},
                                          {32, "铜钱不足"},
                                          {33, "格子不适合"}});
    if (result != done) return;
    goods_->updatedRecycleItemList(dictOf(reply, "updated_recycle_item_list"));
    bag_->applyChangedGrids(dictOf(reply, "updated_grid_list"));
}

}  // namespace Zelvan
