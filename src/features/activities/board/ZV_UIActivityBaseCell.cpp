#include "features/activities/board/ZV_UIActivityBaseCell.h"

#include "UI/Build.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVCheckBox.h"
#include "UI/text/ZV_UITextSprite.h"
#include "engine/text/Label.h"
#include "features/activities/Sparkle.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_activity_common";
enum Run { titleRun, descriptionRun };
constexpr float textWidth = 530, fontSize = 21;  // the longest text takes 525
}  // namespace

ZV_UIActivityBaseCell::ZV_UIActivityBaseCell() {
    ZV_UIActivityBaseCell::config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
}

ZV_UIActivityBaseCell* ZV_UIActivityBaseCell::object() {
    return autoreleased(new ZV_UIActivityBaseCell);
}

void ZV_UIActivityBaseCell::config() {
    setConstants({{"width", 881}, {"height", 101}, {"cell_icon_bg_x", 86}, {"cell_icon_sz", 68}});
    setConstants({{"cell_text_x", 145}, {"cell_button_x", 764}, {"checkbox_x", 27}});
    setConstants({{"view_btn_particle_h_margin", 6}, {"view_btn_particle_v_margin", 7}});
}

void ZV_UIActivityBaseCell::set_cell(const std::string& title, const std::string& text, const std::string& icon,
                                     ZVTouchSelector* target, Object* data) {
    const Size row = getContentSize();
    addIcon(icon);

    text_ = place(ZV_UITextSprite::object(), centerLeft, getFloatConfig("cell_text_x"), row.height / 2, this);
    text_->setFixedWidth(textWidth);
    text_->addText(title + "\n", orange, fontSize);
    text_->addText(text, white, fontSize);
    text_->generate();

    button_ = place(bigButton("", target, buttonTouched, data), center, getFloatConfig("cell_button_x"), row.height / 2,
                    this);
    place(picture(sheet, "活动面板_分割线.png"), bottomCenter, row.width / 2, 0, this);
}

void ZV_UIActivityBaseCell::addIcon(const std::string& icon) {
    iconBg_ = place(picture(sheet, "名称框.png"), center, getFloatConfig("cell_icon_bg_x"), getContentSize().height / 2,
                    this);
    const float side = getFloatConfig("cell_icon_sz");
    fitNode(placeInMiddle(picture(sheet, icon), iconBg_), side, side);
    placeInMiddle(picture(sheet, "高光.png"), iconBg_);
}

void ZV_UIActivityBaseCell::setTitle(const std::string& title) {
    text_->setText(title + "\n", titleRun);
    text_->generate();
}

void ZV_UIActivityBaseCell::setDescription(const std::string& text) {
    text_->setText(text, descriptionRun);
    text_->generate();
}

void ZV_UIActivityBaseCell::set_button_particle(bool on) {
    setSparkle(button_, on, Sparkle::box,
               {getFloatConfig("view_btn_particle_h_margin"), getFloatConfig("view_btn_particle_v_margin")});
}

void ZV_UIActivityBaseCell::set_checkbox(const std::string& text, ZVTouchSelector* target, int tag) {
    if (!checkBox_) addCheckBox();
    checkBoxLabel_->setString(text);
    checkBox_->bindOnTouchWithTarget(target, nullptr, tag);
}

void ZV_UIActivityBaseCell::addCheckBox() {
    const Size row = getContentSize();
    checkBox_ =
        place(ZVCheckBox::object(), center, row.width / 2 + getFloatConfig("checkbox_x"), row.height * 2 / 3, this);
    checkBox_->setFrame("ui_common", "勾选框.png", "勾选框发光.png", "确认勾.png");
    checkBox_->setIs_ticked(false);
    const Size square = checkBox_->getContentSize();
    checkBoxLabel_ = place(label("", fontSize, orange), centerLeft, square.width, square.height / 2, checkBox_);
}

}  // namespace Zelvan
