/*
 * Shows one power and hands touches on its background and two corner buttons to the callbacks
 * bound by the page. The page calls setInfo first, which turns the icon grey and opens the
 * background, and then sets colour, wearer and buttons to suit. The icon's grey flag and wearer_
 * are the only record of that state, and detailText reads both back when a tip is opened.
 */
#include "features/partners/powers/ZV_UISuperNaturalCell.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/widgets/SheetFrame.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/partners/GradedNames.h"
#include "features/partners/powers/PowerRecords.h"
#include "game/floating/ZV_UITipRedDrug.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_super_natural";
enum { backgroundTouched = 10, upgradeTouched = 11, unlockTouched = 12 };
constexpr int grades = 4;
constexpr unsigned char wornOpacity = 100;
}  // namespace

ZV_UISuperNaturalCell::ZV_UISuperNaturalCell() {
    ZV_UISuperNaturalCell::config();
    background_ = pictureButton(sheet, "神通_单元格_底图_封.png", this, backgroundTouched);
    // The background gives the cell its size, which must be set before addStepButton places the
    // buttons by getWidth and getHeight.
    const Size size = background_->getContentSize();
    setContentSize(size);
    place(background_, center, size.width / 2, size.height / 2, this);
    icon_ = place(ZVUIBase::object(), center, size.width / 2, size.height / 2, this);
    upgradeButton_ = addStepButton(pictureButton("ui_rolebag_common", "加号.png", this, upgradeTouched));
    unlockButton_ =
        addStepButton(pictureButton(sheet, "神通_解封_正常.png", "神通_解封_高亮.png", this, unlockTouched));
    // With this anchor on the bottom right corner, a fifth of the badge hangs over each of the two
    // edges.
    badge_ = place(ZVUIBase::object(), {0.8f, 0.2f}, size.width, 0, this);
}

void ZV_UISuperNaturalCell::config() {
    ZVUIBase::config();
    setConstants({{"image_w", 62}, {"image_h", 62}, {"tip_w", 330}});
}

// It reaches over the background, which must not get the touch too.
ZVButton* ZV_UISuperNaturalCell::addStepButton(ZVButton* button) {
    button->setSwallowsTouches(true);
    button->setTouchPriority(background_->getTouchPriority() - 1);
    button->setVisible(false);
    growTouchArea(button, 1.5f);
    return place(button, {0.6f, 0.7f}, getWidth(), getHeight(), this);
}

// Null clears only the icon and the badge; grey, background, wearer and buttons stay as they were.
// With a record the caller has to lift the grey afterwards, never before.
void ZV_UISuperNaturalCell::setInfo(Dictionary* power) {
    power_ = power;
    setImage();
    setLevel(numOf(power, "level"));
    if (!power) return;
    setIconGrayscale(true);
    showBg(false);
}

void ZV_UISuperNaturalCell::setImage() {
    if (!power_) return icon_->setDisplayFrame(nullptr);
    const std::string name = stripLevel(originName(power_.get()), Strip::lastGrade);
    icon_->setDisplayFrame(sheetFrame(sheet, formatText("神通_图标_%s.png", name.c_str())));
    // Fitted after the frame is set, since the frame decides the size to be scaled.
    fitNode(icon_, getFloatConfig("image_w"), getFloatConfig("image_h"));
}

void ZV_UISuperNaturalCell::setLevel(int level) {
    badge_->setDisplayFrame(level == 0 ? nullptr : sheetFrame(sheet, formatText("神通_等级_%d.png", level)));
}

void ZV_UISuperNaturalCell::setIconAlpha(int wearerRoleId) {
    // Stored before isUsed reads it: role 0 gives full opacity, any other role 100.
    wearer_ = wearerRoleId;
    icon_->setOpacity(isUsed() ? wornOpacity : 255);
}

void ZV_UISuperNaturalCell::showBg(bool sealed) {
    background_->setFrame(sheet, sealed ? "神通_单元格_底图_封.png" : "神通_单元格_底图.png");
}

void ZV_UISuperNaturalCell::showUpgrade(bool visible) {
    upgradeButton_->setVisible(visible);
}

void ZV_UISuperNaturalCell::showUnlock(bool visible) {
    unlockButton_->setVisible(visible);
}

void ZV_UISuperNaturalCell::ZVOnTouch(Object*, int tag) {
    // A callback that was not bound is skipped, so a page binds just the touches it needs.
    if (tag == backgroundTouched && click_) click_(this);
    if (tag == upgradeTouched && upgrade_) upgrade_(this);
    if (tag == unlockTouched && unlock_) unlock_(this);
}

std::string ZV_UISuperNaturalCell::detailText() const {
    Dictionary* power = power_.get();
    std::string text = formatText("<c:Y>%s</c>%s\n<c:O>%s</c>", textOf(power, "name").c_str(),
                                  isLearned() ? "" : "(未解封)", powerDescription(power).c_str());
    const std::string next = textOf(power, "next_description");
    // Levels run in groups of four, and the last of a group announces no next effect: level 3
    // shows it, level 4 does not.
    if (numOf(power, "level") % grades != 0 && !next.empty()) text += formatText("\n下一级效果:\n%s", next.c_str());
    // A wearer without a row in the role table has no name to show, so the line is left out.
    if (isUsed() && roleRow(wearer_))
        text += formatText("\n<c:G>已启用</c>(%s)", escapeMarkup(roleName(wearer_)).c_str());
    return text;
}

void ZV_UISuperNaturalCell::showDetailTipWithMenu(const std::string& menu, Object* target, Call1 member) {
    // An empty cell opens no panel at all, so pages may bind a click to it without checking.
    auto* tip = power_ ? pushPanel<ZV_UITipRedDrug>(panel::tipRedDrug) : nullptr;
    if (!tip) return;
    tip->addHint(TipDir_Down);
    tip->addHint(TipDir_Up);
    tip->setText(detailText(), getFloatConfig("tip_w"));
    tip->setMenu(menu, target, member, power_.get());
    tip->show(this);
}

}  // namespace Zelvan
