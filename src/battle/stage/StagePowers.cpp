// Deaths and what follows them, revivals, and the powers that strike a whole side.
#include "UI/Build.h"
#include "battle/Steps.h"
#include "battle/ZVFightEffect.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/Amounts.h"
#include "battle/report/EffectText.h"
#include "battle/report/ZV_FightRoleInfo.h"
#include "battle/rules/StuntIds.h"
#include "battle/stage/ZV_FightStage.h"
#include "battle/strip/ZV_FightMeta.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "scene/Effects.h"

namespace Zelvan {

namespace {
constexpr int substitutesMark = 6;        // on the status strip
constexpr char avenger[] = "HuangFeiHu";  // he grows stronger with each friend who falls
constexpr float shockWavePause = 0.2f, thunderDelay = 1;
constexpr int frontmost = std::numeric_limits<int>::max();

bool raisesSoul(int power) {
    return isOneOf(power, {27, 28, 31, 32});
}

bool isShockWave(int power) {
    return isOneOf(power, {25, 26, 29, 30});
}

int healthOf(ZV_FightRole* role) {
    return role->getInfo()->getRoleHealth();
}

int positionOf(ZV_FightRole* role) {
    return role->getInfo()->getRolePosition();
}

float playOnSide(const Formations& formations, bool left, const char* plist, const EffectLook& look) {
    Node* place = formations.at(Formations::middle, left);
    return playOnce(place, plist, {place->getContentSize().width / 2, place->getContentSize().height / 2}, look);
}
}  // namespace

// Deaths

void ZV_FightStage::inform_dead(ZV_FightRole* role) {
    if (!isPlaying_ || !role->getInStage()) return;
    statusStrip_->notify_player_dead(role);
    for (ZV_FightRole* ally : players_by_place(role->getFace(), true))
        if (ally->isVisible() && ally->getRoleSign().find(avenger) != std::string::npos)
            ally->effect_buff(&ZVFightEffect::setAttackUp);
    if (!playLastPowers(role) && !role->getIsTibu()) bringSubstitutes(role);
}

// True when the place is a soul's and no substitute's. One blow may fell several, each with a text of his own.
bool ZV_FightStage::playLastPowers(ZV_FightRole* dead) {
    const int roleId = dead->getInfo()->getRoleID();
    for (const std::string& text : attack_->getAttackOtherSuperNatural()) {
        const EffectText power(text);
        if (!raisesSoul(power.kind()) || power[1] != roleId) continue;
        post_effect_super_natural(dead, power);
        return true;
    }
    const ZV_FightDefenseReport* defence = defense_report_by_role_id(roleId);
    const EffectText power(defence ? defence->getDefenseNowSuperNatural() : "");
    if (isShockWave(power.kind())) post_effect_yuan_shen_gong_ji(dead, power);
    if (raisesSoul(power.kind())) post_effect_super_natural(dead, power);
    return raisesSoul(power.kind());
}

void ZV_FightStage::bringSubstitutes(ZV_FightRole* dead) {
    for (const auto& [id, role] : Players(players_)) {
        const bool isWaiting = role->getIsTibu() && !role->getInStage() && healthOf(role.get()) > 0;
        if (!isWaiting || placeOf(role.get()) != placeOf(dead)) continue;
        push_player_to_front(role.get());
        statusStrip_->del_by_type(substitutesMark, role->getFace());
    }
}

// The text names the dead role, the soul's id and its health. The soul holds the place until he attacks again.
void ZV_FightStage::post_effect_super_natural(ZV_FightRole* dead, const EffectText& soul) {
    if (soul.size() < 5 || soul[1] != dead->getInfo()->getRoleID()) return;
    Dictionary* role = autoreleased(dead->getClassRoleInfo()->copy());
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
    effect_reborn(load_player_single(role, "role_", dead->getFace()));
}

float ZV_FightStage::wound(ZV_FightRole* role, int damage) {
    return role->effect_hurt(withinInt(0LL - damage), healthAfter(healthOf(role), damage));
}

// Only when the server's own table agrees.
void ZV_FightStage::fellIfDead(ZV_FightRole* role, int health, const Healths& leftHealths, float seconds) {
    const auto told = leftHealths.find(role->getInfo()->getRoleID());
    if (health > 0 || (told != leftHealths.end() && told->second != 0) || !role->getInStage()) return;
    if (dues_.defenders.insert(role).second) role->fall(seconds);
}

// Revivals

float ZV_FightStage::inform_fuhuo(int monsterId) {
    ZV_FightRole* reviver = playerById(monsterId);
    if (!reviver) reviver = playerById(withinInt(0LL - monsterId));
    if (!reviver || healthOf(reviver) == 0 || !reviver->getInStage()) return 0;

    std::vector<int> fallen;
    for (const auto& [id, role] : players_) {
        if (role->getFace() != reviver->getFace() || role->getIsTibu() || healthOf(role.get()) != 0) continue;
        ZV_FightRole* occupant = occupantOf(positionOf(role.get()), role->getFace());
        if (occupant && healthOf(occupant) == 0) fallen.push_back(id);
    }
    if (fallen.empty()) return 0;

    const auto revive = [this, fallen] {
        for (const int id : fallen) {
            ZV_FightRole* role = playerById(id);
            if (!role) continue;
            push_player_to_front(role);
            role->reset();
        }
    };
    delays_.revive = reviver->effect_normal("attack");
    run(Sequence::create({Delay::create(delays_.revive), callClosure(revive)}));
    return delays_.revive;
}

// Strikes: their texts go on with pairs of role and damage.

void ZV_FightStage::post_effect_yuan_shen_gong_ji(ZV_FightRole* source, const EffectText& wave) {
    if (wave.size() < 4) return;
    BattleSteps step(this);
    for (const auto& [roleId, damage] : wave.pairsFrom(2)) {
        ZV_FightRole* role = playerById(roleId);
        if (!role) continue;
        step.add(wound(role, damage));
        fellIfDead(role, healthOf(role), leftHealths_, step.longest());
    }
    delays_.shockWave = shockWavePause + playOnSide(formations_, !source->getFace(), "特效_神通_震荡波炸开.plist",
                                                    {.anchor = {0.5f, 0.2f}, .scale = 2});
}

float ZV_FightStage::effect_leishenjianglin(bool left, const EffectText& strike) {
    const float seconds = playOnSide(formations_, left, "特效_神通_雷神降临.plist",
                                     {.anchor = {0.5f, 0.3f}, .scale = 2, .zOrder = frontmost});
    if (seconds <= 0 || strike.size() % 2 == 0) return seconds;

    BattleSteps step(this, seconds);
    for (const auto& [roleId, damage] : strike.pairsFrom(1)) {
        const Ref<ZV_FightRole> role = playerById(roleId);
        if (!role) continue;
        laterInThisFight(thunderDelay, [this, role, damage = damage] { wound(role.get(), damage); });
        step.add(thunderDelay);
        fellIfDead(role.get(), healthAfter(healthOf(role.get()), damage), leftHealths_, step.longest());
    }
    return step.longest();
}

}  // namespace Zelvan
