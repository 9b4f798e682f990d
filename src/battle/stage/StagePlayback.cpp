// One fight after the other: a wait, the attack, the defences and add-ons, then the healths that the server says.
#include "UI/Panels.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/ZV_FightRoleInfo.h"
#include "battle/rules/StuntIds.h"
#include "battle/rules/ZV_FightConfig.h"
#include "battle/stage/ZV_FightStage.h"
#include "battle/strip/ZV_FightMeta.h"
#include "core/Callbacks.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "game/ZVCommonFunctions.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr float firstWait = 1.4f, nextWait = 0.3f;
constexpr char bossWithoutWounds[] = "BossBaoNuJiuYing";

bool isAlive(ZV_FightRole* role) {
    return role && role->isAlive();
}
}  // namespace

void ZV_FightStage::laterInThisFight(float seconds, std::function<void()> step) {
    fightClock_->run(Sequence::create({Delay::create(seconds), callClosure(std::move(step))}));
}

// The beginning of a fight

void ZV_FightStage::play_next_fight() {
    do {
        fightClock_->stopAllActions();
        dues_ = {};
        if (isPlayedOut()) return fight_stop();
        ++fightIndex_;
        parse_fight_data();
        delays_.revive = 0;
        enterBout();
    } while (!beginFight());
}

// A last bout may have nothing but pearls; they play in an empty fight behind the last.
bool ZV_FightStage::isPlayedOut() const {
    const bool isOver = fightIndex_ >= course_.lastFight() && boutIndex_ >= course_.lastBout();
    return !isPlaying_ || isOver || result() == Result::preload;
}

void ZV_FightStage::parse_fight_data() {
    Dictionary* fight = fightIndex_ <= course_.lastFight() ? course_.fights()[fightIndex_].get() : nullptr;
    attack_->clear();
    attack_->parse(fight);
    leftHealths_ = leftHealthsOf(fight);

    defences_.clear();
    for (const auto& entry : recordsOf(fight, "be_fight_list")) {
        ZV_FightDefenseReport* defence = ZV_FightDefenseReport::object();
        defence->parse(entry.get());
        if (!defence->getDefender()) continue;
        const auto earlier = std::ranges::find(defences_, defence->getDefender(), &ZV_FightDefenseReport::getDefender);
        if (earlier == defences_.end())
            defences_.emplace_back(defence);
        else
            *earlier = defence;
    }
}

ZV_FightDefenseReport* ZV_FightStage::defense_report_by_role_id(int roleId) const {
    for (const auto& defence : defences_)
        if (defence->getDefender()->getInfo()->getRoleID() == roleId) return defence.get();
    return nullptr;
}

void ZV_FightStage::enterBout() {
    if (boutIndex_ == current_bout_index()) return;
    boutIndex_ = current_bout_index();
    statusStrip_->notify_bout_elapse(boutIndex_);
    pearlsPending_ = true;
}

// False for a fight of which there is nothing to see.
bool ZV_FightStage::beginFight() {
    ZV_FightRole* attacker = attack_->getAttacker();
    const bool isAttack = attacker && ZV_FightConfig::need_fight(attack_.get(), defences_);
    const bool hasPearls = (attacker || pearlsPending_) && !course_.pearlsOf(boutIndex_).empty();
    if (!isAttack && !hasPearls) {
        delays_.substitute = 0;
        dues_.isOn = true;
        return fellTheDead();
    }

    dues_ = {.isOn = true, .hit = attacker != nullptr, .attack = attacker != nullptr};
    if (!isAttack) {
        attack_pearl();
        return true;
    }
    const bool isEntering = attacker->getIsTibu() && attacker->getInStage() && delays_.substitute > 0;
    if (!attacker->isVisible() && !isEntering) push_player_to_front(attacker);

    const Delays delays = std::exchange(delays_, {});
    const float wait = (fightIndex_ == 0 ? firstWait : nextWait) + delays.revive + delays.substitute + delays.reborn +
                       delays.shockWave;
    laterInThisFight(wait * speed_, [this, attacker] {
        if (dues_.attack) attacker->start_attack();
    });
    return true;
}

// What the actors tell

void ZV_FightStage::slot_can_defense() {
    if (!std::exchange(dues_.hit, false)) return;
    for (const auto& defence : defences_)
        if (defence->getDefender()->getInStage()) dues_.defenders.insert(defence->getDefender());

    ZV_FightRole* attacker = attack_->getAttacker();
    const int addons = attacker->getInStage() ? int(attack_->getAttackAddonItem().size()) : 0;
    if (addons > 0) {
        dues_.addons = addons;
        playNextAddon();
    } else if (attacker->getInStage() && defences_.empty() && attack_->getAttackStunt() == stunt::teamBlessing) {
        dues_.addons = 1;
        attacker->handle_special_stunt(stunt::teamBlessing);
    }
    for (const auto& defence : Defences(defences_))
        if (dues_.defenders.contains(defence->getDefender())) defence->getDefender()->start_defense();
    check_end_condition();
}

void ZV_FightStage::playNextAddon() {
    const Records& addons = attack_->getAttackAddonItem();
    attack_->getAttacker()->handle_addon_item(addons[addons.size() - dues_.addons].get());
}

void ZV_FightStage::slot_addon_end() {
    if (dues_.addons == 0) return;
    if (--dues_.addons > 0) return playNextAddon();
    check_end_condition();
}

void ZV_FightStage::slot_attack_end() {
    dues_.attack = false;
    check_end_condition();
}

void ZV_FightStage::slot_defense_end(ZV_FightRole* defender) {
    dues_.defenders.erase(defender);
    check_end_condition();
}

// Nobody waits for one who has left the field. The fight goes on a frame later, since this is the middle of a step.
void ZV_FightStage::excuse(ZV_FightRole* role) {
    if (!dues_.isOn) return;
    dues_.defenders.erase(role);
    if (role == attack_->getAttacker())
        goOnWithoutAttacker();
    else
        laterInThisFight(0, [this] { check_end_condition(); });
}

void ZV_FightStage::goOnWithoutAttacker() {
    dues_.attack = false;
    dues_.addons = 0;
    laterInThisFight(0, [this] {
        if (dues_.hit && !dues_.pearls)
            slot_can_defense();
        else
            check_end_condition();
    });
}

// The end of a fight

void ZV_FightStage::check_end_condition() {
    if (dues_.areSettled() && !fellTheDead()) play_next_fight();
}

// The healths that the server says. True while somebody falls whom no step of the fight has felled, as by the blow that
// struck his neighbour.
bool ZV_FightStage::fellTheDead() {
    showHealths(leftHealths_);
    for (const auto& [roleId, health] : leftHealths_)
        if (ZV_FightRole* role = playerById(roleId); role && !role->isAlive() && role->getInStage())
            if (role->isVisible() && dues_.defenders.insert(role).second) role->fall();
    return !dues_.defenders.empty();
}

void ZV_FightStage::showHealth(ZV_FightRole* role, int health) {
    ZV_FightRoleInfo* info = role->getInfo();
    info->setRoleHealth(info->getRoleSign().starts_with(bossWithoutWounds) ? info->getRoleMaxHealth() : health);
    role->update_role_health_progress();
}

void ZV_FightStage::showHealths(const Healths& healths) {
    for (const auto& [roleId, health] : healths)
        if (ZV_FightRole* role = playerById(roleId)) showHealth(role, health);
}

// The end of a report

void ZV_FightStage::event_skip() {
    if (isLoading_ || !isPlaying_) return;
    for (const auto& [id, role] : players_) role->stop();
    showOutcome();
    fight_stop();
}

// The field as the battle leaves it, to be seen behind the result.
void ZV_FightStage::showOutcome() {
    dues_ = {};
    showHealths(course_.finalHealths());
    for (const auto& [id, role] : Players(players_)) {
        ZV_FightRole* occupant = occupantOf(role->getInfo()->getRolePosition(), role->getFace());
        if (!isAlive(role.get()))
            role->setVisible(false);
        else if (occupant == role.get() || (!role->getIsYuanYing() && !isAlive(occupant)))
            takePlace(role.get());
    }
}

void ZV_FightStage::fight_stop() {
    stopAllActions();
    fight_stop(true);
}

void ZV_FightStage::fight_stop(bool showResult) {
    isPlaying_ = false;
    fightIndex_ = boutIndex_ = -1;
    fightClock_->stopAllActions();
    dues_ = {};
    delays_ = {};
    closePanel(panel::tipFightRole);
    closePanel(panel::tipRedDrug);
    ZVCommonFunctions::clean_all_cache();

    if (set_next_war_result())
        fight_start();
    else if (showResult)
        show_fight_result();
}

void ZV_FightStage::fight_replay() {
    waveIndex_ = -1;
    set_next_war_result();
    fight_start();
}

}  // namespace Zelvan
