#include "game/bag/Cells.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/AsksServer.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "game/ItemRules.h"
#include "game/tables/GameRows.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
int itemOfTip = 0;  // of the tip opened last; its cell may be made anew while it is open
int moves = 0;      // shown ahead so far

// The cell itself only ever enlarges its icon.
void scaleIcon(ItemCell* cell, float scale) {
    cell->setSqlScale(scale > 0 ? scale : 1);
    cell->getIcon()->setScale(float(cell->getSqlScale()));
}

void showIcon(ItemCell* cell, const std::string& name) {
    cell->setIconWithPlist(name);
    cell->setDragingIconWithPlist(name);
}

void showNumber(ItemCell* cell, int number) {
    if (auto* shown = dynamic_cast<Label*>(cell->getStaticData("item_num_string")))
        shown->setString(number > 1 ? std::to_string(number) : "");
}
}  // namespace

void addItemCell(ItemCell* cell, const Point& middle, float size, ZVUIBase* page, int touchTag) {
    cell->setContentSize({size, size});
    cell->getIcon()->setPosition(size / 2, size / 2);
    scaleIcon(cell, itemIconScale());
    place(cell, center, middle.x, middle.y, page);

    ZVButton* pad = place(blankButton({size, size}, page, touchTag, cell), center, middle.x, middle.y, page);
    pad->bindDBOnTouchWithTarget(page, cell);
}

void showItem(ItemCell* cell, Dictionary* item) {
    Dictionary* row = itemRow(numOf(item, "item_id"));
    if (!cell || !row) return;
    scaleIcon(cell, numOf<float>(row, "scale"));
    showIcon(cell, textOf(row, "plist") + (numOf(item, "gold_oil_id") != 0 ? "_金" : ""));
    showNumber(cell, numOf(item, "number"));
    cell->setAcceptDrag(true);
    cell->setOBJData(box(numOf(item, "player_item_id")), "id");
    cell->setOBJData(item, "item_info");
    cell->setOBJData(row, "item_info_db");
}

void emptyCell(ItemCell* cell) {
    if (!cell) return;
    showIcon(cell, "");
    showNumber(cell, 0);
    cell->setAcceptDrag(false);
    cell->delOBJData("");
}

Dictionary* itemIn(const ItemCell* cell) {
    return cell ? dictOf(cell->getOBJData("item_info")) : nullptr;
}

Dictionary* rowIn(const ItemCell* cell) {
    return cell ? dictOf(cell->getOBJData("item_info_db")) : nullptr;
}

short gridOf(const ItemCell* cell) {
    return numOf<short>(cell->getStaticData("grid_id"));
}

short slotOf(const ItemCell* cell) {
    return numOf<short>(cell->getStaticData("position_id"));
}

void showItemTip(ItemCell* cell, Dictionary* data) {
    if (!itemIn(cell) || !cell->getParent()) return;
    itemOfTip = numOf(itemIn(cell), "player_item_id");
    data->set(itemIn(cell), "item_info");
    data->set(rowIn(cell), "item_info_db");

    const bool isEquipment = slotOfType(numOf(rowIn(cell), "type_id")) != slot::none;
    const Point at = cell->getParent()->toWorld(cell->getPosition());
    openTip(isEquipment ? panel::eqTipWndTemplate : panel::normalTipWndTemplate, data, &at);
}

bool holdsItemOfTip(const ItemCell* cell) {
    return itemIn(cell) && numOf(itemIn(cell), "player_item_id") == itemOfTip;
}

void swapCells(ZV_UIEasyDragDrop* first, ZV_UIEasyDragDrop* second, bool animate) {
    if (!first || !second) return;
    first->swapOBJIcon(second);
    first->swapOBJData(second);
    first->swapDragAcceptState(second);
    if (animate) first->swapOBJAnimation(second);
}

void countMove() {
    ++moves;
}

void swapAhead(ZV_UIEasyDragDrop* from, ZV_UIEasyDragDrop* to) {
    countMove();
    noteWithRequest("from_cell", from);
    noteWithRequest("to_cell", to);
    swapCells(from, to);
}

void takeSwapBack() {
    auto* from = dynamic_cast<ZV_UIEasyDragDrop*>(memberOf(asked(), "from_cell"));
    auto* to = dynamic_cast<ZV_UIEasyDragDrop*>(memberOf(asked(), "to_cell"));
    if (!from || !to) return;
    if (isOutWith(from) || isOutWith(to)) return askServerAgain();
    swapCells(to, from);
}

void noteAnew() {
    noteWithRequest("moves", box(moves));
}

bool isAnew() {
    return memberOf(asked(), "moves");
}

bool isOutdated() {
    return isAnew() && !isAbout("moves", moves);
}

}  // namespace Zelvan
