#include "features/farm/garden/ZV_UIFarmland_FairyTreeDialog.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/farm/garden/ZV_UIFarmland.h"
#include "features/farm/garden/ZV_UIFarmlandContent.h"
#include "features/farm/garden/ZV_UIFarmlandPlantPage.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Fairy_tree.h"
#include "protocol/Module_Farm.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int pillsTouched = 1, fed = 2;
constexpr std::size_t middleButton = 1;
constexpr float textSize = 21;

int last_fairy_role_id = 0;  // the dialog opens on the partner who was shown last
}  // namespace

void ZV_UIFarmland_FairyTreeDialog::config() {
    ZVWindows::config();
    setConstants({{"role_flip_w", 371}, {"role_flip_h", 130}, {"arrow_x", 48}, {"arrow_y", 140}});
    setConstants({{"btn_offset", 46}, {"btn_y", 38}, {"lbl_y", 60}, {"exp_des_y", 90}});
}

void ZV_UIFarmland_FairyTreeDialog::setDialogInfo(ZV_DLG_INFO* info) {
    pills_ = info ? std::max<int>(numOf<short>(info->getAppendData()), 0) : 0;
}

void ZV_UIFarmland_FairyTreeDialog::loadUIFace() {
    setBackground(gardenSheet, "药园_经验丹背景.png");
    setTitle(gardenSheet, "药园_服用经验丹.png");
    const Size face = getContentSize();
    description_ = place(ZV_UITextSprite::object(), bottomCenter, face.width / 2, getFloatConfig("exp_des_y"), this);
    noPills_ =
        place(label("没有经验丹", textSize, orange), bottomCenter, face.width / 2, getFloatConfig("lbl_y"), this);
    addPillButtons();
    refresh_btn_num();
    const float inset = getFloatConfig("arrow_x"), y = face.height - getFloatConfig("arrow_y");
    addCards(y);
    addArrows({inset, y}, {face.width - inset, y});
    scalePanel(this);
}

void ZV_UIFarmland_FairyTreeDialog::addPillButtons() {
    const float margin = getFloatConfig("btn_offset");
    for (std::size_t i = 0; i < pillButtons_.size(); ++i) {
        ZVButton* button = smallButton("", this, pillsTouched);
        const float step = (getContentSize().width - 2 * margin - button->getWidth()) / 2;
        pillButtons_[i] = place(button, bottomLeft, margin + float(i) * step, getFloatConfig("btn_y"), this);
    }
}

void ZV_UIFarmland_FairyTreeDialog::showPills(int pills) {
    pills_ = std::clamp(pills, 0, storeCapacity);
    refresh_btn_num();
}

void ZV_UIFarmland_FairyTreeDialog::refresh_btn_num() {
    noPills_->setVisible(pills_ == 0);
    const auto portions = pillPortions(pills_);
    for (std::size_t i = 0; i < pillButtons_.size(); ++i) {
        pillButtons_[i]->bindOnTouchWithTarget(this, box(portions[i]), pillsTouched);
        pillButtons_[i]->setString(formatText("%d颗", portions[i]), textSize);
        // No portion is offered twice.
        pillButtons_[i]->setVisible(i == middleButton ? pills_ == 1 || portions[i] > 1 : pills_ > 1);
    }
}

void ZV_UIFarmland_FairyTreeDialog::appearDidFinish() {
    Module_Farm::_instance()->sendGet_player_roleinfo_list();
    Module_Farm::_instance()->sendGet_herbs_seed(box<unsigned char>(experienceTree));
}

void ZV_UIFarmland_FairyTreeDialog::partnerShown(int playerRoleId) {
    Module_Farm::_instance()->sendCheck_role_state(box(playerRoleId), box<unsigned char>(experienceTree));
    last_fairy_role_id = playerRoleId;
}

void ZV_UIFarmland_FairyTreeDialog::ZVOnTouch(Object* data, int tag) {
    if (tag == pillsTouched) return event_use_exp(numOf(data));
    PartnerDialog::ZVOnTouch(data, tag);
}

void ZV_UIFarmland_FairyTreeDialog::event_use_exp(int pills) {
    if (awaits(this, reply::farm::get_player_roleinfo_list) || !shownPartner()) return;
    const int role = numOf(shownPartner(), "player_role_id");
    Module_Fairy_tree::_instance()->sendUse_fairy_tree_expr(box(role), box<short>(pills));
}

void ZV_UIFarmland_FairyTreeDialog::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    switch (tag) {
        case reply::farm::get_player_roleinfo_list: return async_handle_player_role_info(reply);
        case reply::farm::get_herbs_seed: return async_handle_herbsseed(reply);
        case reply::fairy_tree::use_fairy_tree_expr: return async_handle_usefairytreeexp(reply);
        case reply::fairy_tree::get_fairy_tree_info: return showPills(numOf(reply, "expr_num"));
        case reply::fairy_tree::notify_fairy_tree_harvest: return showPills(pills_ + numOf(reply, "new_expr_num"));
    }
}

void ZV_UIFarmland_FairyTreeDialog::async_handle_player_role_info(Dictionary* reply) {
    showPartners(reply, innLastThenWeakest, last_fairy_role_id);
}

// A pill is worth the harvest of the seed that the player is dealt.
void ZV_UIFarmland_FairyTreeDialog::async_handle_herbsseed(Dictionary* reply) {
    Dictionary* seed = herbRow(numOf(reply, "herbs_id"));
    if (!seed) return;
    const std::string worth = ZVCommonFunctions::shorten_number_text(numOf(seed, "experience"));
    description_->removeAllText();
    description_->addText(formatText("每颗经验丹获得%s经验", worth.c_str()), orange, textSize);
    description_->generate();
}

void ZV_UIFarmland_FairyTreeDialog::async_handle_usefairytreeexp(Dictionary* reply) {
    if (showResult(reply, {{3, "使用失败"}, {5, "数量不足"}}) != fed) return;
    const int used = numOf(reply, "use_num"), experience = numOf(reply, "expr");
    if (used != numOf(asked(), "fetch_num")) showHint("伙伴等级不可超过主角，剩余丹药可给其它人服用");
    if (experience < 1) return;

    const std::string risen = showNewLevel(numOf(asked(), "player_role_id"), numOf(reply, "level")) ? "升级!\n " : "";
    showPills(pills_ - used);
    Module_Farm::_instance()->sendGet_player_roleinfo_list();
    const Point above(getContentSize().width / 2, pillButtons_[middleButton]->boundingBox().maxY());
    ZV_UIFarmlandContent::show_gain_ani(above, risen + formatText("%d经验", experience), this);
}

// False when it is the old one, or the player has turned to another partner meanwhile.
bool ZV_UIFarmland_FairyTreeDialog::showNewLevel(int role, int level) {
    Dictionary* partner = shownPartner();
    if (!partner || numOf(partner, "player_role_id") != role) return false;
    if (numOf(partner, "player_role_level") == level) return false;
    partner->set(box(level), "player_role_level");
    if (shownCard()) shownCard()->showLevel(level);
    return true;
}

}  // namespace Zelvan
