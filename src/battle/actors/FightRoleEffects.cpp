// What floats over a fighter and what plays on it.
#include "UI/Build.h"
#include "battle/BattlePace.h"
#include "battle/ZVFightEffect.h"
#include "battle/actors/Stunts.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/Amounts.h"
#include "battle/rules/StuntIds.h"
#include "battle/stage/ZV_FightStage.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "engine/actions/Animate.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/platform/Application.h"
#include "scene/Effects.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/walking/ZVRoleLayer.h"

namespace Zelvan {

namespace {
constexpr int fullMomentum = 100;
constexpr float badgeSeconds = 0.6f, badgeInterval = 0.85f, dizzinessSeconds = 1.5f;
constexpr float numberOffset = 40, nameLift = 15;
constexpr float effectScale = 2;  // stunts are painted at half their size
constexpr unsigned char hiddenOpacity = 100, phantomOpacity = 110;

bool isTaunt(int power) {
    return isOneOf(power, {43, 44, 47, 48});
}

// The share of its health at which a fighter with this power rages; below 0 for other powers.
double rageShareOf(int power) {
    // Power 50 rages at a quarter of its health, power 53 at 40 percent. The -1 for other powers
    // fails the test for a positive share in effect_exclusive_nilin.
    constexpr int first = 50;
    constexpr double shares[] = {0.25, 0.30, 0.35, 0.40};
    return isGradeOf(power, first) ? shares[power - first] : -1;
}

// Starts the loop, unless it runs.
void keepLooping(Sprite* node, Animation* animation, float seconds) {
    // States are set again with each report; starting the loop anew each time would throw it back
    // to its first frame.
    if (node->actionCount() == 0) node->run(RepeatForever::create(Animate::create(animation, seconds)));
}

// The three moves add up to zero, so the loop doesn't drift: with 60 the node goes to 60, to -60
// and back to 0 in four seconds.
Action* swayForever(float by) {
    return RepeatForever::create(
        Sequence::create({MoveBy::create(1, {by, 0}), MoveBy::create(2, {-2 * by, 0}), MoveBy::create(1, {by, 0})}));
}

// The file gives the upper left corner, downwards from the feet, for the direction in which the effect is painted.
void layStunt(ZVUIBase* node, Dictionary* section, const STAction& effect, bool face) {
    // A scale in the section overrides the one that the action carries.
    const float scale = memberOf(section, "scale") ? numOf<float>(section, "scale") : effect.getRoleScale();
    const float width = effect.getAnimation()->firstFrame()->getUntrimmedSize().width * scale;
    const float x = numOf<float>(section, "x"), y = numOf<float>(section, "y");
    // A negative face means that the effect has no direction and is never mirrored. Otherwise it
    // is flipped when it was painted for the other direction than the one asked for.
    const bool mirrored = effect.getFace() >= 0 && (effect.getFace() != 0) != face;
    node->setAnchorPoint(topLeft);
    // Mirroring turns the right edge into the left one: x 20 and width 100 span 20 to 120, so the
    // flipped effect must start at -120. The sign of y changes because the file counts downwards
    // and the engine upwards.
    node->setPosition((mirrored ? -(width + x) : x) / contentScaleFactor(), -y / contentScaleFactor());
    node->setFlipX(mirrored);
    node->setScale(effectScale);
}
}  // namespace

// Floating numbers and texts

Point ZV_FightRole::label_pos() const {
    const float aside = 0.1f * getSpriteRect().size.width;
    return getTopAreaPos() + Point(face_ ? aside : -aside, aside);
}

// On the stage, so that it neither jumps nor fades with the fighter.
void ZV_FightRole::add_fight_effect_to_stage(const Point& anchor, const Point& offset,
                                             const std::function<void(ZVFightEffect&)>& prepare) {
    // Without a parent the fighter's place can't be turned into a place on the stage, so nothing
    // floats up.
    if (!stage_ || !getParent()) return;
    const Point at = stage_->toLocal(toWorld(label_pos() + offset));
    auto* effect = place(ZVFightEffect::object(), anchor, at.x, at.y, stage_, ZVRoleLayer::calcZOrderByPoint({}));
    // The effect gets its content before it runs. The call happens at once, which is why showName
    // may pass its name by reference.
    prepare(*effect);
    effect->run();
}

// The amount is only the number shown, negative for damage and positive for healing; newHealth is
// what counts. It is stored first, because both the bar and the rage check read it from info_. An
// amount of 0 shows no number but still updates both.
float ZV_FightRole::effect_hurt(int amount, int newHealth) {
    if (amount != 0)
        add_fight_effect_to_stage(center, {face_ ? numberOffset : -numberOffset, 0},
                                  [amount](ZVFightEffect& effect) { effect.setHurt(amount); });
    info_->setRoleHealth(newHealth);
    update_role_health_progress();
    effect_exclusive_nilin();
    return battleSpeed();
}

// Health below 0 counts as 0, and the result stops at the maximum. With 90 of 100 and a healing of
// 30 the number shows 30, but the health becomes 100. The sum is made in 64 bits so that it can't
// overflow.
float ZV_FightRole::effect_hurt_back(int amount) {
    const int healed = withinInt(0LL + std::max(info_->getRoleHealth(), 0) + amount);
    return effect_hurt(amount, std::min(healed, info_->getRoleMaxHealth()));
}

// Takes the damage as a positive number; effect_hurt wants it negative.
float ZV_FightRole::wound(int damage) {
    return effect_hurt(withinInt(0LL - damage), healthAfter(info_->getRoleHealth(), damage));
}

float ZV_FightRole::effect_buff(EffectSetter setter) {
    if (!setter) return 0;
    add_fight_effect_to_stage(center, {}, setter);
    return badgeSeconds * battleSpeed();
}

float ZV_FightRole::effect_buff_multi(const EffectList& setters) {
    float delay = 0;
    for (const EffectSetter setter : setters) {
        run(Sequence::create({Delay::create(delay), callClosure([this, setter] { effect_buff(setter); })}));
        delay += badgeInterval;
    }
    return setters.empty() ? 0 : (delay + badgeSeconds - 1) * battleSpeed();
}

// One switch for both names and stunt frames: showName and add_stunt ask it. Hurt numbers and
// badges don't depend on it.
bool ZV_FightRole::showsStunts() const {
    return stage_ && stage_->getShowStunt();
}

float ZV_FightRole::showName(const std::string& name, float lift) {
    if (name.empty() || !showsStunts()) return 0;
    // Anchored at its edge, the name runs to the right from the label's point when face_ is set,
    // and to the left otherwise.
    add_fight_effect_to_stage(face_ ? centerLeft : centerRight, {0, nameLift + lift},
                              [&name](ZVFightEffect& effect) { effect.setStunt(name); });
    return battleSpeed();
}

float ZV_FightRole::effect_stunt_text(int stunt) {
    return showName(shownNameOf(stuntRow(stunt)), 0);
}

// The flag picks the table, so one power can have two names. World bosses get theirs higher up by
// a configured distance.
float ZV_FightRole::natural_stunt_text(int power, bool primary) {
    if (!stage_) return 0;
    Dictionary* row = dictOf(stage_->get(primary ? "naturalName" : "naturalName2"), std::to_string(power));
    return showName(shownNameOf(row), type_ == worldBoss ? getFloatConfig("world_boss_natural_y_off") : 0);
}

// Stunts

Dictionary* ZV_FightRole::load_stunt_config(int stunt) {
    return ZVRoleHelper::_instance()->loadPlist(textOf(stuntRow(stunt), "plist"));
}

// Lays the node out for that part of the stunt and answers its frames; null when there are none.
Animate* ZV_FightRole::add_stunt(ZVUIBase* node, int stunt, const char* part, bool face) {
    // With stunts switched off the file stays null, so the check of the section below covers that
    // case as well.
    Dictionary* file = showsStunts() ? load_stunt_config(stunt) : nullptr;
    Dictionary* section = dictOf(dictOf(file, "effect"), part);
    if (!section) return nullptr;
    const STAction* effect = ZVRoleHelper::_instance()->getEffectByCfg(file, part);
    Animate* frames = Animate::create(effect->getAnimation(), effect->getDuration() * battleSpeed());
    if (frames) layStunt(node, section, *effect, face);
    return frames;
}

// Plays one part once and answers its length, or 0 when there are no frames; in that case the
// effect already running goes on.
float ZV_FightRole::stunt_normal(int stunt, const char* part, bool face) {
    Animate* frames = add_stunt(stuntNode_, stunt, part, face);
    if (!frames) return 0;
    // The old sequence has to go first: its closing call would otherwise blank the node in the
    // middle of the new effect.
    stopEffect(stuntNode_);
    stuntNode_->run(Sequence::create({frames, callClosure([node = stuntNode_] { node->setDisplayFrame(nullptr); })}));
    return frames->getDuration();
}

// An icon that is already there is left alone, so its loop goes on unbroken. Of the three parts
// the first with frames is used. If none has any, nothing is remembered and a later call tries
// again.
void ZV_FightRole::stunt_buff(int stunt, bool face) {
    if (stunt == 0 || stuntIcons_.contains(stunt)) return;
    ZVUIBase* icon = ZVUIBase::object();
    for (const char* part : {"dot", "attack", "target"}) {
        Animate* frames = add_stunt(icon, stunt, part, face);
        if (!frames) continue;
        getEffectSprite()->addChild(icon);
        icon->run(RepeatForever::create(frames));
        stuntIcons_[stunt] = icon;
        return;
    }
}

// Makes the icons match the list: those not in it go, those in both keep playing, and new ones are
// added.
void ZV_FightRole::stunt_buff_multi(const Ids& stunts, bool face) {
    stunt_buff_multi_remove(stunts);
    for (const int stunt : stunts) stunt_buff(stunt, face);
}

void ZV_FightRole::stunt_buff_remove(const Ids& stunts) {
    for (const int stunt : stunts)
        if (const auto icon = stuntIcons_.extract(stunt)) icon.mapped()->removeFromParent();
}

// The ids are collected first, because stunt_buff_remove takes entries out of the very map that is
// being walked. An empty list removes every icon.
void ZV_FightRole::stunt_buff_multi_remove(const Ids& kept) {
    Ids others;
    for (const auto& [stunt, icon] : stuntIcons_)
        if (std::ranges::count(kept, stunt) == 0) others.push_back(stunt);
    stunt_buff_remove(others);
}

// States

void ZV_FightRole::effect_momentum(int momentum) {
    // The value is stored even if there is nothing to play. The loop runs from 100 upwards and
    // stops as soon as the momentum falls below.
    info_->setMomentum(momentum);
    if (momentum < fullMomentum || !momentumAnimation_) return stopEffect(momentumNode_);
    keepLooping(momentumNode_, momentumAnimation_.get(), momentumCycle_);
}

void ZV_FightRole::stunt_dizziness(bool on) {
    if (!on || !dizzinessAnimation_) return stopEffect(dizzinessNode_);
    // The unshakable power only keeps the loop from starting; switching it off works for everyone.
    if (info_->getSuperNatural() != power::unshakable)
        keepLooping(dizzinessNode_, dizzinessAnimation_.get(), dizzinessSeconds);
}

void ZV_FightRole::effect_yinshen(bool on) {
    getMainSprite()->setOpacity(on ? hiddenOpacity : 255);
}

void ZV_FightRole::effect_armor(int armour) {
    // The maximum only grows: 50 followed by 30 gives 30 of 50. A negative armour is stored as 0.
    info_->setMaxArmorNum(std::max(info_->getMaxArmorNum(), armour));
    info_->setArmorNum(std::max(armour, 0));
}

void ZV_FightRole::effect_huanying(bool on) {
    if (!on) return reset_huanying();
    // The first phantom speaks for both, as they are started and stopped together.
    if (phantoms_[0]->actionCount() > 0) return;
    float sway = getFloatConfig("huanying_off");
    for (ZVUIBase* phantom : phantoms_) {
        phantom->setAnchorPoint(getMainSprite()->getAnchorPoint());
        phantom->setFlipX(getMainSprite()->isFlipX());
        // The sign turns before each use, so the first phantom sets out to -60 and the second to
        // 60, and they sway against each other.
        phantom->run(swayForever(sway = -sway));
    }
    schedule(&ZV_FightRole::update_huanying);
}

// The actions stop before the position is set, or a sway still running would carry the phantom off
// again.
void ZV_FightRole::reset_huanying() {
    unschedule(&ZV_FightRole::update_huanying);
    for (ZVUIBase* phantom : phantoms_) {
        stopEffect(phantom);
        phantom->setPosition(getMainSprite()->getPosition());
    }
}

// Copies the body's present frame so that the phantoms act along with it. Their opacity follows
// the fighter's once that falls below 110, so they fade out with him.
void ZV_FightRole::update_huanying(float) {
    for (ZVUIBase* phantom : phantoms_) {
        phantom->setDisplayFrame(getMainSprite()->getDisplayFrame());
        phantom->setOpacity(std::min(phantomOpacity, getOpacity()));
    }
}

// Begins by clearing the node, so a list without a taunt ends the loop. Several taunts still give
// one loop.
void ZV_FightRole::natural_buff(const Ids& powers) {
    stopEffect(tauntNode_);
    if (std::ranges::none_of(powers, isTaunt)) return;
    tauntNode_->setAnchorPoint({0.5f, 0.63f});
    tauntNode_->setPosition(getWidth() / 2, getMainSprite()->getHeight() / 2);
    tauntNode_->setFlipX(face_);
    tauntNode_->setScale(effectScale);
    playLoop(tauntNode_, "特效_神通_嘲讽.plist");
}

float ZV_FightRole::effect_exclusive_gangyibuqu() {
    stopEffect(exclusiveNode_);
    exclusiveNode_->setAnchorPoint({0.5f, 0.2f});
    exclusiveNode_->setPosition(0, getMainSprite()->getHeight());
    Animation* glow = ZVRoleHelper::_instance()->createAnimationWithPlistNew("特效_神通_刚毅不屈.plist", true);
    if (glow) exclusiveNode_->run(Animate::create(glow));
    // This glow has taken over the node of the rage loop. If the flag stayed set,
    // effect_exclusive_nilin would see no change and never bring the loop back.
    isRaging_ = false;
    return 0;
}

float ZV_FightRole::effect_exclusive_nilin() {
    const int power = info_->getSuperNatural(), fullHealth = info_->getRoleMaxHealth();
    const double share = rageShareOf(power);
    // At power 50, 25 of 100 health rages and 26 doesn't. The cast matters, since a division of
    // ints would give 0; the check of fullHealth keeps out a division by zero.
    const bool rages = share > 0 && fullHealth > 0 && double(info_->getRoleHealth()) / fullHealth <= share;
    // Goes on only when the state changes, so the name isn't repeated at each further hit, and
    // healing above the share ends the loop.
    if (rages == std::exchange(isRaging_, rages)) return 0;
    stopEffect(exclusiveNode_);
    if (!rages) return 0;
    natural_stunt_text(power, true);
    exclusiveNode_->setAnchorPoint(bottomCenter);
    exclusiveNode_->setPosition(0, 0);
    playLoop(exclusiveNode_, "特效_神通_逆鳞.plist");
    return 0;
}

}  // namespace Zelvan
