#include "features/fate/stones/ZV_UIFateContent.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/RolePages.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "features/fate/FatePanels.h"
#include "features/fate/stones/ZV_UIFateRolePage.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Fate.h"
#include "protocol/Module_Role.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
enum { mergeAllTouched = 1, huntTouched, stoneTouched };
enum Run { nameRun, powerRun };
constexpr int bagCells = 16, bagColumns = 4;
constexpr float nameWidth = 300;
constexpr Color3 powerColour(243, 152, 0), adviceColour(156, 118, 63);
}  // namespace

ZV_UIFateContent::ZV_UIFateContent()
    : FateCellPanel(dragKind::fateBag, stoneTouched), name_(ZV_UITextSprite::object()), flip_(ZVFlipPlane::object()) {
    ZV_UIFateContent::config();
    addChild(name_);
    addChild(flip_);
    roles_ = make<RolePages>(flip_, panel::fateRolePage, [this](auto*, Dictionary* role) { event_role_flip(role); });
}

ZV_UIFateContent::~ZV_UIFateContent() = default;

void ZV_UIFateContent::config() {
    FateCellPanel::config();
    setConstants({{"name_x", 220}, {"name_y", 494}, {"desc_x", 220}, {"desc_y", 22}});
    setConstants({{"onekey_x", 598}, {"onekey_y", 30}, {"shop_x", 802}, {"shop_y", 30}});
    setConstants({{"grid_cell_x", 518}, {"grid_cell_y", 462}, {"grid_cell_x_inc", 104}, {"grid_cell_y_inc", 104}});
    setConstants({{"role_flip_w", 406}, {"role_flip_h", 408}, {"role_flip_x", 222}, {"role_flip_y", 280}});
    setConstants({{"role_flip_clip_h", 40}});
}

// The face

void ZV_UIFateContent::loadUIFace() {
    setBackground("ui_fatebag_bg", "面板_命格_背景.png");
    addLabels();
    addButton("一键合成闲置命格", "一键合成按键.png", mergeAllTouched, configuredPlace(this, "onekey"));
    addButton("前往猎命", "前往猎命.png", huntTouched, configuredPlace(this, "shop"));
    addBag();
    addRolePages();
}

void ZV_UIFateContent::addLabels() {
    name_->addText("");
    name_->addText("", powerColour);
    name_->setFixedWidth(nameWidth);
    name_->setAlignment(ZV_UITextSprite::centre);
    name_->setAnchorPoint(bottomCenter);
    name_->setPosition(configuredPlace(this, "name"));
    placeNode(label("↑从右侧拖入命格进行装备", 21, adviceColour), bottomCenter, configuredPlace(this, "desc"), this, 0);
}

ZVButton* ZV_UIFateContent::addButton(const char* caption, const char* picture, int tag, const Point& at) {
    ZVButton* button = pictureButton("ui_fatebag", formatText("命格_按钮_%s", picture),
                                     formatText("命格_按钮_高亮_%s", picture), this, tag);
    button->setString(caption, 21);
    return place(button, bottomCenter, at.x, at.y, this);
}

void ZV_UIFateContent::addBag() {
    const Point step(getFloatConfig("grid_cell_x_inc"), -getFloatConfig("grid_cell_y_inc"));
    for (int i = 0; i < bagCells; ++i) {
        ZV_UIFateCell* cell = addCell(gridPlace(i, bagColumns, configuredPlace(this, "grid_cell"), step));
        cell->set_class_player_fate(nullptr);
        cell->getBg()->setSwallowsTouches(true);  // the touch areas of neighbours meet
    }
}

void ZV_UIFateContent::addRolePages() {
    const Size size(getFloatConfig("role_flip_w"), getFloatConfig("role_flip_h"));
    const float below = getFloatConfig("role_flip_clip_h");
    flip_->setContentSize(size);
    flip_->setClippingRect({0, -below, size.width, size.height + below});
    flip_->setAnchorPoint(center);
    flip_->setPosition(configuredPlace(this, "role_flip"));
}

void ZV_UIFateContent::onExit() {
    endMerge();
    FateCellPanel::onExit();
}

// The role on show

int ZV_UIFateContent::shownRole() const {
    return roles_->shownRole();
}

void ZV_UIFateContent::showRole(int playerRoleId) {
    roles_->show(playerRoleId);
}

ZV_UIFateRolePage* ZV_UIFateContent::pageOf(int playerRoleId) const {
    return dynamic_cast<ZV_UIFateRolePage*>(roles_->pageOf(playerRoleId));
}

ZV_UIFateCell* ZV_UIFateContent::findStone(int playerFateId) const {
    ZV_UIFateCell* cell = cellShowing(playerFateId);
    for (const int role : roles_->roleIds())
        if (!cell && pageOf(role)) cell = pageOf(role)->cellShowing(playerFateId);
    return cell;
}

void ZV_UIFateContent::event_role_flip(Dictionary* role) {
    const int before = std::exchange(namedRole_, shownRole());
    name_->setText(textOf(role, "role_name"), nameRun);
    if (before != namedRole_) name_->setText("", powerRun);  // it comes with his slots
    name_->generate();
    askForSlots();
    if (before != 0 && before != namedRole_) askForPower();
}

void ZV_UIFateContent::askForSlots() {
    if (const int role = shownRole()) Module_Fate::_instance()->sendGet_role_fate_list(box(role));
}

void ZV_UIFateContent::askForPower() {
    Module_Fate::_instance()->sendGet_player_role_fate_power(box(shownRole()));
}

void ZV_UIFateContent::showPower(Dictionary* reply) {
    name_->setText(formatText("(命力%d)", numOf(reply, "fate_power")), powerRun);
    name_->generate();
}

// Touches

void ZV_UIFateContent::ZVOnTouch(Object* data, int tag) {
    if (tag == mergeAllTouched) return event_merge_all();
    if (tag == huntTouched) return openWithBackdrop(panel::fateShop);
    FateCellPanel::ZVOnTouch(data, tag);
}

void ZV_UIFateContent::ZVOnDbTouch(Object* data, int) {
    ZV_UIFateCell* cell = touchedCell(data);
    if (!cell || cell->getState() != ZV_UIFateCell::filled || isMerging()) return;
    const ZV_UIFateRolePage* page = pageOf(shownRole());
    if (!page || awaits(this, reply::fate::get_role_fate_list, page->isTold())) return;
    ZV_UIFateCell* slot = page->any_empty_cell();
    if (!slot) return showHint("当前角色身上没有空闲格子");
    wear_on_fate(cell, slot);
}

void ZV_UIFateContent::event_merge_all() {
    askOk("自动吞噬背包里的所有命格?", [] {
        Module_Fate::_instance()->sendMerge_all_in_bag();
        Module_Fate::_instance()->sendGet_bag_list();
    });
}

// Replies

void ZV_UIFateContent::asyncProcessData(Dictionary* reply, int tag) {
    switch (tag) {
        case reply::role::get_role_list_fateBag: return async_handle_role_list(reply);
        case reply::fate::get_bag_list:
            if (knowsAllMoves()) showStones(dictOf(reply, "bag_list"), "grid", bagCells);
            return;
        case reply::fate::get_role_fate_list: return async_handle_role_fate_list(reply);
        case reply::fate::change_fate_grid: async_handle_change_fate_grid(reply); return finishMove();
        case reply::fate::change_position: async_handle_change_position(reply); return finishMove();
        case reply::fate::wear_on: async_handle_wear_on(reply); return finishMove();
        case reply::fate::wear_off_fate: async_handle_wear_off_fate(reply); return finishMove();
        case reply::fate::get_merge_data: return async_handle_get_merge_data(reply);
        case reply::fate::merge: return async_handle_merge(reply);
        case reply::fate::get_player_role_fate_power:
            if (isAbout("player_role_id", shownRole())) showPower(reply);
            return;
    }
}

void ZV_UIFateContent::async_handle_role_list(Dictionary* roles) {
    if (roles && roles->count() > 0) roles_->setRoles(ZVCommonFunctions::sort_role_list(roles).get());
}

void ZV_UIFateContent::async_handle_role_fate_list(Dictionary* reply) {
    const int role = numOf(asked(), "player_role_id");
    if (role == shownRole()) showPower(reply);
    ZV_UIFateRolePage* page = pageOf(role);
    if (!page) return;
    page->setRole(role);
    if (knowsAllMoves()) page->setFateList(dictOf(reply, "fate_list"), numOf(reply, "can_wear_number"));
}

}  // namespace Zelvan
