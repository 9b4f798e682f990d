#include "features/bag/window/ZV_UIRoleBag.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/RolePages.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/FunctionIds.h"
#include "core/Screen.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/objects/Dictionary.h"
#include "engine/platform/Audio.h"
#include "features/bag/BagPanels.h"
#include "features/bag/training/ZV_UIElixirPlane.h"
#include "features/bag/training/ZV_UIRoleTrainingPlane.h"
#include "features/bag/window/ItemUse.h"
#include "features/bag/window/ZV_UIRoleBagLeftContentTemplate.h"
#include "game/ItemRules.h"
#include "game/ZVCommonFunctions.h"
#include "game/bag/PackList.h"
#include "game/bag/RoleList.h"
#include "game/bag/ZV_UIRoleBagTopBar.h"
#include "game/items/BagActions.h"
#include "game/items/ItemTypes.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Item.h"
#include "protocol/Module_Role.h"
#include "protocol/Requests.h"
#include "scene/guide/ZVGuide.h"

namespace Zelvan {

namespace {
enum { leaveTouched = 10000, trainingTouched, elixirTouched, shopTouched, tidyTouched, flowerTouched };
constexpr int leftMarksTag = 901, rightMarksTag = 902;  // the tutorial counts from these buttons
constexpr int done = 0, hasLeft = 2;
constexpr int lastTownWithoutElixirs = 2;
constexpr int elixirBaseGain = 5;  // the server tells what comes on top
constexpr float roleSideInset = 15, firstButtonInset = 71.5f;
constexpr char wearSound[] = "脱下和穿上装备音效.mp3";

bool isShown(const Node* view) {
    return view && view->isVisible();
}

ZVContentPlaneBase* newView(int type) {
    ZVContentPlaneBase* view = ZVUIController::getUIPlane(type);
    return view ? autoreleased(view) : nullptr;
}
}  // namespace

ZV_UIRoleBag::ZV_UIRoleBag() {
    setAnchorPoint(bottomLeft);
    setContentSize(faceBelowBar());
}

ZV_UIRoleBag::~ZV_UIRoleBag() = default;

ZV_UIRoleBag* ZV_UIRoleBag::current() {
    return openPanel<ZV_UIRoleBag>(panel::roleBag);
}

void ZV_UIRoleBag::config() {
    ZVContentPlaneBase::config();
    setConstants({{"left_flip_y", 554}, {"left_flip_width", 361}, {"left_flip_height", 464}});
    setConstants({{"right_flip_x", 430}, {"right_flip_y", 538}, {"right_flip_width", 478}, {"right_flip_height", 510}});
    setConstants({{"left_btn_y", 52}, {"left_btn_delta_x", 120}, {"indi_y", 506}});
    setConstants({{"right_btn_x", 570}, {"right_btn_y", 70}, {"right_btn_delta_x", 160}});
}

void ZV_UIRoleBag::setDialogInfo(ZV_DLG_INFO* info) {
    Object* named = memberOf(info ? info->getAppendData() : nullptr, "player_role_id");
    firstRole_ = named ? numOf(named) : worldNum(key::main_player_role_id);
}

// The face

void ZV_UIRoleBag::loadUIFace() {
    const Size face = getContentSize();
    ZV_UIRoleBagTopBar* bar = ZV_UIRoleBagTopBar::object();
    addContent(bar);
    const ZVUIBase* ground = place(picture("ui_bg_921_546", "背景_921_546.png"), topCenter, face.width / 2,
                                   face.height - bar->getHeight(), this, layer::background);

    addRoleSide((face.width - ground->getWidth()) / 2 + roleSideInset);
    addBagSide();
    scaleBelowBar(this, bar);
}

void ZV_UIRoleBag::addRoleSide(float x) {
    ZVFlipPlane* pages = ZVFlipPlane::object();
    addContent(pages);
    pages->setAnchorPoint(topLeft);
    pages->setPosition(x, getFloatConfig("left_flip_y"));
    pages->setContentSize({getFloatConfig("left_flip_width"), getFloatConfig("left_flip_height")});
    pages->addContentTemplate(panel::roleBagLeftContentTemplate);  // a blank one, until the list has come
    roles_ = make<RolePages>(pages, panel::roleBagLeftContentTemplate, [this](auto* page, Dictionary* role) {
        showRolePage(static_cast<RolePage*>(page), role);
    });
    roles_->show(firstRole_);

    const auto addButton = [&](const char* caption, int tag, int column, bool isVisible) {
        const float left = x + firstButtonInset + float(column) * getFloatConfig("left_btn_delta_x");
        ZVButton* button = place(smallButton(caption, this, tag), center, left, getFloatConfig("left_btn_y"), this);
        button->setVisible(isVisible);
        return button;
    };
    leaveButton_ = addButton("离队", leaveTouched, 0, false);
    flowerButton_ = addButton("鲜花", flowerTouched, 0, false);
    trainingButton_ = addButton("培养", trainingTouched, 1, false);
    trainingButton_->setTag(leftMarksTag);
    elixirButton_ = addButton("丹药", elixirTouched, 2, worldNum(key::town_key) > lastTownWithoutElixirs);
}

void ZV_UIRoleBag::addBagSide() {
    const Size face = getContentSize();
    bagPages_ = ZVFlipPlane::object();
    addContent(bagPages_);
    bagPages_->setAnchorPoint(topLeft);
    bagPages_->setPosition(getFloatConfig("right_flip_x") * face.width / designWidth, getFloatConfig("right_flip_y"));
    bagPages_->setContentSize({getFloatConfig("right_flip_width"), getFloatConfig("right_flip_height")});
    dots_ = place(ZV_UIIndicator::object(), topCenter, bagPages_->getX() + bagPages_->getWidth() / 2,
                  face.height - getFloatConfig("indi_y"), this);
    bag_ = make<BagView>(bagPages_, dots_, BagView::inRoleBag);

    const float x = getFloatConfig("right_btn_x") + (face.width - designWidth) / 2, y = getFloatConfig("right_btn_y");
    shopButton_ = place(bigButton("道具店", this, shopTouched), center, x, y, this);
    shopButton_->setTag(rightMarksTag);
    tidyButton_ =
        place(bigButton("整理背包", this, tidyTouched), center, x + getFloatConfig("right_btn_delta_x"), y, this);
}

// The first place is that of 离队 or, for the main role, of 鲜花; without either the other two move in.
void ZV_UIRoleBag::updateRolePlane() {
    const bool isMain = getCurrentPlayerRoleId() == worldNum(key::main_player_role_id);
    leaveButton_->setVisible(!isMain);
    flowerButton_->setVisible(isMain && isFunctionOpen(function::flowers));
    trainingButton_->setVisible(isFunctionOpen(function::training));

    const float step = getFloatConfig("left_btn_delta_x");
    const bool isFirstTaken = leaveButton_->isVisible() || flowerButton_->isVisible();
    trainingButton_->setX(leaveButton_->getX() + (isFirstTaken ? step : leaveButton_->getWidth() / 2));
    elixirButton_->setX(trainingButton_->getX() + step);
}

// Null: the bag.
void ZV_UIRoleBag::showOnTheRight(const ZVContentPlaneBase* view) {
    if (isShown(training_) && training_ != view) ZVGuide::_instance()->closeTrainingDialog();
    for (ZVContentPlaneBase* other : {training_, elixirs_})
        if (other) other->setVisible(other == view);
    for (Node* part : std::initializer_list<Node*>{bagPages_, dots_, shopButton_, tidyButton_}) part->setVisible(!view);
}

ZVContentPlaneBase* ZV_UIRoleBag::addInPlaceOfBag(ZVContentPlaneBase* view) {
    if (!view) return nullptr;
    addContent(view);
    view->setAnchorPoint(bagPages_->getAnchorPoint());
    view->setPosition(bagPages_->getPosition());
    view->setContentSize(bagPages_->getContentSize());
    return view;
}

void ZV_UIRoleBag::appearDidFinish() {
    updateRolePlane();  // the tutorial points at one of its buttons
    ZVGuide::_instance()->openRoleDialog();
    requestRoleList();
    requestPackList();
    Module_Item::_instance()->sendPlayer_reel_need_item();
}

void ZV_UIRoleBag::askServer() {
    for (const int role : roles_->roleIds())  // a piece may have been on its way
        if (pageOf(role) && pageOf(role)->knowsEquipment()) staleEquipment_.insert(role);
    requestRoleList();
    bag_->reload();
    Module_Item::_instance()->sendPlayer_reel_need_item();
}

void ZV_UIRoleBag::onExit() {
    ZVContentPlaneBase::onExit();
    ZVGuide::_instance()->closeRoleDialog();
}

// The role on show

Dictionary* ZV_UIRoleBag::currentRole() const {
    return roles_->roleOf(roles_->shownRole());
}

ZV_UIRoleBag::RolePage* ZV_UIRoleBag::pageOf(int playerRoleId) const {
    return static_cast<RolePage*>(roles_->pageOf(playerRoleId));
}

ItemCell* ZV_UIRoleBag::askedSlot() const {
    const RolePage* page = pageOf(numOf(asked(), "player_role_id"));
    return page ? page->getRoleEqGridWithPosition(numOf(asked(), "position_id")) : nullptr;
}

int ZV_UIRoleBag::getCurrentPlayerRoleId() const {
    return currentRole() ? roles_->shownRole() : firstRole_;
}

int ZV_UIRoleBag::getCurrentPlayerRoleJobId() const {
    return numOf(currentRole(), "job_id");
}

int ZV_UIRoleBag::getCurrentPlayerRoleLevel() const {
    return numOf(currentRole(), "level");
}

std::string ZV_UIRoleBag::getCurrentPlayerRoleName() const {
    return textOf(currentRole(), "role_name");
}

void ZV_UIRoleBag::showRole(int playerRoleId) {
    firstRole_ = playerRoleId;
    roles_->show(playerRoleId);
}

void ZV_UIRoleBag::onRoleFlipEvent() {
    if (RolePage* page = pageOf(roles_->shownRole())) showRolePage(page, currentRole());
}

void ZV_UIRoleBag::showRolePage(RolePage* page, Dictionary* role) {
    const int id = numOf(role, "player_role_id");
    updateRolePlane();
    page->showRole(role);
    refreshView();
    if (staleEquipment_.erase(id)) reloadEquipment(id);
}

void ZV_UIRoleBag::refreshView() {
    if (isShown(elixirs_)) onTouchElixir();
    if (isShown(training_)) onTouchTraining();
}

void ZV_UIRoleBag::refreshRoleInfoByTraining(int playerRoleId, int strength, int agile, int intellect) {
    Dictionary* role = roles_->roleOf(playerRoleId);
    if (!role) return;
    const auto raise = [role](const char* name, int gain) {
        role->set(box(numOf<long long>(role, name) + gain), name);
    };
    raise("strength", strength);
    raise("agile", agile);
    raise("intellect", intellect);
    if (RolePage* page = pageOf(playerRoleId)) page->showRecord();
}

// Equipment

void ZV_UIRoleBag::reloadEquipment(int playerRoleId) {
    if (Module_Item::_instance()->sendGet_role_equip_list(box(playerRoleId))) noteAnew();
}

void ZV_UIRoleBag::add_delay_refresh_eq(int playerRoleId) {
    staleEquipment_.insert(playerRoleId);
}

void ZV_UIRoleBag::backpack_grid_update(Object* list) {
    if (!list) return;
    applyChangedGrids(list);
    reloadEquipment(getCurrentPlayerRoleId());
}

Dictionary* ZV_UIRoleBag::getEQUpgradeInfoWithEQItemId(int itemId, int roleLevel) const {
    const auto need = reelNeeds_.find(itemId);
    if (need == reelNeeds_.end()) return nullptr;
    Dictionary* finished = itemRow(numOf(need->second.get(), "finished_item_id"));
    return finished && roleLevel >= numOf(finished, "require_level") ? need->second.get() : nullptr;
}

void ZV_UIRoleBag::wear(ItemCell* cell, ItemCell* slot) {
    if (awaits(this, reply::role::get_role_list_roleBag)) return;
    RolePage* page = pageOf(roles_->shownRole());
    // The piece that comes off is shown in the bag.
    if (page && awaits(this, reply::item::get_role_equip_list_roleBag, page->knowsEquipment())) return;
    if (!page || !slot || slot->getParent() != page || !page->checkEqWearCondition(rowIn(cell), slotOf(slot)))
        return showHint("无法穿戴装备");
    if (Module_Item::_instance()->sendEquip_player_role_item(box(gridOf(cell)), box(getCurrentPlayerRoleId()),
                                                             box(slotOf(slot))))
        swapAhead(cell, slot);
}

void ZV_UIRoleBag::wearOrUse(ItemCell* cell) {
    if (!rowIn(cell)) return;
    const int position = slotOfType(numOf(rowIn(cell), "type_id"));
    const RolePage* page = pageOf(roles_->shownRole());
    if (position == slot::none)
        useGridItem(cell, getCurrentPlayerRoleId());
    else
        wear(cell, page ? page->getRoleEqGridWithPosition(position) : nullptr);
    requestPackList();
}

void ZV_UIRoleBag::takeOff(int playerRoleId, ItemCell* slot, ItemCell* cell) {
    if (Module_Item::_instance()->sendRemove_player_role_equipment(box(playerRoleId), box(slotOf(slot)),
                                                                   box<short>(cell ? gridOf(cell) : 0)))
        swapAhead(slot, cell);
}

// Touches

void ZV_UIRoleBag::ZVOnTouch(Object*, int tag) {
    switch (tag) {
        case leaveTouched: return onTouchLeaveTeam();
        case trainingTouched: return onTouchTraining();
        case elixirTouched: return onTouchElixir();
        case shopTouched: return onTouchProps();
        case tidyTouched: return bag_->tidy();
        case flowerTouched: pushPanel(panel::flowerRecord);
    }
}

void ZV_UIRoleBag::onTouchLeft() {
    if (bagPages_->isVisible()) return openRoleList();
    showOnTheRight(nullptr);
}

void ZV_UIRoleBag::onTouchLeaveTeam() {
    Module_Role::_instance()->sendDown_partners(box(getCurrentPlayerRoleId()));
}

void ZV_UIRoleBag::onTouchTraining() {
    if (!training_) training_ = addInPlaceOfBag(newView(panel::roleTrainingPlane));
    auto* training = dynamic_cast<ZV_UIRoleTrainingPlane*>(training_);
    if (!training) return;
    showOnTheRight(training);
    training->askFor(getCurrentPlayerRoleId());
}

void ZV_UIRoleBag::onTouchElixir() {
    if (!elixirs_) elixirs_ = addInPlaceOfBag(newView(panel::elixirPlane));
    auto* elixirs = dynamic_cast<ZV_UIElixirPlane*>(elixirs_);
    if (!elixirs) return;
    elixirs->askFor(getCurrentPlayerRoleId());
    showOnTheRight(elixirs);
}

void ZV_UIRoleBag::onTouchProps() {
    const auto openShop = [] { openWithBackdrop(panel::propShop); };
    if (ZVCommonFunctions::getVipLevel() > 0) return openShop();
    askSpend("是否需要消耗2元宝打开道具商店?", "open_bagshop", openShop);
}

// Replies

void ZV_UIRoleBag::asyncProcessData(Dictionary* reply, int tag) {
    switch (tag) {
        case reply::role::get_role_list_roleBag:
            return roles_->setRoles(ZVCommonFunctions::sort_role_list(reply).get());
        case reply::role::down_partners: return async_handle_leave(reply);
        case reply::item::get_player_pack_item_list_roleBag: return bag_->setItems(reply);
        case reply::item::get_role_equip_list_roleBag: return async_handle_equipment(reply);
        case reply::item::player_reel_need_item: return async_handle_reel_needs(reply);
        case reply::item::equip_player_role_item: return async_handle_wear(reply);
        case reply::item::remove_player_role_equipment: return async_handle_take_off(reply);
        case reply::item::drop_pack_grid_item: return bag_->async_handle_drop(reply);
        case reply::item::change_pack_item_grid: return bag_->async_handle_move(reply);
        case reply::item::classify_pack:
            bag_->async_handle_tidy(reply);
            if (isShown(elixirs_)) onTouchElixir();  // it names the grids where they lay
            return;
        case reply::item::player_use_grid_item: return applyChangedGrids(async_handle_use(reply));
        case reply::item::player_use_grid_elixir: return async_handle_elixir(reply);
        case reply::item::get_player_role_elixir_data: return async_handle_elixir_gain(reply);

        case bagAction::wear: return wearOrUse(bag_->cellOfTip(reply));
        case bagAction::drop: return bag_->onDropItem(bag_->cellOfTip(reply));
        case bagAction::use: return useGridItem(bag_->cellOfTip(reply), getCurrentPlayerRoleId());
        case bagAction::takeOff:
            if (RolePage* page = pageOf(roles_->shownRole())) page->doRemovePlayerRoleEQ(numOf(reply, "eq_position"));
    }
}

void ZV_UIRoleBag::async_handle_equipment(Dictionary* reply) {
    const int role = numOf(asked(), "player_role_id");
    if (isOutdated()) return reloadEquipment(role);
    if (RolePage* page = pageOf(role)) page->setRoleEq(dictOf(reply, "role_equit_list"), isAnew());
}

void ZV_UIRoleBag::async_handle_reel_needs(Dictionary* reply) {
    reelNeeds_.clear();
    for (const Entry& need : entriesOf(dictOf(reply, "rell_need_item_list")))
        reelNeeds_[numOf(need.value, "need_item_id")] = dictOf(need.value);
    for (const int role : roles_->roleIds())
        if (RolePage* page = pageOf(role)) page->refreshUpgradeEquipStatus();
}

void ZV_UIRoleBag::async_handle_wear(Dictionary* reply) {
    const int result = showResult(reply, {{10, "格子不存在"},
                                          {11, "背包格子空的"},
                                          {14, "角色不存在"},
                                          {15, "格子物品不合适"},
                                          {16, "角色等级不够"},
                                          {17, "角色职业不符合装备要求"},
                                          {18, "没有格子容纳物品"}});
    if (result != done) return takeSwapBack();
    Audio::playEffect(wearSound);
    requestRoleList();
}

void ZV_UIRoleBag::async_handle_take_off(Dictionary* reply) {
    const int result = showResult(reply, {{10, "背包格子不存在"},
                                          {14, "角色不存在"},
                                          {15, "格子物品不合适，不能交换穿上"},
                                          {16, "角色等级不够"},
                                          {17, "职业不合适"},
                                          {18, "没有格子容纳卸下的装备"},
                                          {19, "没有可卸下的装备"}});
    if (result != done) return takeSwapBack();
    if (askedSlot() && numOf(asked(), "player_grid_id") == 0)
        doubleTouchRemoveEq(askedSlot(), dictOf(reply, "changed_grid_list"));
    Audio::playEffect(wearSound);
    requestRoleList();
}

// The piece goes into the grid that the server has chosen.
void ZV_UIRoleBag::doubleTouchRemoveEq(ItemCell* slot, Dictionary* changedGrids) {
    for (Dictionary* item : packItemsOf(changedGrids)) {
        ItemCell* cell = bag_->getRoleBagGridWithGridId(numOf(item, "grid_id"));
        if (!cell) continue;
        emptyCell(cell);
        swapCells(slot, cell, false);
        return requestPackList();
    }
}

void ZV_UIRoleBag::async_handle_leave(Dictionary* reply) {
    if (showResult(reply, {{hasLeft, "离队成功", successIcon}, {3, "主角不能离队"}}) != hasLeft) return;
    roles_->remove(numOf(asked(), "player_role_id"));
    leaveButton_->standsForNew();                                  // the next partner stands there now
    ZVUIController::_instance()->removeCachedUI(panel::roleList);  // it would still offer him
}

void ZV_UIRoleBag::async_handle_elixir(Dictionary* reply) {
    if (showResult(reply, {{7, "不是丹药物品"}, {8, "已经对该角色没有药效"}}) != done) return;
    const int item = numOf(asked(), "item_id"), role = numOf(asked(), "player_role_id");
    applyChangedGrids(dictOf(reply, "changed_grids_list"));
    if (auto* elixirs = dynamic_cast<ZV_UIElixirPlane*>(elixirs_)) elixirs->countTaken(item, role);
    askElixirGain(item, role);
}

void ZV_UIRoleBag::askElixirGain(int itemId, int playerRoleId) {
    if (Module_Item::_instance()->sendGet_player_role_elixir_data(box(playerRoleId), box(itemId)))
        noteWithRequest("role", roles_->roleOf(playerRoleId));
}

void ZV_UIRoleBag::async_handle_elixir_gain(Dictionary* reply) {
    const int role = numOf(asked(), "player_role_id");
    if (memberOf(asked(), "role") != roles_->roleOf(role)) return;  // a newer record has it already
    const int taken = numOf(itemRow(numOf(asked(), "elixir_item_id")), "type_id");
    const auto gain = [&](int type) {
        return taken == type ? int(numOf<long long>(reply, "add_value") + elixirBaseGain) : 0;
    };
    refreshRoleInfoByTraining(role, gain(itemType::strengthElixir), gain(itemType::stuntElixir),
                              gain(itemType::magicElixir));
}

}  // namespace Zelvan
