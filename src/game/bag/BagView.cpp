#include "game/bag/BagView.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/objects/Dictionary.h"
#include "game/bag/PackList.h"
#include "game/bag/ZV_SortBag.h"
#include "game/bag/ZV_UIRoleBagRightContentTemplate.h"
#include "game/items/ItemTypes.h"
#include "protocol/Module_Item.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
using Page = ZV_UIRoleBagRightContentTemplate;
constexpr int pageCount = 5;
constexpr int done = 0;

// Shown, and not yet answered.
bool isMoveOut() {
    return isOut("item.change_pack_item_grid") || isOut("item.equip_player_role_item") ||
           isOut("item.remove_player_role_equipment");
}

const char* refusalToDrop(int result) {
    switch (result) {
        case 10: return "格子不存在";
        case 11: return "背包格子空的";
        case 12: return "绑定了灵件不能丢弃";
        default: return "该物品不能丢弃";
    }
}
}  // namespace

BagView::BagView(ZVFlipPlane* pages, ZV_UIIndicator* dots, Host host) : pages_(pages), dots_(dots), host_(host) {
    pages->bindFlipEvent(weakCall(this, &BagView::onBagFlipEvent));
    pages->bindPeekEvent([view = Weak<BagView>(this)](int number) {
        const Ref<BagView> held = view.lock();
        if (held) held->page(number)->fill(held->items_);
    });
    addPages();
}

BagView::~BagView() = default;

// Pages

Page* BagView::page(int number) const {
    return static_cast<Page*>(pages_->getTemplateByFlipNumber(number));
}

void BagView::addPages() {
    pages_->setContentTemplate(panel::roleBagRightContentTemplate, pageCount);
    dots_->setCount(pageCount);
    for (int number = 0; number < pages_->getTotalFlipNum(); ++number) {
        page(number)->setFirstGrid(number * Page::cellsPerPage + 1);
        page(number)->setIsRolebag(host_ == inRoleBag);
        page(number)->bindMove([view = Weak<BagView>(this)](ItemCell* from, ItemCell* to) {
            if (const Ref<BagView> held = view.lock()) held->move(from, to);
        });
    }
}

void BagView::reload() {
    if (Module_Item::_instance()->sendGet_player_pack_item_list()) noteAnew();
}

void BagView::onBagFlipEvent() {
    dots_->setCurIndicator(pages_->getCurFlipNum());
    if (Page* shown = page(pages_->getCurFlipNum())) shown->fill(items_);
}

ItemCell* BagView::getRoleBagGridWithGridId(int grid) {
    if (grid < 1) return nullptr;
    const int number = (grid - 1) / Page::cellsPerPage;
    if (!page(number)) return nullptr;
    if (number != pages_->getCurFlipNum()) pages_->playFlip(number);
    return page(number)->cellOfGrid(grid);
}

ItemCell* BagView::cellOfTip(Dictionary* where) {
    if (isOut("item.classify_pack")) return nullptr;  // on the server another one may lie there
    ItemCell* cell = getRoleBagGridWithGridId(numOf(where, "grid_id"));
    return holdsItemOfTip(cell) ? cell : nullptr;
}

// Items

void BagView::setItems(Dictionary* infos) {
    if (isOutdated()) return reload();
    items_.clear();
    for (Dictionary* item : packItemsOf(infos)) items_[numOf(item, "grid_id")] = item;
    for (int number = 0; isAnew() && number < pages_->getTotalFlipNum(); ++number) page(number)->clear();
    onBagFlipEvent();
    if (awaitsTidying_) tidy();
}

void BagView::applyChangedGrids(Object* list) {
    const std::vector<Dictionary*> items = packItemsOf(list);
    if (items.empty()) return;
    // They were told before it, and would take it back.
    if (isMoveOut() && Module_Item::_instance()->sendGet_player_pack_item_list()) return noteAnew();
    remember(items);
    for (Dictionary* item : items)
        if (numOf(item, "item_id") < 1) emptyCell(getRoleBagGridWithGridId(numOf(item, "grid_id")));
    for (Dictionary* item : items)
        if (numOf(item, "item_id") >= 1) showItem(getRoleBagGridWithGridId(numOf(item, "grid_id")), item);
    requestPackList();
}

// Tidying works from them and may come before the next list. Before the first one there is nothing to amend.
void BagView::remember(const std::vector<Dictionary*>& changed) {
    if (items_.empty()) return;
    for (Dictionary* item : changed) {
        const int grid = numOf(item, "grid_id");
        if (numOf(item, "item_id") < 1)
            items_.erase(grid);
        else
            items_[grid] = item;
    }
}

// What the player does

void BagView::move(ItemCell* from, ItemCell* to) {
    if (Module_Item::_instance()->sendChange_pack_item_grid(box(gridOf(from)), box(gridOf(to)))) swapAhead(from, to);
}

void BagView::onDropItem(ItemCell* cell) {
    if (!itemIn(cell)) return;
    Module_Item::_instance()->sendDrop_pack_grid_item(box(gridOf(cell)));
    if (numOf(rowIn(cell), "type_id") == itemType::equipmentReel) Module_Item::_instance()->sendPlayer_reel_need_item();
}

// The server tidies no other bag than it has: after whatever else is under way the list comes anew.
void BagView::tidy() {
    if (isOut("item.classify_pack")) return;
    const bool comes = isOut("item.get_player_pack_item_list");
    awaitsTidying_ = comes || isDeedOut(pages_.get()) || isOut("item.equip_player_role_item");
    if (awaitsTidying_ && !comes) requestPackList();
    if (awaitsTidying_) return;
    if (Object* tidied = classify_item(items_)) Module_Item::_instance()->sendClassify_pack(tidied);
}

// What the server says

void BagView::async_handle_drop(Dictionary* reply) {
    const int result = numOf(reply, "result");
    if (result != done) return showHint(refusalToDrop(result));
    applyChangedGrids(dictOf(reply, "changed_grid_list"));
}

void BagView::async_handle_move(Dictionary* reply) {
    if (host_ == inShop) return reload();
    if (showResult(reply, {{10, "无效的格子"}, {11, "拖拽物品"}}) == done)
        applyChangedGrids(dictOf(reply, "changed_grid_list"));
    else
        takeSwapBack();
}

void BagView::async_handle_tidy(Dictionary* reply) {
    if (showResult(reply, {{done, "背包整理成功", successIcon}, {28, "背包整理失败"}}) != done) return;
    items_.clear();
    requestPackList();
    pages_->removeAllContentTemplate();
    addPages();
}

}  // namespace Zelvan
