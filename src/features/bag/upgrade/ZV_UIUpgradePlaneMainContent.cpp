#include "features/bag/upgrade/ZV_UIUpgradePlaneMainContent.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/RolePages.h"
#include "UI/lists/ZVFlipPlane.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/text/Label.h"
#include "features/bag/BagPanels.h"
#include "features/bag/upgrade/UpgradeDetails.h"
#include "features/bag/upgrade/ZV_UIUpgradeEquipPage.h"
#include "features/bag/window/ZV_UIRoleBag.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Item.h"
#include "protocol/Module_Role.h"
#include "protocol/Requests.h"
#include "scene/guide/ZVGuide.h"

#include <initializer_list>
#include <utility>

namespace Zelvan {

namespace {
enum Touched { arrowTouched = 101, upgradeTouched = 102 };
constexpr unsigned char probability = 100, fullProbability = 0;  // the server expects just these
}  // namespace

ZV_UIUpgradePlaneMainContent::ZV_UIUpgradePlaneMainContent() {
    config();
}

ZV_UIUpgradePlaneMainContent::~ZV_UIUpgradePlaneMainContent() = default;

void ZV_UIUpgradePlaneMainContent::config() {
    setConstants({{"label_x_rolename", 250}, {"label_y_rolename", 480}});
    setConstants({{"label_x_coin_amount", 260}, {"label_y_coin_amount", 430}});
    setConstants({{"btn_role_scroll_delta_x", 160}, {"btn_role_scroll_delta_y", -20}});
    setConstants({{"flip_x", 20}, {"flip_y", 20}, {"flip_w", 464}, {"flip_h", 390}});
    setConstants({{"ui_upgradeplane_empty_panel_x", 696}, {"ui_upgradeplane_empty_panel_y", 270}});
    setConstants({{"button_upgrade_x", 700}, {"button_upgrade_y", 80}});
}

// The face

void ZV_UIUpgradePlaneMainContent::loadUIFace() {
    setBackground("ui_upgradeplane_bg", "强化面板底图.png");
    name_ = place(label("", 21, yellow), bottomCenter, getFloatConfig("label_x_rolename"),
                  getFloatConfig("label_y_rolename"), this);
    Label* coins =
        place(label(""), {0.2f, 0}, getFloatConfig("label_x_coin_amount"), getFloatConfig("label_y_coin_amount"), this);
    watch(key::player_coins, coins,
          [coins](long long amount) { coins->setString(ZVCommonFunctions::toTenThousand(amount)); });
    addRolePages();

    details_ = place(autoreleased(new UpgradeDetails), bottomLeft, 0, 0, this);
    upgrade_ = placeAt(bigButton("强化", this, upgradeTouched), center, "button_upgrade", this);
    upgrade_->setTakesQuickTaps();
    empty_ = placeAt(picture("ui_upgradeplane_empty_panel", "无物品时右侧强化面板.png"), center,
                     "ui_upgradeplane_empty_panel", this);
    displayRightPanel(true);
    upgrade_->setVisible(false);  // until its price is known
}

void ZV_UIUpgradePlaneMainContent::addRolePages() {
    constexpr char sheet[] = "ui_upgradeplane_common";
    const float aside = getFloatConfig("btn_role_scroll_delta_x");
    const float y = name_->getY() + getFloatConfig("btn_role_scroll_delta_y");
    left_ = place(pictureButton(sheet, "左边箭头.png", "左边箭头按下.png", this, arrowTouched, box(false)), center,
                  name_->getX() - aside, y, this);
    right_ = place(pictureButton(sheet, "右边箭头.png", "右边箭头按下.png", this, arrowTouched, box(true)), center,
                   name_->getX() + aside, y, this);
    left_->setVisible(false);

    pages_ = placeAt(ZVFlipPlane::object(), bottomLeft, "flip", this);
    pages_->setContentSize({getFloatConfig("flip_w"), getFloatConfig("flip_h")});
    roles_ = make<RolePages>(pages_, panel::upgradeEquipPage,
                             [this](auto*, Dictionary* role) { refresh_current_page(role); });
}

void ZV_UIUpgradePlaneMainContent::displayRightPanel(bool visible) {
    details_->setVisible(visible);
    upgrade_->setVisible(visible);
    empty_->setVisible(!visible);
}

// The role on show

void ZV_UIUpgradePlaneMainContent::setCurrentPlayerRoleId(int playerRoleId) {
    if (roles_->shownRole() == 0) playerRoleId_ = playerRoleId;
    roles_->show(playerRoleId);
}

void ZV_UIUpgradePlaneMainContent::refresh_current_page(Dictionary* role) {
    const int before = std::exchange(playerRoleId_, numOf(role, "player_role_id"));
    if (before != playerRoleId_)  // the piece on show is another one's
        for (Node* part : std::initializer_list<Node*>{details_, upgrade_, empty_}) part->setVisible(false);
    name_->setString(textOf(role, "role_name"));
    jobId_ = numOf(role, "job_id");
    requestEquipment();
    left_->setVisible(pages_->getCurFlipNum() > 0);
    right_->setVisible(pages_->getCurFlipNum() < pages_->getTotalFlipNum() - 1);
}

void ZV_UIUpgradePlaneMainContent::requestEquipment() {
    piece_ = nullptr;  // he may have taken it off; the page names the chosen one again
    Module_Item::_instance()->sendGet_equipment_list(box(0), box(playerRoleId_));
}

// Touches

void ZV_UIUpgradePlaneMainContent::ZVOnTouch(Object* data, int tag) {
    if (tag == arrowTouched) onScrollRole(boolOf(data));
    if (tag == upgradeTouched) onTouchUpgrade();
}

void ZV_UIUpgradePlaneMainContent::onScrollRole(bool next) {
    pages_->playFlip(pages_->getCurFlipNum() + (next ? 1 : -1));
}

void ZV_UIUpgradePlaneMainContent::onTouchUpgrade() {
    if (!piece_) return requestEquipment();
    Module_Item::_instance()->sendUpgrade_equip(box(numOf(piece_.get(), "player_item_id")), box(probability),
                                                box(fullProbability));
    if (auto* bag = ZV_UIRoleBag::current()) bag->add_delay_refresh_eq(playerRoleId_);  // behind its tab
}

// Replies

void ZV_UIUpgradePlaneMainContent::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::role::get_role_list_upgradePlane) setRoleList(reply);
    if (tag == reply::item::get_equipment_list) presentEquipment(reply);
    if (tag == reply::item::upgrade_equip) showUpgradeResult(reply);
    if (tag == ZV_UIUpgradeEquipPage::pieceChosen) async_handle_custom_select_cell(reply);
}

void ZV_UIUpgradePlaneMainContent::setRoleList(Dictionary* roles) {
    roles_->setRoles(ZVCommonFunctions::sort_role_list(roles).get());
}

// The list of a role from whom the player has turned away is asked for again when he turns back.
void ZV_UIUpgradePlaneMainContent::presentEquipment(Dictionary* reply) {
    if (!isAbout("equip_role_id", playerRoleId_)) return;
    displayRightPanel(false);
    pages_->asyncProcessDispatch(panel::upgradeEquipPage, reply, reply::item::get_equipment_list);
}

void ZV_UIUpgradePlaneMainContent::async_handle_custom_select_cell(Dictionary* piece) {
    piece_ = piece;
    details_->show(piece, jobId_);
    displayRightPanel(true);
}

void ZV_UIUpgradePlaneMainContent::showUpgradeResult(Dictionary* reply) {
    requestEquipment();
    const int result = showResult(reply, {{5, "元宝不足"},
                                          {32, "铜钱不足"},
                                          {40, "装备不存在"},
                                          {41, "已强化到最高等级"},
                                          {42, "魔力值发生变化"},
                                          {43, "升级冷却中"}});
    constexpr float above = 32, rise = 15, seconds = 1.3f;
    if (result != 0) return;
    ZVGuide::_instance()->doUpgradeEq();
    floatText(this, upgrade_->getPosition() + Point(0, above), "强化成功", green, rise, seconds);
}

}  // namespace Zelvan
