// Deaths and what follows them, revivals, and the powers that strike a whole side.
#include "UI/PlaceAt.h"
#include "battle/Steps.h"
#include "battle/ZVFightEffect.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/Amounts.h"
#include "battle/report/EffectText.h"
#include "battle/rules/StuntIds.h"
#include "battle/stage/ZV_FightStage.h"
#include "battle/strip/ZV_FightMeta.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/Show.h"
#include "scene/Effects.h"

namespace Zelvan {

namespace {
constexpr int substitutesMark = 6;        // on the status strip
constexpr char avenger[] = "HuangFeiHu";  // he grows stronger with each friend who falls
// Both are added to or counted within an effect: the first lengthens the wait after the burst, the
// second holds back the wounds until the thunder has been on show for a second.
constexpr float shockWavePause = 0.2f, thunderDelay = 1;
constexpr EffectLook risingFromGround{.anchor = bottomCenter, .scale = 2};
constexpr float rebornPause = 0.2f;
// Shares of the whole time in which the newcomer stays hidden behind the effect. What is left of a
// rebirth is spent on fading in; after an entrance he appears at once.
constexpr float unseenShareOfRebirth = 0.6f, unseenShareOfEntrance = 0.9f;
constexpr int frontmost = std::numeric_limits<int>::max();

// No kind is in both this set and that of isShockWave, so one text either raises a soul or strikes
// the other side.
bool raisesSoul(int power) {
    return isOneOf(power, {27, 28, 31, 32});
}

bool isShockWave(int power) {
    return isOneOf(power, {25, 26, 29, 30});
}

// Anchors the effect to the middle place of the side and returns its length. Callers take zero or
// less to mean that nothing was played.
float playOnSide(const BattleField& field, bool left, const char* plist, const EffectLook& look) {
    Node* place = field.placeAt(BattleField::middle, left);
    return playOnce(place, plist, middleOf(place), look);
}
}  // namespace

// Deaths

void ZV_FightStage::inform_dead(ZV_FightRole* role) {
    // A role who isn't in the stage, such as a substitute still waiting, sets off none of what
    // follows.
    if (!isPlaying_ || !role->getInStage()) return;
    statusStrip_->notify_player_dead(role);
    // The avenger is found by a part of his role sign, so a longer sign that contains the name
    // counts too. Hidden allies get no rise in attack.
    for (ZV_FightRole* ally : field_->players_by_place(role->getFace(), true))
        if (ally->isVisible() && ally->getRoleSign().find(avenger) != std::string::npos)
            ally->effect_buff(&ZVFightEffect::setAttackUp);
    // The last powers come first even for a substitute, since a soul would take the place. Only if
    // no soul does, and the dead role was no substitute himself, may a substitute step in.
    if (!playLastPowers(role) && !role->getIsTibu()) bringSubstitutes(role);
}

// True when the place is a soul's and no substitute's. One blow may fell several, each with a text of his own.
bool ZV_FightStage::playLastPowers(ZV_FightRole* dead) {
    const int roleId = dead->getInfo()->getRoleID();
    // The attack's own texts are searched first. Those of other victims are passed over by the
    // role id at index 1, and the first match ends the search.
    for (const std::string& text : fight_->getCurrentAttack()->getAttackOtherSuperNatural()) {
        const EffectText power(text);
        if (!raisesSoul(power.kind()) || power[1] != roleId) continue;
        post_effect_super_natural(dead, power);
        return true;
    }
    // Nothing in the attack named him, so his own defence report is asked; he may have none.
    const ZV_FightDefenseReport* defence = fight_->defense_report_by_role_id(roleId);
    const EffectText power(defence ? defence->getDefenseNowSuperNatural() : "");
    // A shock wave leaves the place free, so it doesn't count in the result and a substitute may
    // still follow it.
    if (isShockWave(power.kind())) post_effect_yuan_shen_gong_ji(dead, power);
    if (raisesSoul(power.kind())) post_effect_super_natural(dead, power);
    return raisesSoul(power.kind());
}

void ZV_FightStage::bringSubstitutes(ZV_FightRole* dead) {
    for (const auto& [id, role] : field_->getPlayers()) {
        // Waiting means a substitute who is alive and has not yet entered. He steps in only for
        // the place that he shares with the dead role.
        const bool isWaiting = role->getIsTibu() && !role->getInStage() && role->isAlive();
        if (!isWaiting || field_->placeOf(role.get()) != field_->placeOf(dead)) continue;
        push_player_to_front(role.get());
        statusStrip_->del_by_type(substitutesMark, role->getFace());
    }
}

// The text names the dead role, the soul's id and its health. The soul holds the place until he attacks again.
void ZV_FightStage::post_effect_super_natural(ZV_FightRole* dead, const EffectText& soul) {
    // The size is checked before any index is read, and a text meant for another role is dropped.
    if (soul.size() < 5 || soul[1] != dead->getInfo()->getRoleID()) return;
    // The soul is built from a copy of the dead role's record, so the changes below don't touch
    // the record that the dead role still holds.
    Dictionary* role = autoreleased(dead->getClassRoleInfo()->copy());
    // Health and its maximum come from the same number, so the soul starts with a full bar: with
    // 300 at index 3 it has 300 of 300. It has no momentum, stunt or power of its own.
    const Member changes[] = {{"role_id", box(soul[2])},
                              {"role_health", box(soul[3])},
                              {"role_max_health", box(soul[3])},
                              {"momentum", box(0)},
                              {"stunt", box(0)},
                              {"super_natural", box(0)},
                              {"is_yuanying", box(true)},
                              {"in_stage", box(true)},
                              {"role_name", box("元婴")},
                              {"role_sign", box("YuanYing")}};
    for (const Member& change : changes) role->set(change.value, change.key);
    ZV_FightRole* reborn = field_->load_player_single(role, "role_", dead->getFace());
    reborn->setStage(this);
    effect_reborn(reborn);
}

// Revivals

float ZV_FightStage::inform_fuhuo(int monsterId) {
    ZV_FightRole* reviver = field_->playerById(monsterId);
    // The reviver may be kept under the negated id: 12 is looked for as 12, then as -12. The
    // subtraction is done in long long because the lowest int has no positive counterpart.
    if (!reviver) reviver = field_->playerById(withinInt(0LL - monsterId));
    if (!reviver || !reviver->isAlive() || !reviver->getInStage()) return 0;

    std::vector<int> fallen;
    for (const auto& [id, role] : field_->getPlayers()) {
        if (role->getFace() != reviver->getFace() || role->getIsTibu() || role->isAlive()) continue;
        // Only a place whose occupant is dead as well is given back. A living substitute or soul
        // who has taken it since keeps it, and the fallen role stays down.
        const ZV_FightRole* occupant = field_->occupantOf(role.get());
        if (occupant && !occupant->isAlive()) fallen.push_back(id);
    }
    if (fallen.empty()) return 0;

    // The closure keeps ids and not pointers, because it runs after the reviver's motion and a
    // role may have left the field by then.
    const auto revive = [this, fallen] {
        for (const int id : fallen) {
            ZV_FightRole* role = field_->playerById(id);
            if (!role) continue;
            push_player_to_front(role);
            role->reset();
        }
    };
    // The motion's length is both the wait before the revival and the result, so the caller knows
    // when the fallen begin to rise. Zero means that there was nobody to revive or no one able to
    // do it.
    delays_.revive = reviver->effect_normal("attack");
    run(Sequence::create({Delay::create(delays_.revive), callClosure(revive)}));
    return delays_.revive;
}

// Entrances

void ZV_FightStage::push_player_to_front(ZV_FightRole* role) {
    // Asked before takePlace, so that it tells how the role stood when he was called. If takePlace
    // then fails and he wasn't waiting, nothing is played.
    const bool wasWaiting = role->getIsTibu() && !role->getInStage();
    if (field_->takePlace(role))
        effect_return(role);
    else if (wasWaiting)
        effect_substitute(role);
}

// He lives again, with the health that his attack says.
void ZV_FightStage::effect_return(ZV_FightRole* role) {
    // The same left health serves as health and as maximum. It is written to a copy, which becomes
    // the role's record before he is reset from it.
    Dictionary* reborn = autoreleased(role->getClassRoleInfo()->copy());
    reborn->set(box(fight_->getCurrentAttack()->getAttackLeftHealth()), "role_health");
    reborn->set(box(fight_->getCurrentAttack()->getAttackLeftHealth()), "role_max_health");
    role->setClassRoleInfo(reborn);
    role->reset(reborn);
    effect_reborn(role);
}

// Shared by souls and revived roles. With an effect of 1.8 seconds the wait is 2.0: the role stays
// unseen for 1.2 and fades in over 0.8.
void ZV_FightStage::effect_reborn(ZV_FightRole* role) {
    Node* place = field_->placeOf(role);
    const Point at = middleOf(place) + Point(getFloatConfig("reborn_x"), getFloatConfig("reborn_y"));
    delays_.reborn = playOnce(place, "特效_神通_复活.plist", at, risingFromGround) + rebornPause;

    role->set_battle_stand();
    // He is made transparent before he is made visible, or he would flash up in full ahead of the
    // fade.
    role->setOpacity(0);
    role->setVisible(true);
    role->run(Sequence::create({Delay::create(delays_.reborn * unseenShareOfRebirth),
                                FadeIn::create(delays_.reborn * (1 - unseenShareOfRebirth))}));
}

void ZV_FightStage::effect_substitute(ZV_FightRole* role) {
    Node* place = field_->placeOf(role);
    const float seconds = playOnce(place, "特效_替补_上场.plist", {middleOf(place).x, 0}, risingFromGround);
    // Without an effect the entrance ends here: the delay keeps its former value and the strip
    // gets no notice.
    if (seconds <= 0) return;

    delays_.substitute = seconds;
    const int health = role->getInfo()->getRoleHealth();  // he may have been hit while the place was falling free
    role->reset();
    role->showHealth(health);
    // Hidden for nine tenths of the effect, 1.8 seconds out of 2, and then shown at a stroke.
    role->setVisible(false);
    role->run(Sequence::create({Delay::create(seconds * unseenShareOfEntrance), Show::create()}));
    statusStrip_->notify_tibu_play(role);
}

// Strikes: their texts go on with pairs of role and damage.

void ZV_FightStage::post_effect_yuan_shen_gong_ji(ZV_FightRole* source, const EffectText& wave) {
    // The pairs begin at index 2, so four numbers are the least that hold one pair.
    if (wave.size() < 4) return;
    BattleSteps step(this);
    for (const auto& [roleId, damage] : wave.pairsFrom(2)) {
        ZV_FightRole* role = field_->playerById(roleId);
        if (!role) continue;
        step.add(role->wound(damage));
        // The wound has already been dealt here. The fall waits for the longest wound so far, so a
        // role later in the list never falls sooner than an earlier one's wound allows.
        fight_->fellIfDead(role, fight_->getCurrentRolesLeftHealth(), step.longest());
    }
    // The burst is played on the side facing the source, and its length plus the pause is kept for
    // whoever waits on the wave.
    delays_.shockWave = shockWavePause + playOnSide(*field_, !source->getFace(), "特效_神通_震荡波炸开.plist",
                                                    {.anchor = {0.5f, 0.2f}, .scale = 2});
}

float ZV_FightStage::effect_leishenjianglin(bool left, const EffectText& strike) {
    const float seconds = playOnSide(*field_, left, "特效_神通_雷神降临.plist",
                                     {.anchor = {0.5f, 0.3f}, .scale = 2, .zOrder = frontmost});
    // One leading number and whole pairs make an odd count, such as 7 for three pairs. With an
    // even count the thunder is still seen, but nobody is wounded.
    if (seconds <= 0 || strike.size() % 2 == 0) return seconds;

    BattleSteps step(this, seconds);
    for (const auto& [roleId, damage] : strike.pairsFrom(1)) {
        // The reference keeps the role alive until the delayed wound has run.
        const Ref<ZV_FightRole> role = field_->playerById(roleId);
        if (!role) continue;
        fight_->later(thunderDelay, [role, damage = damage] { role->wound(damage); });
        step.add(thunderDelay);
        // Unlike in the shock wave, the wound is still to come at this moment, so its damage is
        // handed over with the health that is left.
        fight_->fellIfDead(role.get(), fight_->getCurrentRolesLeftHealth(), step.longest(), damage);
    }
    return step.longest();
}

}  // namespace Zelvan
