#include "UI/controls/ZVProgressBar.h"

#include "UI/Build.h"
#include "UI/controls/ZV_UIStyleBox.h"
#include "UI/widgets/HardPicture.h"
#include "engine/actions/changes/Tween.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum Part { backLeft, backMiddle, backRight, fillLeft, fillMiddle, fillRight, marker };

ZVProgressBar* made(const char* sheet, const ZVProgressBar::Skin& frames) {
    return autoreleased(new ZVProgressBar(sheet, frames));
}
}  // namespace

// Skins

ZVProgressBar* ZVProgressBar::getGreenOldProgressBar() {
    return made("ui_dialog",
                {"progressbar_normal_first_corner.png", "progressbar_normal_bg.png",
                 "progressbar_normal_second_corner.png", "progressbar_hover_first_corner.png",
                 "progressbar_hover_bg.png", "progressbar_hover_second_corner.png", "progressbar_hover_arrow.png"});
}

ZVProgressBar* ZVProgressBar::getGreenProgressBar() {
    return made("ui_common", {"", "", "", "绿色经验条左.png", "绿色经验条.png", "绿色经验条右.png", ""});
}

ZVProgressBar* ZVProgressBar::getBlueProgressBar() {
    return made("ui_dialog",
                {"progress_normal_left.png", "progress_normal_bg.png", "progress_normal_right.png",
                 "progressblue_halo_left.png", "progressblue_halo_bg.png", "progressblue_halo_right.png", ""});
}

ZVProgressBar* ZVProgressBar::getBloodBar() {
    ZVProgressBar* bar = made("ui_dialog", {"bloodbar_normal_first_corner.png", "bloodbar_normal_bg.png",
                                            "bloodbar_normal_second_corner.png", "bloodbar_hover_first_corner.png",
                                            "bloodbar_hover_bg.png", "bloodbar_hover_second_corner.png", ""});
    bar->setContentSize({70, 9});
    return bar;
}

ZVProgressBar* ZVProgressBar::getRedSmallProgressBar() {
    return made("ui_dialog", {"progress_small_normal_left.png", "progress_small_normal_bg.png",
                              "progress_small_normal_right.png", "progress_redsmall_halo_left.png",
                              "progress_redsmall_halo_bg.png", "progress_redsmall_halo_right.png", ""});
}

ZVProgressBar* ZVProgressBar::getOrangeSmallProgressBar() {
    return made("ui_dialog", {"progress_small_normal_left.png", "progress_small_normal_bg.png",
                              "progress_small_normal_right.png", "progress_orangesmall_halo_left.png",
                              "progress_orangesmall_halo_bg.png", "progress_orangesmall_halo_right.png", ""});
}

ZVProgressBar* ZVProgressBar::getYellowSmallProgressBar() {
    return made("ui_dialog", {"progress_small_normal_left.png", "progress_small_normal_bg.png",
                              "progress_small_normal_right.png", "progress_yellowsmall_halo_left.png",
                              "progress_yellowsmall_halo_bg.png", "progress_yellowsmall_halo_right.png", ""});
}

ZVProgressBar* ZVProgressBar::getFarmlandGrowBar() {
    return made("ui_dialog",
                {"farmland_grow_normal_left.png", "farmland_grow_normal_bg.png", "farmland_grow_normal_right.png",
                 "farmland_grow_halo_left.png", "farmland_grow_halo_bg.png", "farmland_grow_halo_right.png", ""});
}

ZVProgressBar* ZVProgressBar::getFactionBlueProgressBar() {
    return made("ui_dialog", {"", "", "", "公会经验条左.png", "公会经验条中.png", "公会经验条右.png", ""});
}

ZVProgressBar* ZVProgressBar::getWorldBossProgressBar() {
    return made("ui_dialog", {"", "", "", "世界BOSS血条左.png", "世界BOSS血条中.png", "世界BOSS血条右.png", ""});
}

ZVProgressBar* ZVProgressBar::getFairyLandBossRedProgressBar() {
    return made("ui_dialog", {"", "", "", "红血条左.png", "红血条中.png", "红血条右.png", ""});
}

ZVProgressBar* ZVProgressBar::getFairyLandBossYellowProgressBar() {
    return made("ui_dialog", {"", "", "", "黄血条左.png", "黄血条中.png", "黄血条右.png", ""});
}

// The bar

ZVProgressBar::ZVProgressBar(const char* sheet, const Skin& frames) {
    frame_ = place(ZV_UIStyleBox::object(), bottomLeft, 0, 0, this);
    frame_->setImage(sheet, {"", "", "", frames[backRight], "", "", "", frames[backLeft], frames[backMiddle]});
    left_ = addSlice(sheet, frames[fillLeft]);
    middle_ = addSlice(sheet, frames[fillMiddle]);
    right_ = addSlice(sheet, frames[fillRight]);
    leftPicture_ = left_->getPictureRect();
    rightPicture_ = right_->getPictureRect();
    marker_ = place(picture(sheet, frames[marker]), center, 0, 0, this);
}

ZVUIBase* ZVProgressBar::addSlice(const char* sheet, const char* frame) {
    ZVUIBase* slice = place(HardPicture::object(), centerLeft, 0, 0, this);
    slice->set_frame(sheet, frame);
    return slice;
}

void ZVProgressBar::setContentSize(const Size& size) {
    ZVUIBase::setContentSize(size);
    frame_->setContentSize(size);
    for (ZVUIBase* slice : {left_, middle_, right_})
        if (const float height = slice->getContentSize().height; height > 0) slice->setScaleY(size.height / height);
}

void ZVProgressBar::setProgress(float share) {
    progress_ = share > 0 ? std::min(share, 1.0f) : 0;  // not a number: 0
    update_layout();
}

void ZVProgressBar::update_layout() {
    const Size size = getContentSize();
    const float caps = leftPicture_.size.width + rightPicture_.size.width;
    // A little is always seen.
    const float fill = progress_ > 0 ? std::max(size.width * progress_, caps * 2 / 3) : 0;
    const float cut = std::max(caps - fill, 0.0f) / 2;
    Rect left = leftPicture_, right = rightPicture_;
    left.size.width = std::max(left.size.width - cut, 0.0f);
    right.size.width = std::max(right.size.width - cut, 0.0f);
    right.origin.x += cut;
    left_->setPictureRect(left);
    right_->setPictureRect(right);
    if (const float width = middle_->getContentSize().width; width > 0)
        middle_->setScaleX(std::max(fill - caps, 0.0f) / width);

    for (ZVUIBase* part : {left_, middle_, right_, marker_}) {
        part->setVisible(fill > 0);
        part->setY(size.height / 2);
    }
    rowOf({left_, middle_, right_}, 0, 0);
    marker_->setX(right_->getX());
}

// Work of unknown length

void ZVProgressBar::startTick() {
    ticking_ = true;
    setProgress(0);
    tweenTo(0.95f, 4);
    unschedule(&ZVProgressBar::progressTick);
    schedule(&ZVProgressBar::progressTick, 1);
}

// Slower, the fuller the bar is.
void ZVProgressBar::progressTick(float) {
    tweenTo(0.9f, 4 / (1.5f - progress_));
}

void ZVProgressBar::tweenTo(float share, float seconds) {
    stopAllActions();
    run(Tween::create(seconds, "progress", progress_, share));
}

void ZVProgressBar::stopTick() {
    if (!ticking_) return;
    ticking_ = false;
    unschedule(&ZVProgressBar::progressTick);
    stopAllActions();
    setProgress(1);
}

void ZVProgressBar::onExit() {
    stopTick();
    ZVUIBase::onExit();
}

}  // namespace Zelvan
