/*
 * Keeps a list of what is still due in the current fight and ends the fight when nothing is left.
 * A fight is parsed first, then begin sets the dues, and the slot functions and excuse strike them
 * off as the actors report. These lead to check_end_condition, at once or a frame later, which
 * calls the callback only after the remaining dead have fallen too.
 */
#include "battle/stage/Fight.h"

#include "battle/actors/ZV_FightRole.h"
#include "battle/report/Amounts.h"
#include "battle/rules/StuntIds.h"
#include "battle/stage/BattleField.h"
#include "core/Callbacks.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

Fight::Fight(BattleField& field, std::function<void()> over)
    : field_(field), over_(std::move(over)), attack_(make<ZV_FightAttackReport>()) {}

void Fight::parse_fight_data(Dictionary* fight) {
    attack_->clear();
    attack_->parse(fight);
    leftHealths_ = leftHealthsOf(fight);

    defences_.clear();
    for (const auto& entry : recordsOf(fight, "be_fight_list")) {
        ZV_FightDefenseReport* defence = ZV_FightDefenseReport::object();
        defence->parse(entry.get());
        if (!defence->getDefender()) continue;
        // A later report on the same defender replaces the earlier one but keeps its place in the
        // order: A, B, A again gives the new A, then B. So nobody starts his defence twice.
        const auto earlier = std::ranges::find(defences_, defence->getDefender(), &ZV_FightDefenseReport::getDefender);
        if (earlier == defences_.end())
            defences_.emplace_back(defence);
        else
            *earlier = defence;
    }
}

ZV_FightDefenseReport* Fight::defense_report_by_role_id(int roleId) const {
    for (const auto& defence : defences_)
        if (defence->getDefender()->getInfo()->getRoleID() == roleId) return defence.get();
    return nullptr;
}

void Fight::begin(bool hasAttack) {
    // Replaces the whole record, so pearls, add-ons and defenders of the last fight are gone as
    // well.
    dues_ = {.isOn = true, .hit = hasAttack, .attack = hasAttack};
}

void Fight::attackAfter(float seconds) {
    later(seconds, [this] {
        // Asked when the time is up, since the attacker may have left during the wait.
        if (dues_.attack) attack_->getAttacker()->start_attack();
    });
}

void Fight::end() {
    // Steps given to later run as actions of this node, so this drops them all.
    stopAllActions();
    dues_ = {};
}

void Fight::later(float seconds, std::function<void()> step) {
    run(Sequence::create({Delay::create(seconds), callClosure(std::move(step))}));
}

bool Fight::holdForPearls() {
    // The first call sets the mark and gets true; a second one during the hold gets false.
    return dues_.isOn && !std::exchange(dues_.pearls, true);
}

void Fight::goOnAfterPearls() {
    dues_.pearls = false;
    ZV_FightRole* attacker = attack_->getAttacker();
    if (dues_.attack && attacker->getInStage())
        attacker->attack_pre_super_natural();
    else
        goOnWithoutAttacker();
}

// What the actors tell

void Fight::slot_can_defense() {
    // The hit counts once, so a repeated report changes nothing.
    if (!std::exchange(dues_.hit, false)) return;
    // All defenders are entered before anything is played. Otherwise the first one to finish could
    // find the list empty and end the fight.
    for (const auto& defence : defences_)
        if (defence->getDefender()->getInStage()) dues_.defenders.insert(defence->getDefender());

    ZV_FightRole* attacker = attack_->getAttacker();
    const int addons = attacker->getInStage() ? int(attack_->getAttackAddonItem().size()) : 0;
    if (addons > 0) {
        dues_.addons = addons;
        playNextAddon();
    } else if (attacker->getInStage() && defences_.empty() && attack_->getAttackStunt() == stunt::teamBlessing) {
        // Has neither add-ons nor defenders, so it is booked as one add-on, which slot_addon_end
        // strikes off.
        dues_.addons = 1;
        attacker->handle_special_stunt(stunt::teamBlessing);
    }
    // Walks a copy, and asks again for each defender whether he is still due, as an earlier step
    // may have excused him.
    for (const auto& defence : Defences(defences_))
        if (dues_.defenders.contains(defence->getDefender())) defence->getDefender()->start_defense();
    check_end_condition();
}

void Fight::playNextAddon() {
    const Records& addons = attack_->getAttackAddonItem();
    // Counts from the front: of three add-ons, 3 due gives index 0, 2 gives 1, and 1 gives 2.
    attack_->getAttacker()->handle_addon_item(addons[addons.size() - dues_.addons].get());
}

void Fight::slot_addon_end() {
    // An add-on may still report after goOnWithoutAttacker has cleared the count, which must not
    // fall below 0.
    if (dues_.addons == 0) return;
    if (--dues_.addons > 0) return playNextAddon();
    check_end_condition();
}

void Fight::slot_attack_end() {
    dues_.attack = false;
    check_end_condition();
}

void Fight::slot_defense_end(ZV_FightRole* defender) {
    dues_.defenders.erase(defender);
    check_end_condition();
}

// The fight goes on a frame later, since this is the middle of a step.
void Fight::excuse(ZV_FightRole* role) {
    if (!dues_.isOn) return;
    dues_.defenders.erase(role);
    if (role == attack_->getAttacker())
        goOnWithoutAttacker();
    else
        later(0, [this] { check_end_condition(); });
}

void Fight::goOnWithoutAttacker() {
    dues_.attack = false;
    dues_.addons = 0;
    later(0, [this] {
        // If the attacker left before his hit, the defenders react all the same. While pearls hold
        // the fight, nothing starts here; goOnAfterPearls takes it up.
        if (dues_.hit && !dues_.pearls)
            slot_can_defense();
        else
            check_end_condition();
    });
}

// The end

void Fight::check_end_condition() {
    const bool isSettled = dues_.isOn && !dues_.pearls && !dues_.hit && !dues_.attack && dues_.addons == 0;
    // fellTheDead comes last because it may add new dues. Each fall then has to be reported
    // through slot_defense_end, which leads back here.
    if (isSettled && dues_.defenders.empty() && !fellTheDead()) over_();
}

bool Fight::fellTheDead() {
    field_.showHealths(leftHealths_);
    for (const auto& [roleId, health] : leftHealths_)
        if (ZV_FightRole* role = field_.playerById(roleId); role && !role->isAlive() && role->getInStage())
            if (role->isVisible() && dues_.defenders.insert(role).second) role->fall();
    return !dues_.defenders.empty();
}

void Fight::fellIfDead(ZV_FightRole* role, const Healths& leftHealths, float seconds, int damageToCome) {
    const ZV_FightRoleInfo* info = role->getInfo();
    const auto told = leftHealths.find(info->getRoleID());
    const bool isDead = healthAfter(info->getRoleHealth(), damageToCome) == 0;
    // A role that the table does not name counts as agreed. If it gives him any health, such as
    // 12, he stays up even when his shown health has run out.
    if (!isDead || (told != leftHealths.end() && told->second != 0) || !role->getInStage()) return;
    if (dues_.defenders.insert(role).second) role->fall(seconds);
}

}  // namespace Zelvan
