#include "features/bosses/melee/ZV_UIChaosPKCell.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Clock.h"
#include "core/Text.h"
#include "features/bosses/melee/ZV_UIChaosPK.h"
#include "game/RolePictures.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_chaos_pk";
constexpr int viewTouched = 1;
constexpr float captionSize = 21, descriptionWidth = 300;

ZV_UIChaosPK* melee() {
    return openPanel<ZV_UIChaosPK>(panel::chaosPK);
}
}  // namespace

ZV_UIChaosPKCell::ZV_UIChaosPKCell() {
    config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
    initControls();
}

void ZV_UIChaosPKCell::config() {
    setConstants({{"width", 921}, {"height", 124}, {"self_bg_x", 92}, {"slave_bg_x", 313}, {"icon_sz", 90}});
    setConstants({{"middle_x", 208}, {"desc_x", 532}, {"view_x", 809}});
}

void ZV_UIChaosPKCell::initControls() {
    const auto at = [this](const char* x, auto* child) {
        return place(child, center, getFloatConfig(x), getHeight() / 2, this);
    };
    ownFrame_ = at("self_bg_x", picture(sheet, "大乱斗_人物单元格背景.png"));
    foeFrame_ = at("slave_bg_x", picture(sheet, "大乱斗_人物单元格背景.png"));
    middle_ = at("middle_x", ZVUIBase::object());
    description_ = at("desc_x", ZV_UITextSprite::object());
    description_->setFixedWidth(descriptionWidth);
    viewButton_ =
        at("view_x", pictureButton("ui_common", "大乱斗_按钮_正常.png", "大乱斗_按钮_高亮.png", this, viewTouched));
    viewButton_->setString("查看", captionSize);
    viewButton_->setVisible(false);
}

void ZV_UIChaosPKCell::async_handle_class_player_chaos_pk_info(const MeleeFight& fight) {
    fight_ = fight;
    unschedule(&ZV_UIChaosPKCell::update_left_time);
    if (fight.status == MeleeFight::over) set_end_status();
    if (fight.status == MeleeFight::ready || fight.status == MeleeFight::begun) set_start_or_ready_status();
}

void ZV_UIChaosPKCell::set_start_or_ready_status() {
    setRoleIcon(ownFrame_, fight_.roleId, false);
    setRoleIcon(foeFrame_, fight_.foeRoleId, false);
    setMiddle("大乱斗_战斗中.png");
    viewButton_->setVisible(false);
    secondsLeft_ = secondsUntil(fight_, serverNow());
    schedule(&ZV_UIChaosPKCell::update_left_time, 1);
    update_left_time(0);
}

// Timers rest in the background, the fight doesn't wait.
void ZV_UIChaosPKCell::update_left_time(float) {
    secondsLeft_ = std::min(secondsLeft_, secondsUntil(fight_, serverNow()));
    description_->removeAllText();
    description_->addText(meleeCountdownText(secondsLeft_));
    description_->generate();
    if (secondsLeft_-- < 1) unschedule(&ZV_UIChaosPKCell::update_left_time);
}

void ZV_UIChaosPKCell::set_end_status() {
    setRoleIcon(ownFrame_, fight_.roleId, !fight_.isWon);
    setRoleIcon(foeFrame_, fight_.foeRoleId, fight_.isWon);
    setMiddle(fight_.isWon ? "大乱斗_胜.png" : "大乱斗_败.png");
    setFinalDesc();
    viewButton_->setVisible(true);
}

void ZV_UIChaosPKCell::setRoleIcon(ZVUIBase* frame, int roleId, bool isDefeated) const {
    const float x = frame->getWidth() / 2, y = frame->getHeight() / 2;
    frame->removeAllChildren();
    place(roleHead(roleId, getFloatConfig("icon_sz"), isDefeated), center, x, y, frame);
    if (isDefeated) place(picture(sheet, "大乱斗_人物被打败.png"), center, x, y, frame);
}

void ZV_UIChaosPKCell::setMiddle(const char* frame) {
    middle_->set_frame(sheet, frame);
}

void ZV_UIChaosPKCell::setFinalDesc() {
    description_->removeAllText();
    description_->addText(formatText("%s %s\n", fight_.isWon ? "战胜" : "输给", fight_.foeName.c_str()));
    description_->addText("获得");
    description_->addText(formatText("%d铜钱、", fight_.coins), green);
    description_->addText(formatText("%d声望", fight_.fame), green);
    description_->generate();
}

void ZV_UIChaosPKCell::ZVOnTouch(Object*, int tag) {
    if (tag == viewTouched) event_view();
}

void ZV_UIChaosPKCell::event_view() const {
    if (fight_.reportId == 0) return showHint("系统异常，请稍后再试");
    if (melee()) melee()->replay(fight_);
}

}  // namespace Zelvan
