/*
 * Shows one short-lived battle effect: a number, a name, a stamp or a badge with an arrow. A
 * setter first goes through prepare(), which clears what was there and notes type and motion, and
 * then puts the content in as parts_. run() comes after it, since the motion works on those parts;
 * when the motion is over, the effect takes itself off its parent. Scale and speed are read from
 * the stage when the effect is made.
 */
#include "battle/ZVFightEffect.h"

#include "UI/Build.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UINumber.h"
#include "battle/BattlePace.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/Speed.h"
#include "engine/text/Label.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char fightSheet[] = "ui_fight";
constexpr char orangeArrow[] = "战场_箭头_橙_";
constexpr float largeGainSize = 41.79f;
constexpr float firstHurtScale = 0.1f;
constexpr float badgeGap = 10;
constexpr unsigned char firstBadgeOpacity = 20;
}  // namespace

// Both are read once, so a change of the stage's speed later on leaves this effect at its old
// pace.
ZVFightEffect::ZVFightEffect() : originScale_(battleScale()), originSpeed_(battleSpeed()) {
    setScale(originScale_);
}

ZVFightEffect* ZVFightEffect::object() {
    return autoreleased(new ZVFightEffect);
}

void ZVFightEffect::run() {
    // No setter has been called since the last cleanup(), so there is nothing to play.
    if (!motion_) return;
    Sequence* whole =
        Sequence::create({motion_(*this, parts_, originScale_), callClosure([this] { removeFromParent(); })});
    // The battle speed multiplies durations while Speed takes a rate, hence the inverse: at 0.5
    // the rate is 2, and a rise of 1.2 seconds takes 0.6. Node:: is needed because run() of this
    // class hides the one that takes an action.
    Node::run(Speed::create(whole, 1 / originSpeed_));
}

void ZVFightEffect::cleanup() {
    type_ = none;
    motion_ = nullptr;
    removeChild(parts_.first);
    removeChild(parts_.second);
    // The removed children may be gone by now, so their pointers must not stay.
    parts_ = {};
    ZVUIBase::cleanup();
}

void ZVFightEffect::updateTweenAction(float value, const char*) {
    // The key is ignored, as the one tween among the motions is the opacity of motion::dodge. Its
    // values run from 100 to 255 and fit the type; a wider range would not.
    setOpacity(static_cast<unsigned char>(value));
}

void ZVFightEffect::prepare(Type type, EffectMotion motion) {
    // Must come first: cleanup() resets the type and the motion as well.
    cleanup();
    type_ = type;
    motion_ = motion;
}

void ZVFightEffect::setContent(Node* content) {
    // The size is set before the placing, which reads it back through getWidth() and getHeight().
    // Those include the effect's scale.
    setContentSize(content->getContentSize());
    parts_.first = place(content, center, getWidth() / 2, getHeight(), this);
}

// Numbers and names

void ZVFightEffect::setHurt(int value) {
    prepare(hurt, motion::hurt);
    ZV_UINumber* digits = ZV_UINumber::object();
    digits->useFightRes();
    digits->setNumber(value);
    setContent(digits);
    // Only after setContent(), whose placing would otherwise be reckoned with this small scale.
    // motion::hurt grows it from 0.1 to 0.73 of the original scale.
    setScale(firstHurtScale * originScale_);
}

void ZVFightEffect::setStunt(const std::string& name) {
    prepare(stunt, motion::stunt);
    const std::string sheet = formatText("绝技名称_%s", name.c_str());
    // A name that is not plain gets an empty widget: the effect still runs its full second and
    // removes itself, but shows nothing.
    setContent(isPlainName(name) ? picture(sheet, onlyFrameOf(sheet)) : ZVUIBase::object());
}

void ZVFightEffect::setPearl(int number) {
    prepare(pearl, motion::pearl);
    setContent(picture("ui_pearl_card", formatText("pearl_card_name%d.png", number)));
    // Placed anew from the content size, which leaves the scale out. For a card 100 wide at scale
    // 0.5 this gives x = 50, where setContent() had 25.
    parts_.first->setPosition(getContentSize().width / 2, getContentSize().height);
}

// Gains

Label* ZVFightEffect::setRiseEffect(Type type, const std::string& text, const Color3& color) {
    // The label is handed back so that a caller can still change it.
    prepare(type, motion::rise);
    Label* words = outlinedLabel(text, 21, color);
    setContent(words);
    return words;
}

void ZVFightEffect::setExperience(int amount) {
    setRiseEffect(experience, formatText("+%d经验", amount), green);
}

void ZVFightEffect::setPower(int amount) {
    setRiseEffect(power, formatText("+%d体力", amount), green);
}

void ZVFightEffect::setSkill(int amount) {
    // The font grows after setContent(), so the effect keeps the size measured at 21.
    setRiseEffect(skill, formatText("+%d阅历", amount), red)->setFontSize(largeGainSize);
}

void ZVFightEffect::setCoin(int amount) {
    setRiseEffect(coin, formatText("+%d铜钱", amount), white)->setFontSize(largeGainSize);
}

void ZVFightEffect::setIngot(int amount) {
    setRiseEffect(ingot, formatText("+%d元宝", amount), yellow);
}

// Stamps

void ZVFightEffect::setNormalEffect(Type type, EffectMotion motion, const char* frame) {
    prepare(type, motion);
    setContent(picture(fightSheet, frame));
}

void ZVFightEffect::setBack() {
    setNormalEffect(back, motion::counter, "战场_反击.png");
}

void ZVFightEffect::setWithstand() {
    setNormalEffect(withstand, motion::block, "战场_抵挡.png");
}

void ZVFightEffect::setDodgeNormal() {
    setNormalEffect(dodgeNormal, motion::dodge, "战场_闪避.png");
}

void ZVFightEffect::setCritNormal() {
    setNormalEffect(critNormal, motion::critical, "战场_暴击.png");
}

void ZVFightEffect::setSeries() {
    setNormalEffect(series, motion::block, "战场_追击.png");
}

// Badges

void ZVFightEffect::setUpDownEffect(Type type, bool up, const char* frame, const char* arrowPrefix) {
    // motion::up and motion::down use both parts without a check, and this is the only setter that
    // fills the second.
    prepare(type, up ? motion::up : motion::down);
    // The orange prefix and up give 战场_箭头_橙_上升.png.
    ZVUIBase* arrow = picture(fightSheet, formatText("%s%s.png", arrowPrefix, up ? "上升" : "下降"));
    ZVUIBase* words = picture(fightSheet, frame);
    // An arrow 30 wide and words 60 wide make 30 + 60 + 10 = 100; the higher of the two sets the
    // height.
    setContentSize(
        {arrow->getWidth() + words->getWidth() + badgeGap, std::max(arrow->getHeight(), words->getHeight())});
    parts_.first = place(arrow, center, arrow->getWidth(), getHeight() / 2, this);
    parts_.second = place(words, center, words->getWidth() / 2, getHeight() / 2, this);
    // Nearly invisible at first; the motion raises it to 100 and then to 255.
    setOpacity(firstBadgeOpacity);
}

void ZVFightEffect::setDodgeUp() {
    setUpDownEffect(dodgeUp, true, "战场_闪避_上升.png");
}

void ZVFightEffect::setDodgeDown() {
    setUpDownEffect(dodgeDown, false, "战场_闪避_下降.png");
}

void ZVFightEffect::setMomentumUp() {
    setUpDownEffect(momentumUp, true, "战场_士气_上升.png");
}

void ZVFightEffect::setMomentumDown() {
    setUpDownEffect(momentumDown, false, "战场_士气_下降.png");
}

void ZVFightEffect::setHitUp() {
    setUpDownEffect(hitUp, true, "战场_命中_上升.png");
}

void ZVFightEffect::setHitDown() {
    setUpDownEffect(hitDown, false, "战场_命中_下降.png");
}

void ZVFightEffect::setAttackUp() {
    setUpDownEffect(attackUp, true, "战场_攻击_上升.png");
}

void ZVFightEffect::setAttackDown() {
    setUpDownEffect(attackDown, false, "战场_攻击_下降.png");
}

void ZVFightEffect::setDefenseUp() {
    setUpDownEffect(defenseUp, true, "战场_防御_上升.png");
}

void ZVFightEffect::setDefenseDown() {
    setUpDownEffect(defenseDown, false, "战场_防御_下降.png");
}

void ZVFightEffect::setBlockUp() {
    setUpDownEffect(blockUp, true, "战场_挡格_上升.png");
}

void ZVFightEffect::setBlockDown() {
    setUpDownEffect(blockDown, false, "战场_挡格_下降.png");
}

void ZVFightEffect::setCritUp() {
    setUpDownEffect(critUp, true, "战场_暴击_上升.png");
}

void ZVFightEffect::setCritDown() {
    setUpDownEffect(critDown, false, "战场_暴击_下降.png");
}

void ZVFightEffect::setArmorUp() {
    setUpDownEffect(dodgeUp, true, "战场_神甲_上升.png");
}

void ZVFightEffect::setArmorDown() {
    setUpDownEffect(dodgeDown, false, "战场_神甲_下降.png");
}

// This badge and the two after it name the orange arrow instead of leaving the prefix to its
// default.
void ZVFightEffect::setHurtBackUp() {
    setUpDownEffect(hurtBackUp, true, "战场_反伤_上升.png", orangeArrow);
}

void ZVFightEffect::setHurtReduceUp() {
    setUpDownEffect(hurtReduceUp, true, "战场_免伤_上升.png", orangeArrow);
}

void ZVFightEffect::setToughnessUp() {
    setUpDownEffect(toughnessUp, true, "战场_韧性_上升.png", orangeArrow);
}

}  // namespace Zelvan
