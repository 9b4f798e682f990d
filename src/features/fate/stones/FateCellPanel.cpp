#include "features/fate/stones/FateCellPanel.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/widgets/ZVDataObject.h"
#include "core/Values.h"
#include "core/nodes/ZVEngineExtends.h"
#include "features/fate/stones/ZV_UIFateBag.h"
#include "features/fate/stones/ZV_UIFateContent.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float nameDrop = 14;  // a stone's name reaches that far below its cell

ZV_UIFateBag* window() {
    return openPanel<ZV_UIFateBag>(panel::fateBag);
}

ZV_UIFateCell* asCell(Object* object) {
    return dynamic_cast<ZV_UIFateCell*>(object);
}
}  // namespace

ZV_UIFateContent* FateCellPanel::windowContent() {
    return window() ? window()->getContent() : nullptr;
}

ZV_UIFateCell* FateCellPanel::addCell(const Point& at) {
    ZV_UIFateCell* cell = cells_.emplace_back(place(ZV_UIFateCell::object(), center, at.x, at.y, this));
    cell->setPlace(area_, int(cells_.size()));
    // The name belongs to it, and no place to two stones: one double touch would move both.
    cell->getBg()->setTouchArea({{0, -nameDrop}, cell->getContentSize()});
    cell->getBg()->bindOnTouchWithTarget(this, box(cell->getPlace()), cellTouched_);
    cell->getBg()->bindDBOnTouchWithTarget(this, box(cell->getPlace()));
    cell->bindAllowDrag(&FateCellPanel::cell_allowDrag);
    cell->bindDragStart(&FateCellPanel::cell_dragStart);
    cell->bindDragDone(&FateCellPanel::cell_dragDone);
    cell->bindDragEnd(&FateCellPanel::cell_dragEnd);
    return cell;
}

ZV_UIFateCell* FateCellPanel::touchedCell(Object* data) const {
    return itemAt(cells_, numOf(data) - 1);
}

bool FateCellPanel::isTold() const {
    return std::ranges::none_of(cells_, [](const auto* cell) { return cell->getState() == ZV_UIFateCell::unknown; });
}

ZV_UIFateCell* FateCellPanel::any_empty_cell() const {
    for (ZV_UIFateCell* cell : cells_)
        if (cell->isFree()) return cell;
    return nullptr;
}

ZV_UIFateCell* FateCellPanel::cellShowing(int playerFateId) const {
    for (ZV_UIFateCell* cell : cells_)
        if (cell->getRecord() && cell->stone().id == playerFateId) return cell;
    return nullptr;
}

void FateCellPanel::showStones(Dictionary* entries, const char* placeKey, int openCells) {
    std::vector<Dictionary*> records(cells_.size());
    for (const Entry& entry : entriesOf(entries)) {
        const int index = numOf(entry.value, placeKey) - 1;
        if (itemAt(cells_, index)) records[std::size_t(index)] = dictOf(entry.value, "player_fate");
    }
    for (ZV_UIFateCell* cell : cells_) {
        Dictionary* record = itemAt(records, cell->getPlace() - 1);
        if (record || cell->getPlace() <= openCells)
            cell->set_class_player_fate(record);
        else
            cell->setSeal();
    }
    if (window()) window()->get_tian_fate_info(cells_);
}

void FateCellPanel::ZVOnTouch(Object* data, int tag) {
    if (tag == cellTouched_) ZV_UIFateCell::showTip(touchedCell(data), red);
}

// Dragging

ZVDataObject* FateCellPanel::cell_allowDrag(Touch* touch, Node* node) {
    ZV_UIFateCell* cell = asCell(node);
    if (cell->getState() != ZV_UIFateCell::filled || !window() || windowContent()->isMerging()) return nullptr;
    if (!ZVEngineExtends::Node_CheckTouch(cell->getBg(), cell->getBg()->getTouchArea(), touch)) return nullptr;

    ZV_UIFateCell* image = ZV_UIFateCell::object();
    image->set_class_player_fate(cell->getRecord());
    image->getBg()->setEnableTouch(false);
    scalePanel(image);
    auto* drag = new ZVDataObject;
    drag->setImage(image);
    drag->setZOrder(window()->getZOrder());
    drag->setDragSourceType(area_);
    drag->setDragSourceData(cell);
    return drag;
}

void FateCellPanel::cell_dragStart(ZVDataObject* drag) {
    asCell(drag->getDragSourceData())->setVisible(false);
}

void FateCellPanel::cell_dragDone(ZVDataObject* drag) {
    ZV_UIFateCell *source = asCell(drag->getDragSourceData()), *target = asCell(drag->getCurDropTargetNode());
    if (!source || !target || target == source || target->getState() == ZV_UIFateCell::sealed) return;
    drag->setAccept(true);
    drag->setDropTargetType(area_);
    drag->setDropTargetData(target);
}

void FateCellPanel::cell_dragEnd(ZVDataObject* drag) {
    ZV_UIFateCell* source = asCell(drag->getDragSourceData());
    source->setVisible(true);
    // A reply may have changed the cell, or taken its page away, under the finger.
    const bool isSameStone = source->isRunning() && source->stone().id == asCell(drag->getImage())->stone().id;
    if (!drag->getAccept() || !isSameStone || !windowContent()) return;
    windowContent()->event_drop(source, asCell(drag->getDropTargetData()), drag);
}

}  // namespace Zelvan
