// The fight that is on: what the report says of it, and what its actors still owe to it. They tell how far they have
// come, and it is over when all have done their part and the dead have fallen.
#pragma once

#include "battle/report/ZV_FightAttackReport.h"
#include "battle/report/ZV_FightDefenseReport.h"
#include "engine/nodes/Node.h"

#include <functional>
#include <set>

namespace Zelvan {

class BattleField;

class Fight : public Node {
public:
    Fight(BattleField& field, std::function<void()> over);

    void parse_fight_data(Dictionary* fight);
    ZV_FightAttackReport* getCurrentAttack() const { return attack_.get(); }  // never null
    const Defences& getCurrentDefense() const { return defences_; }
    const Healths& getCurrentRolesLeftHealth() const { return leftHealths_; }
    ZV_FightDefenseReport* defense_report_by_role_id(int roleId) const;  // or null

    void begin(bool hasAttack);
    void attackAfter(float seconds);
    void end();                                             // drops what still waits
    void later(float seconds, std::function<void()> step);  // see BattleSteps

    // The pearls hold up the attack; it goes on with the attacker's attack_pre_super_natural.
    bool holdForPearls();  // false when they do already
    void goOnAfterPearls();

    // How far the actors have come.
    void slot_can_defense();
    void slot_attack_end();
    void slot_defense_end(ZV_FightRole* defender);
    void slot_addon_end();
    void excuse(ZV_FightRole* role);  // who has left the field

    // The healths that the server says. True while somebody falls whom no step of the fight has felled, as by the blow
    // that struck his neighbour.
    bool fellTheDead();
    // Only when the server's own table agrees.
    void fellIfDead(ZV_FightRole* role, const Healths& leftHealths, float seconds, int damageToCome = 0);

private:
    struct Dues {
        bool isOn = false;
        bool pearls = false;
        bool hit = false;     // the moment at which the defenders react
        bool attack = false;  // the attacker's last step
        int addons = 0;       // with the one that plays
        std::set<const ZV_FightRole*> defenders{};
    };

    void playNextAddon();
    void goOnWithoutAttacker();
    void check_end_condition();

    BattleField& field_;
    const std::function<void()> over_;
    const Ref<ZV_FightAttackReport> attack_;
    Defences defences_;
    Healths leftHealths_;
    Dues dues_;
};

}  // namespace Zelvan
