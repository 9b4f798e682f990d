#include "game/bag/ZV_UIRoleBagRightContentTemplate.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "engine/platform/Log.h"
#include "engine/text/Label.h"
#include "game/bag/PackList.h"
#include "game/bag/RoleBag.h"
#include "game/items/BagActions.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr int cellTouched = 1, columns = 5;

// Requests name grids, and while the bag is tidied these are about to hold other items on the server.
bool isResting() {
    return isOut("item.classify_pack");
}
}  // namespace

void ZV_UIRoleBagRightContentTemplate::config() {
    ZVContentPlaneBase::config();
    setConstants({{"grid_wh", 65}, {"center_x", 58}, {"center_y", 450}, {"delta_x", 90}, {"delta_y", 96}});
}

void ZV_UIRoleBagRightContentTemplate::loadUIFace() {
    setBackground("ui_rolebag_bg", "背包格子.png");
    setAnchorPoint(bottomLeft);
    for (int i = 0; i < cellsPerPage; ++i) addCell(i);
}

void ZV_UIRoleBagRightContentTemplate::addCell(int index) {
    using Page = ZV_UIRoleBagRightContentTemplate;
    const Point first(getFloatConfig("center_x"), getFloatConfig("center_y"));
    const Point step(getFloatConfig("delta_x"), -(getFloatConfig("delta_y") + 0.5f));

    ItemCell* cell = ItemCell::easyDragDrop(dragKind::bag, dragKind::equipment, &Page::roleBagDragDropHandler);
    cell->setTag(index + 1);
    cell->bindSwapOBJDataHandler(&Page::swapOBJDataHandler);
    addItemCell(cell, gridPlace(index, columns, first, step), getFloatConfig("grid_wh"), this, cellTouched);
    cells_.push_back(cell);

    cell->getIcon()->setString("", 21);
    Label* number = cell->getIcon()->getString();  // the cell keeps it at the icon's right edge
    number->setAnchorPoint(bottomRight);
    cell->setStaticData(number, "item_num_string");
}

// Items

void ZV_UIRoleBagRightContentTemplate::setFirstGrid(int grid) {
    firstGrid_ = grid;
    for (ItemCell* cell : cells_) cell->setStaticData(box<short>(short(grid++)), "grid_id");
}

ItemCell* ZV_UIRoleBagRightContentTemplate::cellOfGrid(int grid) const {
    return itemAt(cells_, static_cast<long long>(grid) - firstGrid_);
}

void ZV_UIRoleBagRightContentTemplate::fill(const std::map<int, Ref<Dictionary>>& itemsByGrid) {
    if (isFilled_ || itemsByGrid.empty()) return;
    isFilled_ = true;
    for (const auto& [grid, item] : itemsByGrid) {
        ItemCell* cell = cellOfGrid(grid);
        if (!cell) continue;
        cell->setIconWithPlist("ui_common", "道具预览图.png");  // stays for an item that this client doesn't know
        showItem(cell, item.get());
    }
}

void ZV_UIRoleBagRightContentTemplate::clear() {
    isFilled_ = false;
    for (ItemCell* cell : cells_) emptyCell(cell);
}

// Touches

void ZV_UIRoleBagRightContentTemplate::ZVOnTouch(Object* data, int tag) {
    if (tag == cellTouched && !isResting()) onTouchShowTip(static_cast<ItemCell*>(data));
}

void ZV_UIRoleBagRightContentTemplate::ZVOnDbTouch(Object* data, int tag) {
    if (tag != cellTouched || isResting()) return;
    auto* cell = static_cast<ItemCell*>(data);
    if (inRoleBag_) return onRoleBagDBTouch(cell);
    onShopBagDBTouch(cell);
}

void ZV_UIRoleBagRightContentTemplate::onTouchShowTip(ItemCell* cell) {
    showItemTip(cell, record({{"grid_id", box(gridOf(cell))},
                              {"is_wear", box(false)},
                              {"in_role_bag", box(inRoleBag_)},
                              {"player_role_job_id", box(0)}}));
}

void ZV_UIRoleBagRightContentTemplate::onRoleBagDBTouch(ItemCell* cell) {
    if (auto* bag = openPanel<RoleBag>(panel::roleBag)) bag->wearOrUse(cell);
}

void ZV_UIRoleBagRightContentTemplate::onShopBagDBTouch(ItemCell* cell) {
    auto* shop = openPanel<ItemBuyer>(panel::propShop);
    if (!shop || !itemIn(cell)) return;
    shop->playerSellItem(gridOf(cell));
    requestPackList();
}

void ZV_UIRoleBagRightContentTemplate::roleBagDragDropHandler(ZVDataObject* drag) {
    auto* source = dynamic_cast<ItemCell*>(drag->getCurDragSourceNode());
    auto* target = dynamic_cast<ItemCell*>(drag->getCurDropTargetNode());
    if (isResting() || !drag->getAccept() || !itemIn(source) || !target) return;

    if (target->getSourceTag() == dragKind::bag) {
        log("背包里拖拽物品");
        if (moved_) moved_(source, target);
    } else if (target->getSourceTag() == dragKind::equipment) {
        log("穿戴装备");
        if (auto* bag = openPanel<RoleBag>(panel::roleBag)) bag->wear(source, target);
    }
}

void ZV_UIRoleBagRightContentTemplate::swapOBJDataHandler(ItemCell*) {
    requestPackListSoon(this);
}

}  // namespace Zelvan
