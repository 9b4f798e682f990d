/*
 * Shows a fighter as rows of text and bars. The setters change contents, and refreshPosition then
 * stacks the rows and sizes the panel, so it comes after the last setter and before show. Both
 * forms of stack carry one running size along: its height is where the next row begins, its width
 * the widest row so far. The gauges and the layout read constants set in config, which has to run
 * before them.
 */
#include "game/floating/ZV_UITipFightRole.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVProgressBar.h"
#include "UI/text/Outlined.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int fullMomentum = 100, fullArmour = 30;
constexpr float fontSize = 25.2f, levelGap = 3;

// The battle stage holds the powers in two tables keyed by the id as text; the first that has it
// wins. The result is empty when the stage is not open or neither table knows the id.
std::string naturalName(int id) {
    const ZVContentPlaneBase* stage = findPanel(panel::fightStage);
    if (!stage) return "";
    for (const char* table : {"naturalName", "naturalName2"})
        if (Dictionary* power = dictOf(stage->get(table), std::to_string(id))) return textOf(power, "origin_name");
    return "";
}
}  // namespace

ZV_UITipFightRole::ZV_UITipFightRole()
    : name_(addLine()),
      level_(addLine()),
      skill_(addLine()),
      natural_(addLine()),
      health_(addGauge("生命 ", ZVProgressBar::getRedSmallProgressBar())),
      momentum_(addGauge("气势 ", ZVProgressBar::getOrangeSmallProgressBar())),
      armour_(addGauge("神甲 ", ZVProgressBar::getOrangeSmallProgressBar())) {}

void ZV_UITipFightRole::config() {
    ZV_UITip::config();
    setConstants({{"off_x", 12}, {"off_y", 10}, {"pro_w", 195}, {"pro_h", 17}});
}

Label* ZV_UITipFightRole::addLine(const std::string& text) {
    return place(label(text, fontSize), bottomLeft, 0, 0, this);
}

// The number is a child of the bar, so it moves and hides with it.
ZV_UITipFightRole::Gauge ZV_UITipFightRole::addGauge(const char* caption, ZVProgressBar* bar) {
    return {addLine(caption), place(bar, centerLeft, 0, 0, this),
            place(outlinedLabel("", 21, white), center, 0, 0, bar, 1)};
}

// The level stands on the same line, right after the name, so a name of another width has to push
// it along.
void ZV_UITipFightRole::setName(const std::string& name) {
    name_->setString(name);
    level_->setX(name_->getX() + name_->getContentSize().width + levelGap);
}

void ZV_UITipFightRole::setLevel(int level) {
    level_->setString(formatText("%d级", level));
}

// A maximum of zero gives no share to show, so the gauge keeps what it had.
void ZV_UITipFightRole::setHealth(int current, int max) {
    if (max != 0) showValue(health_, current, max);
}

void ZV_UITipFightRole::setMomentum(int momentum) {
    showValue(momentum_, momentum, fullMomentum);
}

// Hiding the bar also tells refreshPosition to leave the row out.
void ZV_UITipFightRole::setArmorNum(int armour, int show) {
    armour_.caption->setVisible(show != 0);
    armour_.bar->setVisible(show != 0);
    showValue(armour_, armour, fullArmour);
}

void ZV_UITipFightRole::setSkill(const std::string& skill) {
    skill_->setString(formatText("绝技 %s", skill.c_str()));
}

// An unknown power leaves the line as it was. While it is still empty, refreshPosition gives it no
// row.
void ZV_UITipFightRole::setNatural(int id) {
    const std::string name = naturalName(id);
    if (!name.empty()) natural_->setString(formatText("神通 %s", name.c_str()));
}

// The number may go beyond the full bar.
void ZV_UITipFightRole::showValue(const Gauge& gauge, int value, int full) {
    // The bar gets its size here, and stack measures it later, so a gauge needs its value before
    // the rows are laid out. A momentum of 150 reads "150/100".
    const Size size(getFloatConfig("pro_w"), getFloatConfig("pro_h"));
    gauge.bar->setContentSize(size);
    gauge.bar->setProgress(shareOf(value, full));
    gauge.value->setString(formatText("%d/%d", value, full));
    gauge.value->setPosition(size.width / 2, size.height / 2);
}

// From the bottom up.
void ZV_UITipFightRole::refreshPosition() {
    Size taken(0, getFloatConfig("off_y"));
    if (!natural_->getString().empty()) stack(natural_, taken);
    stack(skill_, taken);
    if (armour_.bar->isVisible()) stack(armour_, taken);
    stack(momentum_, taken);
    stack(health_, taken);
    stack(name_, taken);
    // The level takes no row of its own, so the width has to be widened for it afterwards. A name
    // 100 wide at x 12 puts the level at 115; if that is 50 wide, the panel is at least 177 wide.
    level_->setPosition(name_->getX() + name_->getContentSize().width + levelGap, name_->getY());
    taken.width = std::max(taken.width, level_->getX() + level_->getContentSize().width + getFloatConfig("off_x"));
    setContentSize(taken);
    scalePanel(this);
}

void ZV_UITipFightRole::stack(Label* line, Size& taken) {
    const float margin = getFloatConfig("off_x");
    line->setPosition(margin, taken.height);
    taken.width = std::max(taken.width, 2 * margin + line->getContentSize().width);
    taken.height += line->getContentSize().height + getFloatConfig("off_y");
}

// The caption is placed by its lower edge and the bar by its middle, so half the caption's height
// brings them level. With a margin of 12, a caption 60 wide and a bar of 195, the bar runs from 72
// to 267 and asks for a width of 291.
void ZV_UITipFightRole::stack(const Gauge& gauge, Size& taken) {
    const float margin = getFloatConfig("off_x");
    const Size caption = gauge.caption->getContentSize(), bar = gauge.bar->getContentSize();
    gauge.caption->setPosition(margin, taken.height);
    gauge.bar->setPosition(margin + caption.width, taken.height + caption.height / 2);
    taken.width = std::max(taken.width, 3 * margin + caption.width + bar.width);
    taken.height += std::max(caption.height, bar.height) + getFloatConfig("off_y");
}

}  // namespace Zelvan
