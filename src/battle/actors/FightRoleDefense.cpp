// A defender's chain: its lasting marks, the dodge or the hit, a power, and perhaps its death.
#include "UI/Build.h"
#include "battle/BattlePace.h"
#include "battle/ZVFightEffect.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/Amounts.h"
#include "battle/report/EffectText.h"
#include "battle/rules/StuntIds.h"
#include "battle/stage/ZV_FightStage.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/MoveBy.h"
#include "scene/Effects.h"

namespace Zelvan {

namespace {
using Rules = ZV_FightConfig;
using Fx = ZVFightEffect;

// With four grades to each, the two powers cover 58 to 61 and 62 to 65; the ranges adjoin but
// don't overlap.
constexpr int protection = 58, unyielding = 62;  // the first of four grades
constexpr float dodgeDistance = 10, dodgeSeconds = 0.3f;

// The id alone isn't enough: an attack of another type may carry one and still doesn't count as a
// stunt here.
bool isStunt(const ZV_FightAttackReport& attack) {
    return attack.getAttackStunt() != 0 && attack.getAttackType() == attackType::stunt;
}

// Gathers setters from three sources: the hit itself, the attacker's power, and a loss of
// momentum. The momentum passed in must be the defender's value from before this report is
// applied.
EffectList sufferedBadges(const ZV_FightAttackReport& attack, const ZV_FightDefenseReport& report, int momentum) {
    EffectList badges =
        Rules::defense_effect_by_hit(report.getDefenseIsHit(), attack.getAttackStunt(), report.getDefenseBeStunt());
    // A null setter is kept out, because effect_buff_multi would spend an interval on it and show
    // nothing.
    if (const EffectSetter byPower = Rules::defense_effect_by_super_natural(attack.getNowSuperNatural()))
        badges.push_back(byPower);
    const bool drains = isStunt(attack) && attack.getAttackStunt() != stunt::sparesMomentumBadge &&
                        report.getDefenseMomentum() < momentum;
    // The rules may have listed this badge already; without the count it would float up twice. A
    // drop from 100 to 50 under a stunt adds it once, while the same drop under a plain attack
    // adds nothing here.
    if (drains && std::ranges::count(badges, &Fx::setMomentumDown) == 0) badges.push_back(&Fx::setMomentumDown);
    return badges;
}
}  // namespace

ZV_FightDefenseReport* ZV_FightRole::ownDefense() const {
    return stage_->fight().defense_report_by_role_id(info_->getRoleID());
}

// Shows what the attack did, waits for it, then goes on to defense_post. A fighter without a
// report ends its slot at once, because no later step would do it.
void ZV_FightRole::start_defense() {
    if (!stage_) return;
    ZV_FightDefenseReport* report = ownDefense();
    if (!report) return stage_->fight().slot_defense_end(this);
    // An attacker already at 0 health who did no harm gets no reaction, so defense_post follows
    // with no wait. Self-destruction also leaves the attacker at 0, but its blow still has to be
    // shown.
    const bool attackerFellFirst = attack().getAttackLeftHealth() == 0 && report->getDefenseHurt() == 0 &&
                                   attack().getAttackStunt() != stunt::selfDestruction;
    delay_call(attackerFellFirst ? 0 : defense_beattacked(*report), &ZV_FightRole::defense_post);
}

float ZV_FightRole::defense_beattacked(const ZV_FightDefenseReport& report) {
    showLastingMarks(report);
    showSufferedBadges(report);
    // A braced list is evaluated from left to right, so the hit or dodge starts before the power.
    // They then play side by side, and the longest sets the wait; the badges aren't counted in it.
    return std::max({report.getDefenseIsHit() ? takeHit(report) : dodge(), handle_defense_super_natural(report)});
}

// Each report restates the whole set of marks, so one that it no longer lists disappears here.
void ZV_FightRole::showLastingMarks(const ZV_FightDefenseReport& report) {
    natural_buff(report.getDefenseSuperNaturalBuff());
    effect_yinshen(Rules::is_yinshen_by_be_stunt(report.getDefenseBeStunt()));

    bool dizzy = false;
    Ids buffs;
    for (const int power : report.getDefenseSuperNaturalBuff()) {
        dizzy |= Rules::is_dizziness_by_super_natural(power);
        buffs.push_back(Rules::defense_stunt_by_super_natural(power));
    }
    for (const int stunt : report.getDefenseBeStunt()) {
        // The defender's own stunt never makes him dizzy. A stunt that does stun shows as
        // dizziness instead of an icon.
        const bool stuns = stunt != report.getDefenseStunt() && Rules::is_dizziness_by_be_stunt(stunt);
        dizzy |= stuns;
        if (!stuns) buffs.push_back(Rules::defense_stunt_by_be_stunt(stunt));
    }
    // Called even with an empty list, since that is what takes the old icons away. Zeros in the
    // list do no harm: stunt_buff skips them.
    stunt_buff_multi(buffs, face_);
    stunt_dizziness(dizzy);
}

void ZV_FightRole::showSufferedBadges(const ZV_FightDefenseReport& report) {
    EffectList badges = sufferedBadges(attack(), report, info_->getMomentum());
    const int power = info_->getSuperNatural();
    // The power's name appears only if it really held off a loss, that is, if a badge was there to
    // erase.
    if (Rules::keepsMomentum(power) && std::erase(badges, &Fx::setMomentumDown) > 0) natural_stunt_text(power, false);
    effect_buff_multi(badges);
}

// Plays the "target" part of the attacker's stunt on the defender, laid out for the direction
// opposite to his own. Answers 0 for a plain attack, so it adds nothing to the wait.
float ZV_FightRole::showStuntOnTarget() {
    return isStunt(attack()) ? stunt_normal(attack().getAttackStunt(), "target", !face_) : 0;
}

// Aside and back take 2 × 0.3 = 0.6 times battleSpeed, just what effect_buff answers for the
// badge. Lengthen one without the other and the wait no longer covers the move.
float ZV_FightRole::dodge() {
    MoveBy* aside = MoveBy::create(dodgeSeconds * battleSpeed(), {face_ ? -dodgeDistance : dodgeDistance, 0});
    run(Sequence::create({aside, aside->reverse()}));
    return std::max({effect_buff(&Fx::setDodgeNormal), showStuntOnTarget()});
}

// A block hides a critical hit: only the first branch that applies is shown. The critical badge
// floats over the attacker, not over the one who was hit.
float ZV_FightRole::takeHit(const ZV_FightDefenseReport& report) {
    if (report.getDefenseIsBlock()) {
        effect_buff(&Fx::setWithstand);
    } else if (report.getDefenseIsCritical()) {
        if (ZV_FightRole* attacker = attack().getAttacker()) attacker->effect_buff(&Fx::setCritNormal);
        stage_->effect_shock();
    }
    const float seconds = std::max({showStuntOnTarget(), effect_normal("beattacked")});
    // The number is the damage made negative, in 64 bits because negating the smallest int would
    // overflow. The health comes from the report and isn't worked out from the damage.
    effect_hurt(withinInt(0LL - report.getDefenseHurt()), report.getDefenseLeftHealth());
    return seconds;
}

// Only the shock wave answers a length; for other powers the names and glows run without holding
// up the chain.
float ZV_FightRole::handle_defense_super_natural(const ZV_FightDefenseReport& report) {
    const EffectText power(report.getDefenseNowSuperNatural());
    const int id = power.kind();
    natural_stunt_text(id, false);
    if (isOneOf(id, {25, 26, 29, 30}) && getParent()) {
        const Size place = getParent()->getContentSize();
        return playOnce(getParent(), "特效_神通_震荡波幻化.plist", {place.width / 2, place.height / 2},
                        {.anchor = bottomCenter, .scale = 2});
    }
    if (!isGradeOf(id, protection) && !isGradeOf(id, unyielding)) return 0;
    const BattleField::Roles reached = stage_->field().named(power.from(1));
    if (isGradeOf(id, unyielding))
        for (ZV_FightRole* role : reached) role->effect_exclusive_gangyibuqu();
    // The second name is shown only when the power reached somebody on the field.
    if (!reached.empty()) natural_stunt_text(id, true);
    return 0;
}

void ZV_FightRole::fall(float seconds) {
    die(&ZV_FightRole::block_defense_post, seconds);
}

// Looks the report up again, as this step runs later than start_defense. A fallen fighter leaves
// without ending the slot; block_defense_post does that after the fade. Momentum is stored only
// now because showSufferedBadges compares against the old value.
void ZV_FightRole::defense_post() {
    const ZV_FightDefenseReport* report = ownDefense();
    if (report && report->getDefenseLeftHealth() == 0) return fall();
    if (report) effect_momentum(report->getDefenseMomentum());
    stage_->fight().slot_defense_end(this);
}

void ZV_FightRole::block_defense_post() {
    setVisible(false);
    if (const ZV_FightDefenseReport* report = ownDefense()) effect_momentum(report->getDefenseMomentum());
    // The death is announced before the slot ends, so whatever the end of the slot sets off comes
    // after it.
    stage_->inform_dead(this);
    stage_->fight().slot_defense_end(this);
}

}  // namespace Zelvan
