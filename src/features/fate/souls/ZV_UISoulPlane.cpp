#include "features/fate/souls/ZV_UISoulPlane.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/RolePages.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/objects/Dictionary.h"
#include "features/fate/FatePanels.h"
#include "features/fate/souls/ZV_SoulTipWndTemplate.h"
#include "features/fate/souls/ZV_UISoulEquipmentTemplate.h"
#include "features/fate/souls/ZV_UISoulPlaneNavBar.h"
#include "game/ZVCommonFunctions.h"
#include "game/bag/Cells.h"
#include "game/bag/RoleList.h"
#include "protocol/Module_Role.h"
#include "protocol/Module_Seal_soul.h"
#include "protocol/Requests.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr int packColumns = 4;
constexpr int done = 0;

std::string saleQuestion(Dictionary* kind) {
    const Color3 colour = soulColour(kind);
    const std::string name = kind ? escapeMarkup(textOf(kind, "name")) : "灵件";
    return formatText("是否要出售 <c:%d>[%s]</c>?", colour.r << 16 | colour.g << 8 | colour.b, name.c_str());
}

// An open reroll window knows its own.
void tellRerollWindow(Dictionary* souls) {
    for (const int type : {panel::soulRestWnd, panel::soulBatchRestWnd})
        if (ZVContentPlaneBase* window = findPanel(type))
            for (const Entry& entry : entriesOf(souls))
                window->asyncProcessData(dictOf(entry.value, "player_soul"), ZV_UISoulPlane::soulRefreshed);
}
}  // namespace

ZV_UISoulPlane::ZV_UISoulPlane() : firstRole_(worldNum(key::main_player_role_id)) {
    setAnchorPoint(bottomLeft);
    setContentSize(faceBelowBar());
}

ZV_UISoulPlane::~ZV_UISoulPlane() = default;

ZV_UISoulPlane* ZV_UISoulPlane::current() {
    return openPanel<ZV_UISoulPlane>(panel::soulPlane);
}

void ZV_UISoulPlane::config() {
    ZVContentPlaneBase::config();
    setConstants({{"equipment_x", 427}, {"equipment_y", 125}, {"equipment_width", 440}, {"equipment_height", 430}});
    setConstants({{"soul_item_x", 96.6f}, {"soul_item_y", 156}, {"soul_item_w", 78}, {"soul_item_h", 78}});
    setConstants({{"soul_item_delta_x", 94}, {"soul_item_delta_y", 99}, {"sell_delta_x", 230}, {"sell_y", 54.5f}});
}

void ZV_UISoulPlane::setDialogInfo(ZV_DLG_INFO* info) {
    if (const int role = numOf(info ? info->getAppendData() : nullptr, "player_role_id")) firstRole_ = role;
}

// The face

void ZV_UISoulPlane::loadUIFace() {
    const Size face = getContentSize();
    auto* bar = autoreleased(new ZV_UISoulPlaneNavBar);
    addContent(bar);
    bar->setAnchorPoint(topLeft);
    bar->setPosition(0, face.height);
    place(picture("ui_soulplane_bg", "封灵背景框.png"), topCenter, face.width / 2, face.height - bar->getHeight(),
          this);
    addPages();
    addPack();
    addSellBox();
    scaleBelowBar(this, bar);
}

void ZV_UISoulPlane::addPages() {
    const Size face = getContentSize();
    ZVFlipPlane* pages = ZVFlipPlane::object();
    addContent(pages);
    pages->setAnchorPoint(topLeft);
    pages->setPosition(face.width / 2 - getFloatConfig("equipment_x"), face.height - getFloatConfig("equipment_y"));
    pages->setContentSize({getFloatConfig("equipment_width"), getFloatConfig("equipment_height")});
    pages->addContentTemplate(panel::soulEquipmentTemplate);  // a blank one, until the list has come
    roles_ = make<RolePages>(pages, panel::soulEquipmentTemplate, [this](auto* page, Dictionary* role) {
        onEquipmentFlipEvent(static_cast<Page*>(page), role);
    });
    roles_->show(firstRole_);
}

void ZV_UISoulPlane::addPack() {
    const Size face = getContentSize();
    const Point first(face.width / 2 + getFloatConfig("soul_item_x"), face.height - getFloatConfig("soul_item_y"));
    const Point step(getFloatConfig("soul_item_delta_x"), -getFloatConfig("soul_item_delta_y"));
    for (int i = 0; SoulCell * &cell : pack_) {
        cell = autoreleased(new SoulCell(dragKind::soulBag, i + 1, &ZV_UISoulPlane::dragDropHandler));
        cell->bindSwapOBJDataHandler(&ZV_UISoulPlane::swapOBJDataHandler);
        cell->addTo(this, gridPlace(i++, packColumns, first, step),
                    {getFloatConfig("soul_item_w"), getFloatConfig("soul_item_h")});
    }
}

void ZV_UISoulPlane::addSellBox() {
    sellBox_ = place(ZV_UIEasyDragDrop::easyDragDrop(dragKind::soulSale, dragKind::soulBag, nullptr), bottomCenter,
                     getContentSize().width / 2 + getFloatConfig("sell_delta_x"), getFloatConfig("sell_y"), this);
    lightSellBox(false);
    sellBox_->getIcon()->setAnchorPoint(bottomLeft);
    sellBox_->setContentSize(sellBox_->getIcon()->getContentSize());
    sellBox_->setEnableTouch(false);
    sellBox_->bindDragOver(&ZV_UISoulPlane::dragOverHandler);
    sellBox_->bindDragLeave(&ZV_UISoulPlane::dragLeaveHandler);
}

SoulCell* ZV_UISoulPlane::packCell(int number) const {
    return itemAt(pack_, number - 1LL);
}

// In the pack or on a weapon.
SoulCell* ZV_UISoulPlane::cellShowing(int playerSoulId) const {
    const auto found = std::ranges::find(pack_, playerSoulId, &SoulCell::soulId);
    if (found != pack_.end()) return *found;
    for (const int role : roles_->roleIds()) {
        const Page* page = pageOf(role);
        for (int number = 1; page && number <= weaponSockets; ++number)
            if (page->socket(number)->soulId() == playerSoulId) return page->socket(number);
    }
    return nullptr;
}

SoulCell* ZV_UISoulPlane::cellForRemoved() const {
    const auto empty = std::ranges::find(pack_, nullptr, &SoulCell::soul);
    return empty != pack_.end() ? *empty : pack_.back();
}

ZV_UISoulPlane::Page* ZV_UISoulPlane::pageOf(int playerRoleId) const {
    return static_cast<Page*>(roles_->pageOf(playerRoleId));
}

ZV_UISoulPlane::Page* ZV_UISoulPlane::shownPage() const {
    return pageOf(roles_->shownRole());
}

int ZV_UISoulPlane::shownRole() {
    const int role = roles_->shownRole();
    return role != 0 ? role : firstRole_;
}

void ZV_UISoulPlane::showRole(int playerRoleId) {
    firstRole_ = playerRoleId;
    roles_->show(playerRoleId);
}

// Loading

// Also when the panel comes back from the cache: under another tab a role may have changed his weapon.
void ZV_UISoulPlane::appearDidFinish() {
    for (SoulCell* cell : pack_) {
        cell->setSoul(nullptr);
        cell->setVisible(true);
    }
    for (const int role : roles_->roleIds())
        if (Page* page = pageOf(role)) page->forgetWeapon();

    awaitsRoles_ = true;
    Module_Seal_soul::_instance()->sendGet_tower_key();
    reloadPack();
    requestRoleList();
}

// What is on show stays until the answers come.
void ZV_UISoulPlane::askServer() {
    if (awaitsRoles_) return appearDidFinish();
    Module_Seal_soul::_instance()->sendGet_tower_key();
    reloadPack();
    for (const int role : roles_->roleIds())
        if (role == shownRole() || (pageOf(role) && pageOf(role)->isTold())) reloadWeapon(role);
}

void ZV_UISoulPlane::reloadPack() {
    if (Module_Seal_soul::_instance()->sendSoul_info_by_location()) noteAnew();
}

void ZV_UISoulPlane::reloadWeapon(int playerRoleId) {
    if (Module_Seal_soul::_instance()->sendGet_item_info_by_role_id(box(playerRoleId))) noteAnew();
}

void ZV_UISoulPlane::onEquipmentFlipEvent(Page* page, Dictionary* role) {
    if (awaitsRoles_ || page->isTold()) return;
    page->showRole(role);
    reloadWeapon(numOf(role, "player_role_id"));
}

// It may have moved since, and another weapon may be on show.
void ZV_UISoulPlane::resetSoulSuccess(int playerSoulId) {
    auto* server = Module_Seal_soul::_instance();
    const SoulCell* cell = cellShowing(playerSoulId);
    const auto* weapon = cell ? dynamic_cast<Page*>(cell->getParent()) : nullptr;
    if (weapon ? server->sendGet_item_info_by_player_item_id(box(weapon->getPlayerItemId()))
               : server->sendSoul_info_by_location())
        noteWithRequest("rerolled", box(playerSoulId));
}

// Touches

void ZV_UISoulPlane::ZVOnTouch(Object* data, int tag) {
    if (tag == SoulCell::touched) static_cast<SoulCell*>(data)->showTipWindows();
}

void ZV_UISoulPlane::ZVOnDbTouch(Object* data, int tag) {
    if (tag == SoulCell::touched) onDBTouchSoul(static_cast<SoulCell*>(data));
}

void ZV_UISoulPlane::moveFromTip(Dictionary* wish) {
    const int number = numOf(wish, "location_id");
    if (!boolOf(wish, "remove_soul")) return onDBTouchSoul(packCell(number));
    if (Page* page = shownPage()) page->onDBTouchSoul(page->socket(number));
}

void ZV_UISoulPlane::onDBTouchSoul(SoulCell* cell) {
    const Page* page = shownPage();
    if (cell && page) doWearSoul(cell, page->socket(numOf(cell->kind(), "soul_location_id")));
}

void ZV_UISoulPlane::dragDropHandler(ZVDataObject* drag) {
    lightSellBox(false);
    auto* source = dynamic_cast<SoulCell*>(drag->getCurDragSourceNode());
    if (!drag->getAccept() || !source || !source->soul()) return;
    if (drag->getCurDropTargetNode() == sellBox_) return doSellSoul(source);
    doWearSoul(source, dynamic_cast<SoulCell*>(drag->getCurDropTargetNode()));
}

void ZV_UISoulPlane::dragOverHandler(ZVDataObject* drag) {
    const auto* source = dynamic_cast<SoulCell*>(drag->getCurDragSourceNode());
    if (source && !source->isSocket()) lightSellBox(true);
}

void ZV_UISoulPlane::dragLeaveHandler(ZVDataObject*) {
    lightSellBox(false);
}

void ZV_UISoulPlane::lightSellBox(bool isLit) {
    sellBox_->setIconWithPlist("ui_soulcommon", isLit ? "拖入文字区域框发光.png" : "拖入文字区域框.png");
}

void ZV_UISoulPlane::swapOBJDataHandler(ZV_UIEasyDragDrop* cell) {
    packCell(cell->getTag())->redraw();
}

void ZV_UISoulPlane::doWearSoul(SoulCell* source, SoulCell* target) {
    if (!target) return;
    if (!target->isSocket()) return moveSoul(source, target, 0);
    auto* page = dynamic_cast<Page*>(target->getParent());
    if (page && awaits(this, reply::seal_soul::get_item_info_by_role_id, page->isTold())) return;
    if (!page || page->getPlayerItemId() == 0) return showHint("该角色未穿戴任何武器");
    if (target->getTag() != numOf(source->kind(), "soul_location_id")) return;
    if (worldNum(key::tower_key) < target->getTag()) return showHint("该格子尚未开放");
    moveSoul(source, target, page->getPlayerItemId());
}

void ZV_UISoulPlane::moveSoul(SoulCell* source, SoulCell* target, int weapon) {
    if (source == target || !source->soul()) return;
    auto* fromWeapon = box(source->isSocket() ? weapon : 0);
    auto* toWeapon = box(target->isSocket() ? weapon : 0);
    auto* server = Module_Seal_soul::_instance();
    const bool isSent = target->soul()
                            ? server->sendSwap_soul(fromWeapon, box(source->soulId()), toWeapon, box(target->soulId()))
                            : server->sendMove_soul(fromWeapon, box(source->soulId()), toWeapon, box(target->getTag()));
    if (isSent) swapAhead(source, target);
}

void ZV_UISoulPlane::doSellSoul(SoulCell* cell) {
    cell->setVisible(false);
    askOk(saleQuestion(cell->kind()), ifAlive(this, [this, cell, id = cell->soulId()] { blockDoSellSoul(cell, id); }),
          ifAlive(this, [cell] { cell->setVisible(true); }), true);
}

// The pack may have been loaded anew while the question stood. A sale is shown at once, like a move.
void ZV_UISoulPlane::blockDoSellSoul(SoulCell* cell, int soulId) {
    cell->setVisible(true);
    if (cell->soulId() != soulId || !Module_Seal_soul::_instance()->sendSell_player_soul(box(soulId))) return;
    noteWithRequest("cell", cell);
    noteWithRequest("soul", cell->soul());
    countMove();
    cell->setSoul(nullptr);
}

// Replies

void ZV_UISoulPlane::asyncProcessData(Dictionary* reply, int tag) {
    switch (tag) {
        case reply::seal_soul::soul_info_by_location: return async_handle_pack(dictOf(reply, "player_soul"));
        case reply::role::get_role_list_soulPlane: return async_handle_role_list(reply);
        case reply::seal_soul::get_item_info_by_role_id: return async_handle_weapon(reply);
        case reply::seal_soul::get_item_info_by_player_item_id:
            return refreshSoulInfoByReset(dictOf(reply, "player_soul"));
        case reply::seal_soul::swap_soul:
        case reply::seal_soul::move_soul: return async_handle_move(reply);
        case reply::seal_soul::sell_player_soul: return async_handle_sale(reply);
        case ZV_SoulTipWndTemplate::moveAsked: return moveFromTip(reply);
    }
}

void ZV_UISoulPlane::async_handle_pack(Dictionary* souls) {
    if (!isAnew()) return refreshSoulInfoByReset(souls);
    if (isOutdated()) return reloadPack();
    for (SoulCell* cell : pack_) cell->setSoul(nullptr);
    for (const Entry& entry : entriesOf(souls)) {
        Dictionary* soul = dictOf(entry.value, "player_soul");
        if (SoulCell* cell = packCell(numOf(soul, "pack_location"))) cell->setSoul(soul);
    }
    tellRerollWindow(souls);  // a lost connection may have taken the news of its reroll along
}

void ZV_UISoulPlane::async_handle_role_list(Dictionary* roles) {
    if (std::exchange(awaitsRoles_, false)) roles_->setRoles(ZVCommonFunctions::sort_role_list(roles).get());
}

void ZV_UISoulPlane::async_handle_weapon(Dictionary* reply) {
    const int role = numOf(asked(), "player_role_id");
    Page* page = pageOf(role);
    if (awaitsRoles_ || !page) return;  // it was asked for before all is loaded anew
    if (isOutdated()) return reloadWeapon(role);
    page->showRole(roles_->roleOf(role));
    page->showWeapon(reply);
    tellRerollWindow(dictOf(reply, "player_soul"));
}

void ZV_UISoulPlane::async_handle_move(Dictionary* reply) {
    if (showResult(reply, {{1, "操作失败"}}) != done) takeSwapBack();
}

void ZV_UISoulPlane::async_handle_sale(Dictionary* reply) {
    const int result = showResult(reply, {{1, "出售失败"}, {3, "灵件被锁定，无法出售"}});
    Dictionary* soul = dictOf(asked(), "soul");
    auto* cell = dynamic_cast<SoulCell*>(memberOf(asked(), "cell"));
    if (!soul || !cell) return;
    if (result == done) {
        Dictionary* kind = kindOfSoul(soul);
        showHint(formatText("获得%d灵石, %d铜钱", stonesForSale(soulQuality(kind)), numOf(kind, "saleprice")),
                 successIcon);
    } else if (!cell->soul()) {
        cell->setSoul(soul);
    }
}

void ZV_UISoulPlane::refreshSoulInfoByReset(Dictionary* souls) {
    const int id = numOf(asked(), "rerolled");
    if (id <= 0) return;
    tellRerollWindow(souls);
    for (const Entry& entry : entriesOf(souls)) {
        Dictionary* soul = dictOf(entry.value, "player_soul");
        SoulCell* cell = numOf(soul, "id") == id ? cellShowing(id) : nullptr;
        if (cell) cell->setSoul(soul);
    }
}

}  // namespace Zelvan
