#include "features/activities/achievements/ZV_UIAchievementCell.h"

#include "UI/PlaceAt.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "engine/text/Label.h"
#include "features/activities/achievements/Achievements.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_achievement";
enum Run { nameRun, descriptionRun };
constexpr Color3 nameColour(237, 220, 16), statusColour(238, 212, 138);
}  // namespace

ZV_UIAchievementCell::ZV_UIAchievementCell() {
    ZV_UIAchievementCell::config();
}

ZV_UIAchievementCell* ZV_UIAchievementCell::object() {
    return autoreleased(new ZV_UIAchievementCell);
}

void ZV_UIAchievementCell::config() {
    setConstants({{"icon_w", 49}, {"icon_h", 50}, {"icon_x", 51}, {"icon_y", 51}});
    setConstants({{"name_x", 96}, {"status_x", 682}, {"point_x", 799}, {"point_y", 56}});
}

void ZV_UIAchievementCell::use_normal_style() {
    setBackground(sheet, "成就已完成.png");
    refresh_position();
    veil_->set_frame(sheet, "成就未完成.png");
}

void ZV_UIAchievementCell::use_main_interface_style() {
    setBackground(sheet, "主界面成就条.png");
    refresh_position();
    status_->setVisible(false);
}

void ZV_UIAchievementCell::refresh_position() {
    const auto [width, height] = getContentSize();
    icon_ = placeAt(ZVUIBase::object(), center, "icon", this);
    description_ = place(ZV_UITextSprite::object(), centerLeft, getFloatConfig("name_x"), height / 2, this);
    description_->addText("", nameColour);
    description_->addText("");
    status_ = place(label("", 21, statusColour), center, getFloatConfig("status_x"), height / 2, this);
    points_ = placeAt(label(""), center, "point", this);
    veil_ = place(ZVUIBase::object(), center, width / 2, height / 2, this);
}

void ZV_UIAchievementCell::async_handle_achievement_list(const Achievement& achievement) {
    icon_->setDisplayFrame(pictureFrame(formatText("成就_%s", achievement.name.c_str())));
    fitNode(icon_, getFloatConfig("icon_w"), getFloatConfig("icon_h"));
    description_->setText(achievement.name + "\n", nameRun);
    description_->setText(achievement.description, descriptionRun);
    description_->generate();
    status_->setString(achievement.completed ? "已完成" : "未完成");
    points_->setString(std::to_string(achievement.points));
    veil_->setVisible(!achievement.completed);
}

}  // namespace Zelvan
