// The attacker's chain: team buff, the stage's pearls, a power, its own damage, the jump, the strike, a power, home.
#include "battle/Steps.h"
#include "battle/ZVFightEffect.h"
#include "battle/actors/Addons.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/Amounts.h"
#include "battle/report/EffectText.h"
#include "battle/rules/StuntIds.h"
#include "battle/stage/ZV_FightStage.h"
#include "core/Callbacks.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"

namespace Zelvan {

namespace {
using Rules = ZV_FightConfig;
using Fx = ZVFightEffect;

// The kind leads the attack's team buff text. Only the third reads further fields, in pairs: who
// gains momentum, then who loses it.
enum TeamBuff { teamHides = 1, teamAttackUp = 2, teamStealsMomentum = 3 };
constexpr int thunderGod = 54, healingGuard = 66, gamble = 70;  // the first of four grades
constexpr int blessingPercent = 10;
// attack_team_buff answers whether something was shown, not for how long, so its wait is fixed.
// The series hit holds the chain for a share of its length: 1 second of animation delays it by
// 0.22.
constexpr float teamBuffSeconds = 0.5f, seriesShare = 0.22f;

// Keeps only the kind of each text; the values behind it are dropped.
std::vector<int> otherPowersOf(const ZV_FightAttackReport& attack) {
    std::vector<int> powers;
    for (const std::string& text : attack.getAttackOtherSuperNatural()) powers.push_back(EffectText(text).kind());
    return powers;
}

// Powers and suffered stunts are translated by different rules but end in one list of defence
// stunts, which attack_self_hurt uses to take the buffs off.
std::vector<int> buffsOf(const ZV_FightAttackReport& attack) {
    std::vector<int> buffs;
    for (const int id : attack.getAttackSuperNaturalBuff()) buffs.push_back(Rules::defense_stunt_by_super_natural(id));
    for (const int id : attack.getAttackBeStunt()) buffs.push_back(Rules::defense_stunt_by_be_stunt(id));
    return buffs;
}

// Each by so much of his full health.
float healByShare(const BattleField::Roles& roles, int percent) {
    return longestOf(roles, [percent](ZV_FightRole& role) {
        // The product is formed in 64 bits: 300,000,000 health at 10 percent passes through
        // 3,000,000,000, too much for an int, before it becomes 30,000,000. Fractions are cut, so
        // 1,005 at 10 percent gives 100.
        return role.effect_hurt_back(withinInt(1LL * role.getInfo()->getRoleMaxHealth() * percent / 100));
    });
}
}  // namespace

// Entry of the chain. Each step starts its effects and names its successor in delay_call, so a
// step that ends without doing so or telling the stage halts the fight.
void ZV_FightRole::start_attack() {
    if (stage_) delay_call(attack_team_buff() ? teamBuffSeconds : 0, &ZV_FightRole::attack_pearl);
}

// The monsters' doing comes with the first attack against them. False when there is none.
bool ZV_FightRole::attack_team_buff() {
    const EffectText buff(attack().getAttackTeamBuff());
    BattleField::Roles enemies = stage_->field().players_by_place(!face_, true);
    // Figures hidden from view, such as an attacker who died in block_attack_post, must not
    // receive badges or buffs.
    std::erase_if(enemies, [](const ZV_FightRole* enemy) { return !enemy->isVisible(); });
    switch (buff.kind()) {
        case teamHides:
            for (ZV_FightRole* enemy : enemies) {
                enemy->effect_yinshen(true);
                enemy->stunt_buff(stunt::hiding, face_);
            }
            return true;
        case teamAttackUp: badgeOn(enemies, &Fx::setAttackUp); return true;
        case teamStealsMomentum:
            // Field 0 is the kind, so pairs start at 1: "3|12|15|13|16" lets 12 take from 15 and
            // 13 take from 16. A victim that is not on the field is passed over.
            for (int i = 1; i < buff.size(); i += 2) {
                badgeOn(stage_->field().named({buff[i]}), &Fx::setMomentumUp);
                if (ZV_FightRole* victim = stage_->field().playerById(buff[i + 1])) victim->loseAllMomentum();
            }
            return true;
        default: return false;
    }
}

// Runs on the victim, so face_ is the victim's own. The durations are ignored because the caller
// waits a fixed time.
void ZV_FightRole::loseAllMomentum() {
    effect_momentum(0);
    effect_buff(&Fx::setMomentumDown);
    stunt_normal(stunt::momentumTheft, "target", face_);
}

// The chain passes to the stage here; no delay names the next step, attack_pre_super_natural.
void ZV_FightRole::attack_pearl() {
    stage_->attack_pearl();
}

void ZV_FightRole::attack_pre_super_natural() {
    if (!stage_) return;
    const EffectText power(attack().getAttackNowSuperNatural());
    float wait = 0;
    // Only a gamble shows before the strike, and only if its text carries an outcome: 1 is the
    // upward badge, any other number the downward one.
    if (isGradeOf(power.kind(), gamble) && power.size() > 1)
        wait = std::max({effect_buff(power[1] == 1 ? &Fx::setAttackUp : &Fx::setAttackDown),
                         natural_stunt_text(power.kind(), true)});
    delay_call(wait, &ZV_FightRole::attack_self_hurt);
}

void ZV_FightRole::attack_self_hurt() {
    natural_buff(otherPowersOf(attack()));
    stunt_buff_multi_remove(buffsOf(attack()));

    // The rules decide whether the attacker's own damage shows now or in block_defence_can_start,
    // when the defence begins.
    float wait = Rules::is_self_hurt_pre() ? std::max({showSelfHurt(), effect_normal("beattacked")}) : 0;
    wait = std::max(wait, handle_series_attack(firstDefender()));

    // Compares the health the report leaves him with what he has at this point: 900 reported
    // against 750 gives 150. The 0LL widens the subtraction so that it cannot overflow an int.
    const int gain = withinInt(0LL + attack().getAttackLeftHealth() - info_->getRoleHealth());
    // Regeneration is shown here only when it is not the attack itself; for attacks of the stunt
    // type, strike shows the name.
    if (gain != 0 && attack().getAttackStunt() == stunt::regeneration &&
        attack().getAttackType() != attackType::stunt) {
        // A loss is shown as no gain: a difference of -40 heals by 0.
        wait = std::max({wait, effect_normal("attack"), effect_hurt_back(std::max(gain, 0))});
        effect_stunt_text(stunt::regeneration);
    }
    delay_call(wait, &ZV_FightRole::attack_move);
}

// A loss is a negative change: 30 from the attack and 20 from the power make -50.
float ZV_FightRole::showSelfHurt() {
    const int change = withinInt(0LL - attack().getAttackSelfHurt() - attack().getAttackSNSelfHurt());
    return effect_hurt(change, attack().getAttackLeftHealth());
}

// The badge rises over the attacker while the hit plays on the defender. Values other than 1 and
// 2, or no defender, cost no time.
float ZV_FightRole::handle_series_attack(ZV_FightRole* defender) {
    if (!defender || !isOneOf(attack().getAttackSeriesAttack(), {1, 2})) return 0;
    effect_buff(&Fx::setSeries);
    return seriesShare * defender->stunt_normal(stunt::seriesHit, "target", !defender->getFace());
}

// Null when there is no current defence; both callers test for it.
ZV_FightRole* ZV_FightRole::firstDefender() const {
    return current_defense() ? current_defense()->getDefender() : nullptr;
}

void ZV_FightRole::attack_move() {
    const int stunt = attack().getAttackStunt();
    // The role with this name stays in place whatever the rules say.
    const bool alwaysShoots = info_->getRoleName() == "后羿";
    const bool walks = !alwaysShoots && Rules::need_move(attack().getAttackType(), stunt,
                                                         attack().getAttackLeftHealth(), info_->getRoleJobID());
    const ZV_FightRole* target = firstDefender();
    float wait = 0;
    // Without a target, or when he is his own, he strikes from where he stands and the next step
    // follows with no wait.
    if (walks && target && target != this)
        wait = move_to(target->getInfo()->getRolePosition(), target->getFace(), stunt != stunt::selfDestruction);
    delay_call(wait, &ZV_FightRole::attack_fire);
}

void ZV_FightRole::attack_fire() {
    const bool fires = Rules::need_fire(attack().getAttackStunt(), attack().getAttackLeftHealth(),
                                        int(stage_->fight().getCurrentDefense().size()),
                                        int(attack().getAttackAddonItem().size()), attack().getAttackTeamBuff());
    const float seconds = fires ? strike() : 0;
    // Two timers run from the same moment. With attackTime_ 0.4 and a strike of 1 second, the
    // defence starts at 0.4 and the closing power at 1; with attackTime_ 1.5 or 0, both come at 1.
    // Without a strike both delays are 0, so the defence is still told.
    delay_call(hitMoment(seconds), &ZV_FightRole::block_defence_can_start);
    delay_call(seconds, &ZV_FightRole::attack_post_super_natural);
}

// Never after the strike's end, whatever the role's file says.
float ZV_FightRole::hitMoment(float strikeSeconds) const {
    return attackTime_ > 0 ? std::min(attackTime_, strikeSeconds) : strikeSeconds;
}

// Answers the length of the role's own animation; the stunt's length only delays the buff that
// follows it.
float ZV_FightRole::strike() {
    const int type = attack().getAttackType(), stunt = attack().getAttackStunt();
    stunt_dizziness(false);
    if (type == attackType::counter) effect_buff(&Fx::setBack);
    // The range test relies on the order of the attack types; a type outside it plays no animation
    // and takes 0 seconds.
    const float seconds = type >= attackType::plain && type <= attackType::stunt ? effect_normal("attack") : 0;

    float stuntSeconds = 0;
    if (type == attackType::stunt) {
        // A stunt that belongs to an addon shows only its name here, and its animation is left to
        // the addon.
        if (!ZV_FightAttackReport::stunt_in_addon(stunt)) stuntSeconds = stunt_normal(stunt, "attack", face_);
        effect_stunt_text(stunt);
    }
    // Unlike hitMoment, an attackTime_ of 0 means at once here, not at the end of the strike.
    delay_call(std::min(attackTime_, seconds), &ZV_FightRole::block_attack_check_effect);
    // The stunt's animation may outlast the fight.
    if (const int buff = Rules::attack_buff_by_stunt(stunt))
        run(Sequence::create({Delay::create(stuntSeconds), callClosure([this, buff] { stunt_buff(buff, face_); })}));
    return seconds;
}

void ZV_FightRole::block_attack_check_effect() {
    const int stunt = attack().getAttackStunt();
    const Ids& suffered = attack().getAttackBeStunt();
    effect_buff_multi(Rules::attack_effect_by_stunt(stunt, suffered));
    // Called with false as well, so an attacker whose stunts no longer hide him has the effect
    // switched off.
    effect_yinshen(Rules::is_yinshen_by_stunt(stunt) || Rules::is_yinshen_by_be_stunt(suffered));
    effect_huanying(Rules::is_huanying_by_stunt(stunt));
    natural_stunt_text(attack().getNowSuperNatural(), false);
}

void ZV_FightRole::block_defence_can_start() {
    // Counterpart of the early display in attack_self_hurt. The fight is told last, after the
    // attacker's own damage and dizziness have been started.
    if (Rules::is_self_hurt_post()) showSelfHurt();
    if (Rules::is_dizziness_by_self_hurt()) stunt_dizziness(true);
    stage_->fight().slot_can_defense();
}

// Without a power the chain goes straight on, with no timer in between.
void ZV_FightRole::attack_post_super_natural() {
    const EffectText power(attack().getAttackNowSuperNatural());
    if (power.empty()) return attack_post();
    delay_call(showPowerAfterStrike(power), &ZV_FightRole::attack_post);
}

// The id decides how the other fields are read. In 33 and its group field 1 is a percentage; in 41
// and its group the roles start at field 1; in 35 and its group field 1 is momentum and the roles
// start at 2, so "35|20|12|13" hands 20 to roles 12 and 13.
float ZV_FightRole::showPowerAfterStrike(const EffectText& power) {
    const int id = power.kind();
    const BattleField& field = stage_->field();
    if (isOneOf(id, {33, 34, 37, 38})) return healByShare(field.living(face_), power[1]);
    if (isOneOf(id, {41, 42, 45, 46})) return badgeOn(field.named(power.from(1)), &Fx::setAttackUp);
    if (isOneOf(id, {35, 36, 39, 40}))
        return longestOf(field.named(power.from(2)), [&](ZV_FightRole& role) {
            // Written straight to the role's data, without effect_momentum; only the badge is
            // shown.
            role.info_->setMomentum(role.info_->momentumWith(power[1]));
            return role.effect_buff(&Fx::setMomentumUp);
        });
    if (isGradeOf(id, thunderGod)) {
        // He is sent home before the effect plays; attack_post calls move_back again afterwards.
        move_back();
        return std::max({stage_->effect_leishenjianglin(!face_, power), natural_stunt_text(id, true)});
    }
    if (isGradeOf(id, healingGuard)) {
        BattleField::Roles others = field.living(face_);
        // He is healed himself, so the badge goes to the others only.
        std::erase(others, this);
        return std::max(
            {effect_hurt_back(power[1]), natural_stunt_text(id, true), badgeOn(others, &Fx::setHurtReduceUp)});
    }
    return 0;
}

// The fight hears of the attack's end once on either path: here for a survivor, or in
// block_attack_post after the death has played. Reporting before die would let it run on during
// the animation.
void ZV_FightRole::attack_post() {
    effect_momentum(attack().getAttackMomentum());
    stunt_buff_remove({stunt::oneTurnMark});
    if (attack().getAttackLeftHealth() == 0) return die(&ZV_FightRole::block_attack_post);
    move_back();
    stage_->fight().slot_attack_end();
}

// He is hidden before moving back so that the dead figure is not seen walking, and the stage
// learns of the death before the fight learns that the attack is over.
void ZV_FightRole::block_attack_post() {
    setVisible(false);
    move_back();
    stage_->inform_dead(this);
    stage_->fight().slot_attack_end();
}

void ZV_FightRole::handle_addon_item(Dictionary* addon) {
    // The effects start while the argument is evaluated; the delay then lasts as long as the
    // longest of them.
    if (stage_) delay_call(playAddon(*this, addon), &ZV_FightRole::addon_end);
}

void ZV_FightRole::handle_special_stunt(int stunt) {
    if (!stage_) return;
    // Any other stunt shows nothing, yet addon_end must still report back.
    if (stunt != stunt::teamBlessing) return delay_call(0, &ZV_FightRole::addon_end);
    // Taken once, so the buff and the healing reach the same roles. At 10 percent, a full health
    // of 2,500 gives back 250.
    const BattleField::Roles allies = stage_->field().living(face_);
    for (ZV_FightRole* ally : allies) ally->stunt_buff(stunt, face_);
    delay_call(healByShare(allies, blessingPercent), &ZV_FightRole::addon_end);
}

void ZV_FightRole::addon_end() {
    stage_->fight().slot_addon_end();
}

}  // namespace Zelvan
