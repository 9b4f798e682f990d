#include "features/challenges/dragonballs/ZV_UIDragonball_bag.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/ZV_UITextSprite.h"
#include "UI/widgets/ZVDataObject.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/nodes/ZVEngineExtends.h"
#include "features/challenges/ChallengesPanels.h"
#include "features/challenges/dragonballs/ZV_UIDragonball_cell.h"
#include "game/ZVCommonFunctions.h"
#include "game/tables/PetLevels.h"
#include "protocol/Module_Dragonball.h"
#include "protocol/Module_Pet_animal.h"
#include "protocol/Requests.h"

#include <algorithm>
#include <map>
#include <utility>

namespace Zelvan {

using namespace dragonballs;

namespace {
using Cell = ZV_UIDragonball_cell;
constexpr char sheet[] = "ui_pearl_bag";
enum Touched { altarTouched = 10, mergeAllTouched };
constexpr int storageColumns = 4;
constexpr float petNameSize = 28.35f;

bool sendMove(Dictionary* ball, int index) {
    return Module_Dragonball::_instance()->sendMove(box(idOf(ball)), box(short(index_to_grid_id(index))));
}

int qualityOf(Dictionary* ball) {
    return numOf(kindOfBall(ball), "quality_id");
}
}  // namespace

ZV_UIDragonball_bag::~ZV_UIDragonball_bag() = default;

void ZV_UIDragonball_bag::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 80}, {"sacrifice_x", 222}, {"merge_x", 50}, {"btn_y", 10}, {"tip_x", 130}, {"tip_y", 30}});
    setConstants({{"pearl_on_x", 190}, {"pearl_on_y", 140}, {"index", 10}});
    setConstants({{"role_cell_x", 40}, {"role_cell_y", 160}, {"role_cell_diff_x", 91}});
    setConstants({{"grid_cell_offset_x", 50}, {"grid_cell_offset_y", 126}});
    setConstants({{"grid_cell_diff_x", 94}, {"grid_cell_diff_y", 94}});
    setConstants({{"dragon_des", 10}, {"dragon_icon_x", 80}, {"dragon_icon_y", 10}});
}

void ZV_UIDragonball_bag::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(sheet, "pearl_bag_title.png");
    addInner();
    for (int index = 0; index < bagCellCount; ++index) addCell(index);
    scalePanel(this);
}

void ZV_UIDragonball_bag::addInner() {
    ZVUIBase* inner = place(picture("ui_pearl_bag_bg", "pearl_bag_bg.png"), topCenter, getContentSize().width / 2,
                            getContentSize().height - getFloatConfig("bg_y"), this);
    const Size size = inner->getContentSize();
    place(bigButton("神龙上供", this, altarTouched), bottomRight, size.width - getFloatConfig("sacrifice_x"),
          getFloatConfig("btn_y"), inner);
    place(bigButton("一键合成", this, mergeAllTouched), bottomRight, size.width - getFloatConfig("merge_x"),
          getFloatConfig("btn_y"), inner);
    place(picture(sheet, "pearl_bag_tip.png"), topRight, size.width - getFloatConfig("tip_x"),
          size.height - getFloatConfig("tip_y"), inner);
    place(picture(sheet, "pearl_bag_on.png"), bottomLeft, getFloatConfig("pearl_on_x"), getFloatConfig("pearl_on_y"),
          inner);
    dragonIcon_ = place(picture(sheet, "pearl_bag_小冰龙.png"), topLeft, getFloatConfig("dragon_icon_x"),
                        size.height - getFloatConfig("dragon_icon_y"), inner);
    dragonText_ = place(ZV_UITextSprite::object(), topLeft, getFloatConfig("dragon_des"),
                        size.height - getFloatConfig("dragon_des"), inner);
}

void ZV_UIDragonball_bag::addCell(int index) {
    const Size face = getContentSize();
    const Point step(getFloatConfig("grid_cell_diff_x"), -getFloatConfig("grid_cell_diff_y"));
    const Point storage(face.width - getFloatConfig("grid_cell_offset_x") - storageColumns * step.x,
                        face.height - getFloatConfig("grid_cell_offset_y"));
    const Point slot(getFloatConfig("role_cell_x") + float(index) * getFloatConfig("role_cell_diff_x"),
                     getFloatConfig("role_cell_y"));
    const Point at = index < slotCount ? slot : gridPlace(index - slotCount, storageColumns, storage, step);
    Cell* cell = cells_[index] = place(Cell::object(), topLeft, at.x, at.y, this);
    const float inset = getFloatConfig("index");
    if (index < slotCount) place(label(std::to_string(index + 1)), topLeft, at.x + inset, at.y - inset, this);

    cell->bindOnTouchWithTarget(this, index);
    cell->bindDBOnTouchWithTarget(this, index);
    cell->bindAllowDrag(&ZV_UIDragonball_bag::event_cell_allowDrag);
    cell->bindDragStart(&ZV_UIDragonball_bag::event_cell_dragStart);
    cell->bindDragDone(&ZV_UIDragonball_bag::event_cell_dragDone);
    cell->bindDragEnd(&ZV_UIDragonball_bag::event_cell_dragEnd);
}

void ZV_UIDragonball_bag::onEnterTransitionDidFinish() {
    ZVWindows::onEnterTransitionDidFinish();
    load();
}

void ZV_UIDragonball_bag::load() {
    requestBalls();
    Module_Pet_animal::_instance()->sendPet_animal_info(box(worldNum(key::main_player_id)));
}

void ZV_UIDragonball_bag::onExit() {
    endMerge();
    ZVWindows::onExit();
}

void ZV_UIDragonball_bag::requestBalls() {
    if (Module_Dragonball::_instance()->sendGet_dragonball_list()) noteWithRequest("moves", box(moves_));
}

// The one that is missed least: from the store before the slots, and the least grown.
Cell* ZV_UIDragonball_bag::is_contain_ball(int kind, int exceptBallId) const {
    std::map<std::pair<bool, Growth>, Cell*> found;
    for (int index = 0; Cell * cell : cells_) {
        const bool isWorn = index++ < slotCount;
        if (Dictionary* ball = cell->ball(); ball && numOf(ball, "dragonball_id") == kind && idOf(ball) != exceptBallId)
            found.emplace(std::pair(isWorn, growthOf(ball)), cell);
    }
    return found.empty() ? nullptr : found.begin()->second;
}

int ZV_UIDragonball_bag::find_empty_grid_from(int first, int last) const {
    for (int index = first; index <= last; ++index)
        if (!cells_[index]->ball()) return index;
    return -1;
}

// Touches

void ZV_UIDragonball_bag::ZVOnTouch(Object* data, int tag) {
    ZVWindows::ZVOnTouch(data, tag);
    if (tag == altarTouched) event_btn_sacrifice();
    if (tag == mergeAllTouched) event_btn_onekeymerge();
    // A single tap is told late, when something else may have opened.
    if (tag == Cell::cellTouched && findPanel(panel::controller) == this) cells_[numOf(data)]->showCard();
}

void ZV_UIDragonball_bag::ZVOnDbTouch(Object* data, int tag) {
    if (tag == Cell::cellTouched) event_cell_DBtouch(numOf(data));
}

void ZV_UIDragonball_bag::event_btn_sacrifice() {
    if (findPanel(panel::dragonball)) return closePanel(panel::dragonballBag);
    ZVUIController::_instance()->open(panel::dragonball, 0, "", "");
}

void ZV_UIDragonball_bag::event_btn_onekeymerge() {
    askSpend("是否一键合成?", "ZV_UIDragonball_bag_onekeymerge",
             [] { Module_Dragonball::_instance()->sendOne_key_merge(); });
}

void ZV_UIDragonball_bag::event_cell_DBtouch(int index) {
    if (!cells_[index]->ball()) return;
    const int free =
        index < slotCount ? find_empty_grid_from(slotCount, bagCellCount - 1) : find_empty_grid_from(0, slotCount - 1);
    if (free < 0) return showHint("格子已满");
    moveBall(cells_[index], cells_[free]);
}

// Dragging

ZVDataObject* ZV_UIDragonball_bag::event_cell_allowDrag(Touch* touch, Node* node) {
    auto* cell = static_cast<Cell*>(node);
    if (!cell->ball() || !cell->isVisible()) return nullptr;
    if (!ZVEngineExtends::Node_CheckTouch(cell, Rect({}, cell->getContentSize()), touch)) return nullptr;
    auto* drag = new ZVDataObject;  // the manager takes it over
    drag->setImage(cell->likeness());
    drag->getImage()->setScale(getScale());
    drag->setZOrder(getZOrder());
    drag->setDragSourceType(dragKind::dragonball);
    drag->setDragSourceData(cell);
    return drag;
}

void ZV_UIDragonball_bag::event_cell_dragStart(ZVDataObject* drag) {
    drag->getCurDragSourceNode()->setVisible(false);
}

void ZV_UIDragonball_bag::event_cell_dragDone(ZVDataObject* drag) {
    Node* target = drag->getCurDropTargetNode();
    if (drag->getDragSourceType() != dragKind::dragonball || target == drag->getCurDragSourceNode()) return;
    drag->setAccept(true);
    drag->setDropTargetType(dragKind::dragonball);
    drag->setDropTargetData(target);
}

void ZV_UIDragonball_bag::event_cell_dragEnd(ZVDataObject* drag) {
    auto* source = static_cast<Cell*>(drag->getDragSourceData());
    auto* target = dynamic_cast<Cell*>(drag->getDropTargetData());
    source->setVisible(true);
    // A list may have put another ball there under the finger.
    const bool isSameBall =
        source->ball() && idOf(source->ball()) == idOf(static_cast<Cell*>(drag->getImage())->ball());
    if (!drag->getAccept() || !target || !isSameBall) return;
    if (!target->ball()) return moveBall(source, target);
    if (numOf(source->ball(), "level") == highestLevel || numOf(target->ball(), "level") == highestLevel)
        return showHint("已达到最高等级");

    endMerge();
    source->setVisible(false);
    drag->setNotRemoved(true);
    droppedImage_ = drag->getImage();
    askToMerge(source->ball(), target->ball());
}

// Shown at once; the next list undoes it when the server refuses.
void ZV_UIDragonball_bag::moveBall(Cell* from, Cell* to) {
    if (!sendMove(from->ball(), int(std::ranges::find(cells_, to) - cells_.begin()))) return;
    ++moves_;
    to->update_cell_with_info(from->ball());
    from->update_cell_with_info(nullptr);
}

void ZV_UIDragonball_bag::askToMerge(Dictionary* dragged, Dictionary* target) {
    const bool targetEats = isDraggedEaten(qualityOf(dragged), qualityOf(target), growthOf(dragged) < growthOf(target));
    Dictionary *eater = targetEats ? target : dragged, *eaten = targetEats ? dragged : target;
    const Answer giveUp = ifAlive(this, [this] { endMerge(); });
    const auto merge = [from = idOf(eater), to = idOf(eaten), at = targetEats ? atEater : atEaten, giveUp] {
        if (!Module_Dragonball::_instance()->sendMerge(box(from), box(to), box<unsigned char>(at))) giveUp();
    };
    askOk(mergeQuestion(eater, eaten), merge, giveUp, true);
}

void ZV_UIDragonball_bag::endMerge() {
    if (!droppedImage_) return;
    droppedImage_->removeFromParent();
    droppedImage_ = nullptr;
    for (Cell* cell : cells_) cell->setVisible(true);
}

// Replies

void ZV_UIDragonball_bag::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::pet_animal::pet_animal_info) async_handle_petanimalinfo(reply);
    if (tag == reply::dragonball::get_dragonball_list) async_handle_ball_list(dictOf(reply, "dragonball_list"));
    if (tag == reply::dragonball::merge) async_handle_merge(reply);
    if (tag == reply::dragonball::move) async_handle_move(reply);
    if (tag == reply::dragonball::one_key_merge) async_handle_onekeymerge(reply);
}

void ZV_UIDragonball_bag::async_handle_ball_list(Dictionary* list) {
    // A ball is moving since; the answer to that asks for the next list.
    if (!isAbout("moves", moves_) && isOut("dragonball.move")) return;
    endMerge();
    for (Cell* cell : cells_) cell->update_cell_with_info(nullptr);
    for (const Entry& entry : entriesOf(list))
        if (Cell* cell = itemAt(cells_, grid_id_to_index(numOf(entry.value, "position"))))
            cell->update_cell_with_info(dictOf(entry.value, "player_dragonball"));
}

void ZV_UIDragonball_bag::async_handle_petanimalinfo(Dictionary* reply) {
    const PetLevels::Growth pet{numOf<short>(reply, "lv"), numOf<short>(reply, "stage")};
    const int needed = PetLevels::require_exp_by_stage(pet.overallStage());
    if (needed == 0) return;
    dragonText_->removeAllText();
    dragonText_->addText(formatText("%s阶%s", ZVCommonFunctions::name_by_number(pet.stage).c_str(),
                                    PetLevels::display_name_by_lv(pet.level).c_str()),
                         PetLevels::color_by_lv(PetLevels::levels), petNameSize);
    dragonText_->addText(formatText("\n经验 %d/%d\n", numOf(reply, "exp"), needed));
    dragonText_->generate();
    dragonIcon_->set_frame(sheet, formatText("pearl_bag_小%s.png", PetLevels::origin_name_by_lv(pet.level).c_str()));
}

void ZV_UIDragonball_bag::async_handle_merge(Dictionary* reply) {
    endMerge();
    showResult(reply, {{3, "功能未开放"},
                       {7, "铜钱不足"},
                       {8, "元宝不足"},
                       {12, "已达到最高等级"},
                       {13, "已装备同属性龙珠"},
                       {14, "龙珠未解锁"},
                       {15, "不能吃自己"}});
    requestBalls();
}

void ZV_UIDragonball_bag::async_handle_move(Dictionary* reply) {
    showResult(reply, {{13, "已装备该类型龙珠"},
                       {16, "格子无效"},
                       {17, "格子非空"},
                       {18, "龙珠错误"},
                       {19, "装备格子满"},
                       {20, "龙珠不可装备"},
                       {21, "失败"}});
    requestBalls();
}

void ZV_UIDragonball_bag::async_handle_onekeymerge(Dictionary* reply) {
    if (showResult(reply, {{3, "功能未开放"}, {7, "铜钱不足"}, {8, "元宝不足"}, {21, "一键失败"}}) == 0) requestBalls();
}

}  // namespace Zelvan
