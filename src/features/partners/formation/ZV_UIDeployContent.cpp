#include "features/partners/formation/ZV_UIDeployContent.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/PlaceAt.h"
#include "UI/widgets/ZVDataObject.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/input/Touch.h"
#include "engine/platform/Log.h"
#include "features/partners/formation/FormationCell.h"
#include "protocol/Module_Super_deploy.h"
#include "protocol/Requests.h"
#include "scene/guide/ZVGuide.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int benchSeats = 8, benchColumns = 2, formationPlaces = 9, placesInColumn = 3;
constexpr char notHisRole[] = "不是该玩家的角色", mainRoleMustStay[] = "主角色不能下阵";

FormationCell* cellOf(Object* object) {
    return dynamic_cast<FormationCell*>(object);
}

e_DragDropType dragKindOf(const FormationCell* cell) {
    return cell->getSpot().isBench ? dragKind::formationRole : dragKind::formationGrid;
}
}  // namespace

ZV_UIDeployContent::ZV_UIDeployContent() {
    ZV_UIDeployContent::config();
    setEnableTouch(true);
}

void ZV_UIDeployContent::config() {
    ZVContentPlaneBase::config();
    setConstants({{"desc_x", 190}, {"desc_y", 504}});
    setConstants({{"role_cell_sz", 102}, {"role_cell_icon_sz", 90}, {"role_cell_x", 130}, {"role_cell_y", 440}});
    setConstants({{"role_cell_x_inc", 114}, {"role_cell_y_inc", 116}});
    setConstants({{"grid_cell_sz", 136}, {"grid_cell_icon_sz", 90}, {"grid_cell_x", 764}, {"grid_cell_y", 422}});
    setConstants({{"grid_cell_x_inc", 162}, {"grid_cell_y_inc", 158}});
}

void ZV_UIDeployContent::loadUIFace() {
    setBackground("ui_deploy", "面板_布阵_背景.png");
    placeAt(label("拖动伙伴进行布阵->"), bottomCenter, "desc", this);

    for (int i = 0; i < benchSeats; ++i)
        bench_.push_back(
            addCell(FormationCell::onBench, getFloatConfig("role_cell_sz"), getFloatConfig("role_cell_icon_sz")));
    reorder_role_list();

    // The front column, places 1 to 3, is the one on the right.
    const Point first(getFloatConfig("grid_cell_x"), getFloatConfig("grid_cell_y"));
    const Point step(-getFloatConfig("grid_cell_x_inc"), -getFloatConfig("grid_cell_y_inc"));
    for (int i = 0; i < formationPlaces; ++i) {
        places_.push_back(addCell(i + 1, getFloatConfig("grid_cell_sz"), getFloatConfig("grid_cell_icon_sz")));
        places_.back()->setPosition(gridPlace(i, placesInColumn, first, step, GridOrder::ColumnFirst));
    }
}

FormationCell* ZV_UIDeployContent::addCell(int placeNumber, float size, float headSize) {
    auto* cell = place(autoreleased(new FormationCell(placeNumber, size, headSize)), center, 0, 0, this);
    cell->bindAllowDrag(&ZV_UIDeployContent::cell_allowDrag);
    cell->bindDragStart(&ZV_UIDeployContent::cell_dragStart);
    cell->bindDragDone(&ZV_UIDeployContent::cell_dragDone);
    cell->bindDragEnd(&ZV_UIDeployContent::cell_dragEnd);
    return cell;
}

FormationCell* ZV_UIDeployContent::emptyRoleCell() const {
    const auto found = std::ranges::find(bench_, 0, &FormationCell::getPlayerRoleId);
    return found == bench_.end() ? nullptr : *found;
}

// By kind, the empty seats last.
void ZV_UIDeployContent::reorder_role_list() {
    std::ranges::stable_sort(bench_, {}, [](const FormationCell* cell) {
        return std::pair(cell->getPlayerRoleId() == 0, cell->getRoleId());
    });
    const Point first(getFloatConfig("role_cell_x"), getFloatConfig("role_cell_y"));
    const Point step(getFloatConfig("role_cell_x_inc"), -getFloatConfig("role_cell_y_inc"));
    for (int i = 0; FormationCell * cell : bench_) cell->setPosition(gridPlace(i++, benchColumns, first, step));
}

// Dragging

ZVDataObject* ZV_UIDeployContent::cell_allowDrag(Touch* touch, Node* node) {
    FormationCell* cell = cellOf(node);
    // Where the finger was: a quick one is over the neighbour already.
    if (!cell || !cell->boundingBox().contains(toLocal(touch->previousLocation()))) return nullptr;
    ZVUIBase* image = cell->makeDragImage();
    if (!image) return nullptr;

    auto* drag = new ZVDataObject;
    drag->setImage(image);
    drag->setDragSourceType(dragKindOf(cell));
    drag->setDragSourceData(cell);
    return drag;
}

void ZV_UIDeployContent::cell_dragStart(ZVDataObject* drag) {
    FormationCell* from = cellOf(drag->getDragSourceData());
    dragged_ = from->getPlayerRoleId();
    from->setLifted(true);
}

void ZV_UIDeployContent::cell_dragDone(ZVDataObject* drag) {
    FormationCell *from = cellOf(drag->getDragSourceData()), *to = cellOf(drag->getCurDropTargetNode());
    // A list may have put somebody else into the cell while the finger was on its way.
    if (!from || !to || from == to || from->getPlayerRoleId() != dragged_) return;

    const DropVerdict verdict = judgeDrop(from->getSpot(), to->getSpot(), worldNum(key::main_player_role_id));
    if (verdict == DropVerdict::mainRoleMustStay) return showHint(mainRoleMustStay);
    if (verdict == DropVerdict::sentToBench) to = emptyRoleCell();
    if (verdict == DropVerdict::refused || !to) return;
    drag->setAccept(true);
    drag->setDropTargetType(dragKindOf(to));
    drag->setDropTargetData(to);
}

void ZV_UIDeployContent::cell_dragEnd(ZVDataObject* drag) {
    FormationCell *from = cellOf(drag->getDragSourceData()), *to = cellOf(drag->getDropTargetData());
    from->setLifted(false);
    if (drag->getAccept() && to) event_move(from, to);
}

// Whoever is at the target takes the spot that the role leaves.
void ZV_UIDeployContent::event_move(FormationCell* from, FormationCell* to) {
    const int role = from->getPlayerRoleId();
    if (from->getSpot().isBench) ZVGuide::_instance()->doDeploy(role);
    from->showRole(to->getPlayerRoleId());
    to->showRole(role);
    reorder_role_list();  // before the finger is back: another head would come under it

    auto* module = Module_Super_deploy::_instance();
    if (to->getSpot().isBench)
        module->sendDown_deploy(box<unsigned char>(from->getPlace()));
    else
        module->sendUp_deploy(box(role), box<unsigned char>(to->getPlace()));
    if (isOut("super_deploy.super_deploy_list")) requestList();  // the one that is under way doesn't know of this move
}

// Replies

void ZV_UIDeployContent::requestList() {
    Module_Super_deploy::_instance()->sendSuper_deploy_list();
}

void ZV_UIDeployContent::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::super_deploy::super_deploy_list) async_handle_list(reply);
    if (tag == reply::super_deploy::up_deploy)
        async_handle_move(showResult(
            reply,
            {{1, notHisRole}, {2, "角色已经离队"}, {3, "等级不足 未开放"}, {4, mainRoleMustStay}, {5, "上阵人数满"}}));
    if (tag == reply::super_deploy::down_deploy)
        async_handle_move(showResult(reply, {{1, notHisRole}, {4, mainRoleMustStay}}));
}

void ZV_UIDeployContent::async_handle_list(Dictionary* reply) {
    showBench(dictOf(reply, "role_list"));
    showPlaces(dictOf(reply, "player_grid"));
}

void ZV_UIDeployContent::showBench(Dictionary* roles) {
    std::vector<int> resting;
    for (const Entry& role : entriesOf(roles))
        if (numOf(role.value, "is_deploy") == 0) resting.push_back(numOf(role.value, "player_role_id"));
    if (resting.size() > bench_.size()) log("Formation: no seats for %zu roles", resting.size() - bench_.size());
    for (int i = 0; FormationCell * cell : bench_) cell->showRole(itemAt(resting, i++));
    reorder_role_list();
}

void ZV_UIDeployContent::showPlaces(Dictionary* places) {
    for (FormationCell* cell : places_) cell->getSpot().isSealed ? cell->showSeal() : cell->showRole(0);

    int unknown = 0;
    for (const Entry& open : entriesOf(places)) {
        if (FormationCell* cell = itemAt(places_, numOf(open.value, "grid_type_id") - 1))
            cell->showRole(numOf(open.value, "player_role_id"));
        else
            ++unknown;
    }
    if (unknown > 0) log("Formation: %d places that don't exist", unknown);
}

void ZV_UIDeployContent::async_handle_move(int result) {
    if (result != 0) requestList();
}

}  // namespace Zelvan
