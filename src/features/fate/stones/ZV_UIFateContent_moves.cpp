// Stones that change their cell, or absorb one another.
#include "features/fate/stones/ZV_UIFateContent.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/Values.h"
#include "engine/platform/Log.h"
#include "features/fate/stones/ZV_UIFateBag.h"
#include "game/bag/RoleList.h"
#include "protocol/Module_Fate.h"
#include "protocol/Requests.h"
#include "scene/guide/ZVGuide.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int success = 0;

// Shown, and not yet answered.
bool isMoveOut() {
    constexpr const char* moves[] = {"fate.change_fate_grid", "fate.change_position", "fate.wear_on",
                                     "fate.wear_off_fate"};
    return std::ranges::any_of(moves, [](const char* move) { return isOut(move); });
}
}  // namespace

void ZV_UIFateContent::event_drop(ZV_UIFateCell* source, ZV_UIFateCell* target, ZVDataObject* drag) {
    if (target->getState() == ZV_UIFateCell::filled) return merge_two_cell(source, target, drag);
    if (target->stone().kind != 0) return;  // newer than the tables: the player can't see what he would merge
    if (source->getArea() == target->getArea()) return moveWithin(source, target);
    if (source->getArea() == dragKind::fateBag) return wear_on_fate(source, target);
    wear_off_fate(source, target);
}

// Moves

// One whose request doesn't go out isn't shown, since no reply would undo it.
void ZV_UIFateContent::moveStone(bool isSent, ZV_UIFateCell* from, ZV_UIFateCell* to) {
    if (!isSent) return;
    to->set_class_player_fate(from->getRecord());
    from->set_class_player_fate(nullptr);
}

// One that comes before the answer to a move was made before it, and would take it back.
bool ZV_UIFateContent::knowsAllMoves() {
    missedLists_ |= isMoveOut();
    return !isMoveOut();
}

void ZV_UIFateContent::finishMove() {
    if (!isMoveOut() && std::exchange(missedLists_, false)) refresh();
}

void ZV_UIFateContent::moveWithin(ZV_UIFateCell* source, ZV_UIFateCell* target) {
    Module_Fate* server = Module_Fate::_instance();
    auto* stone = box(source->stone().id);
    auto* to = box<unsigned char>(target->getPlace());
    const bool inBag = source->getArea() == dragKind::fateBag;
    moveStone(inBag ? server->sendChange_fate_grid(stone, to) : server->sendChange_position(stone, to), source, target);
}

void ZV_UIFateContent::wear_on_fate(ZV_UIFateCell* bagCell, ZV_UIFateCell* slot) {
    if (shownRole() == 0 || !bagCell->getRecord()) return;
    const bool isSent = Module_Fate::_instance()->sendWear_on(box(shownRole()), box(bagCell->stone().id),
                                                              box<unsigned char>(slot->getPlace()));
    moveStone(isSent, bagCell, slot);
}

void ZV_UIFateContent::wear_off_fate(ZV_UIFateCell* slot, ZV_UIFateCell* bagCell) {
    if (!slot->getRecord()) return;
    const bool isSent =
        Module_Fate::_instance()->sendWear_off_fate(box(slot->stone().id), box<unsigned char>(bagCell->getPlace()));
    moveStone(isSent, slot, bagCell);
}

void ZV_UIFateContent::async_handle_change_fate_grid(Dictionary* reply) {
    if (showResult(reply, {{2, "格子无效"}}) != success) Module_Fate::_instance()->sendGet_bag_list();
}

void ZV_UIFateContent::async_handle_change_position(Dictionary* reply) {
    if (showResult(reply, {{8, "格子无效"}}) != success) return refresh();
    log("async_handle_change_position success");
}

void ZV_UIFateContent::async_handle_wear_on(Dictionary* reply) {
    const int result =
        showResult(reply, {{6, "已穿戴该属性命格"}, {7, "已有穿戴命格"}, {8, "位置无效"}, {9, "角色等级不够"}});
    if (result == success) ZVGuide::_instance()->dragFateInBag();
    finishWearing(result);
}

void ZV_UIFateContent::async_handle_wear_off_fate(Dictionary* reply) {
    finishWearing(showResult(reply, {{1, "背包满"}, {2, "格子无效"}}));
}

void ZV_UIFateContent::finishWearing(int result) {
    if (result != success) return refresh();
    askForPower();
}

// The lists show where the server has the stones.
void ZV_UIFateContent::refresh() {
    Module_Fate::_instance()->sendGet_bag_list();
    askForSlots();
}

// The roles bring their slots along.
void ZV_UIFateContent::reload() {
    requestRoleList();
    Module_Fate::_instance()->sendGet_bag_list();
}

// Merges, one at a time

bool ZV_UIFateContent::isMerging() const {
    return merge_ && !isMergeAt(FateMerge::over);
}

// One whose answer never comes is over too.
void ZV_UIFateContent::watchMerge(float) {
    const bool isPreviewLost = isMergeAt(FateMerge::previewing) && !isOut("fate.get_merge_data");
    if (isPreviewLost || (isMergeAt(FateMerge::merging) && !isOut("fate.merge"))) endMerge();
    if (!isMerging()) unschedule(&ZV_UIFateContent::watchMerge);
}

bool ZV_UIFateContent::isMergeAt(FateMerge::Step step) const {
    return merge_ && merge_->getStep() == step;
}

void ZV_UIFateContent::endMerge() {
    if (merge_) merge_->end();
}

void ZV_UIFateContent::merge_two_cell(ZV_UIFateCell* dragged, ZV_UIFateCell* target, ZVDataObject* drag) {
    if (isMerging() || !ZV_UIFateCell::checkFateCanMerge(dragged, target)) return;
    drag->setNotRemoved(true);
    auto* image = static_cast<ZV_UIFateCell*>(drag->getImage());
    image->showDesc(false);  // its name would lie over the target's
    merge_ = make<FateMerge>(dragged, target, image);
    merge_->preview();
    schedule(&ZV_UIFateContent::watchMerge);
}

void ZV_UIFateContent::async_handle_get_merge_data(Dictionary* reply) {
    if (!isMergeAt(FateMerge::previewing)) return;
    if (!merge_->isAnswered()) return merge_->preview();
    const bool isOnShow = getParent() && getParent()->isVisible();  // not behind another tab
    if (!isOnShow || !merge_->isIntact()) return endMerge();
    merge_->ask(numOf<unsigned short>(reply, "new_level"));
}

void ZV_UIFateContent::async_handle_merge(Dictionary* reply) {
    if (!isMergeAt(FateMerge::merging) || !merge_->isAnswered()) {  // it has come too late
        endMerge();
        return refresh();
    }
    const int result = showResult(reply, {{6, "已穿戴该属性命格"}, {17, "已最高级，不能合并"}});
    if (!merge_->isIntact()) return reload();
    if (result == success) {
        merge_->showMerged(dictOf(reply, "player_fate"));
        if (auto* window = openPanel<ZV_UIFateBag>(panel::fateBag)) window->get_tian_fate_info({merge_->getTarget()});
    }
    endMerge();
    askForPower();
}

}  // namespace Zelvan
