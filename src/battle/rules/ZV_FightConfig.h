// How stunts and supernatural powers look in a battle. The server has decided the outcome; these rules only decide what
// is shown of it. An id that no table names gives 0, nothing or false.
//
// A buff is the id of the stunt whose animation stays on a role. A be-stunt is a stunt that acts on a role.
#pragma once

#include "battle/report/ZV_FightDefenseReport.h"

#include <string>
#include <vector>

namespace Zelvan {

class ZVFightEffect;
class ZV_FightAttackReport;

using EffectSetter = void (ZVFightEffect::*)();  // &ZVFightEffect::setAttackUp
using EffectList = std::vector<EffectSetter>;    // shown one after another

class ZV_FightConfig {
public:
    using Ids = std::vector<int>;
    ZV_FightConfig() = delete;

    // Buffs.
    static int attack_buff_by_stunt(int stunt);
    static int defense_stunt_by_be_stunt(int beStunt);
    static int defense_stunt_by_super_natural(int power);

    // Badges: on the attacker, on those whom an add-on event reaches, on a defender.
    static EffectList attack_effect_by_stunt(int stunt, const Ids& beStunts);
    static EffectList all_effect_by_stunt(int stunt);
    static EffectList defense_effect_by_hit(bool hit, int stunt, const Ids& beStunts);
    static EffectSetter defense_effect_by_super_natural(int power);

    // What is played.
    static bool need_fight(const ZV_FightAttackReport* attack, const Defences& defences);
    static bool need_move(int attackType, int stunt, int leftHealth, int job);
    static bool need_fire(int stunt, int leftHealth, int defences, int addons, const std::string& teamBuff);

    // The attacker's own damage shows before he strikes, or with the hit. Of the open stage's current attack.
    static bool is_self_hurt_pre();
    static bool is_self_hurt_post();
    static bool is_dizziness_by_self_hurt();

    // Stunned, invisible, with after-images.
    static bool is_dizziness_by_be_stunt(int beStunt);
    static bool is_dizziness_by_super_natural(int power);
    static bool is_yinshen_by_stunt(int stunt);
    static bool is_yinshen_by_be_stunt(const Ids& beStunts);
    static bool is_huanying_by_stunt(int stunt);

    // Whoever has such a power loses no momentum, and shows its name instead.
    static bool keepsMomentum(int power);

    // The records of the powers by id; autoreleased, null when a file is missing.
    static Dictionary* mapRoleSuperNatural();
    static Dictionary* mapExclusiveSupernatural();

    // Unused.
    // Stunt 226, the only one that has any, shows its badge by the hit already.
    static EffectList defense_effect_by_attacker_stunt() { return {}; }
    static bool is_huanying_by_be_stunt(int stunt) { return is_huanying_by_stunt(stunt); }
};

}  // namespace Zelvan
