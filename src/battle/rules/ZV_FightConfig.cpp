/*
 * Turns the server's ids into what is shown: a standing animation, a badge, or a yes or no on
 * whether a step is played. Nearly everything is a look-up in the number lists of this file, so
 * the same ids give the same answer at any moment. The three questions about the attacker's own
 * damage are different: they read the current attack of the open stage, so the report has to be
 * parsed first, and without a stage they answer false.
 */
#include "battle/rules/ZV_FightConfig.h"

#include "battle/Launch.h"
#include "battle/ZVFightEffect.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/rules/StuntIds.h"
#include "core/Tables.h"
#include "core/Values.h"

#include <algorithm>

namespace Zelvan {

namespace {
using Ids = ZV_FightConfig::Ids;
using Fx = ZVFightEffect;

template <class Value>
struct Row {
    Ids ids;
    Value value;
};
template <class Value>
using Table = std::vector<Row<Value>>;

// The first row that lists the id wins, so an id entered in two rows of one table would count only
// in the upper one. An unknown id gives the empty value of the type: 0 for a number, an empty list
// for badges.
template <class Value>
Value lookUp(const Table<Value>& table, int id) {
    for (const Row<Value>& row : table)
        if (std::ranges::count(row.ids, id) > 0) return row.value;
    return {};
}

// Of the first of the ids that has any.
EffectList firstEffects(const Table<EffectList>& table, const Ids& ids) {
    // The order of the ids decides, not that of the table. For be-stunts 5, 166, 199 in the table
    // of the defender's badges, 5 has none, 166 gives momentum and defence down, and 199 is no
    // longer asked.
    for (const int id : ids)
        if (EffectList effects = lookUp(table, id); !effects.empty()) return effects;
    return {};
}

// These strike nobody.
bool isCastOnOwnSide(int id) {
    return isOneOf(id, {42, stunt::phantom, stunt::hiding, 140, 183, stunt::teamBlessing});
}

// These throw damage back at whoever hits their owner, and stun him.
bool stunsAttacker(int id) {
    return isOneOf(id, {164, 200});
}

// Of the first defender; 0 without one.
int defendersStunt(const ZV_FightStage& stage) {
    const Defences& defences = stage.fight().getCurrentDefense();
    return defences.empty() ? 0 : defences.front()->getDefender()->getInfo()->getStunt();
}

// One missing file makes the whole result null, so a caller gets the complete set of names or
// none.
Dictionary* recordsByKey(std::initializer_list<const char*> files, const char* key) {
    Dictionary* records = Dictionary::create();
    for (const char* file : files) {
        Dictionary* table = gameTable(file);
        if (!table) return nullptr;
        for (const Entry& entry : entriesOf(table)) records->set(entry.value, textOf(entry.value, key));
    }
    return records;
}
}  // namespace

// Buffs

int ZV_FightConfig::attack_buff_by_stunt(int id) {
    // An id in the list stands for its own animation. 226 has none of its own here and borrows
    // that of 71.
    if (isOneOf(id, {33, 42, 43, 44, 45, 71, 72, 73, 106, 140, 148, 153, 163, 164, 183, 187, 199, 200})) return id;
    return id == 226 ? 71 : 0;
}

int ZV_FightConfig::defense_stunt_by_be_stunt(int id) {
    // Asked only for ids outside the list below: 58 shows the animation of 37 and 46 that of 45,
    // while 36 keeps its own and 5 gets 0.
    static const Table<int> borrowed = {{{58, 78}, 37}, {{46}, 45}, {{27, 34, 189}, 35}, {{226}, 71}};
    const bool hasItsOwn = isOneOf(id, {35,  36,  37,  40,  41,  42,  44,  45,  71,  72,  73,  106,
                                        148, 153, 162, 163, 164, 168, 185, 190, 198, 199, 200, 205});
    return hasItsOwn ? id : lookUp(borrowed, id);
}

// These powers share the animation that be-stunts 27, 34 and 189 borrow as well.
int ZV_FightConfig::defense_stunt_by_super_natural(int power) {
    return isOneOf(power, {3, 4, 7, 8}) ? 35 : 0;
}

// Badges

EffectList ZV_FightConfig::attack_effect_by_stunt(int id, const Ids& beStunts) {
    static const Table<EffectList> table = {
        {{8, 11, 73, 79, 83, 102, 107, 172, 194, 209}, {&Fx::setCritUp}},
        {{14, 86}, {&Fx::setHitUp}},
        {{71, 74, 105, 106, 153}, {&Fx::setBlockUp}},
        {{72}, {&Fx::setDodgeUp}},
        {{148, 187}, {&Fx::setAttackUp}},
        {{163, 199}, {&Fx::setDefenseUp}},
        {{169, 170, 171, 206, 207, 208}, {&Fx::setCritUp, &Fx::setHitUp}},
    };
    // A be-stunt from the same table already strengthens the attacker, and then the new stunt adds
    // no second badge. Stunt 8 shows critical up with be-stunt 5, but nothing with be-stunt 72.
    const bool isStrengthenedAlready = !firstEffects(table, beStunts).empty();
    return isStrengthenedAlready ? EffectList() : lookUp(table, id);
}

EffectList ZV_FightConfig::all_effect_by_stunt(int id) {
    static const Table<EffectList> table = {
        {{15}, {&Fx::setAttackUp}},
        {{39}, {&Fx::setMomentumUp}},
        {{100}, {&Fx::setDefenseUp}},
        {{228}, {&Fx::setDefenseUp, &Fx::setToughnessUp}},
    };
    return lookUp(table, id);
}

// The attacking stunt only decides whether there is a badge; which one comes from the be-stunts on
// the defender. Stunt 17 that hits a defender with be-stunt 199 shows attack down, not momentum
// down, and with no be-stunts it shows nothing.
EffectList ZV_FightConfig::defense_effect_by_hit(bool hit, int id, const Ids& beStunts) {
    static const Table<EffectList> table = {
        {{17, 70, 78, 81, 85, 101, 184, 189, 198, 201, 206}, {&Fx::setMomentumDown}},
        {{166, 203}, {&Fx::setMomentumDown, &Fx::setDefenseDown}},
        {{168, 188, 226}, {&Fx::setDefenseDown}},
        {{199}, {&Fx::setAttackDown}},
        {{205}, {&Fx::setAttackDown, &Fx::setDefenseDown}},
    };
    return hit && !lookUp(table, id).empty() ? firstEffects(table, beStunts) : EffectList();
}

// Gives a null member pointer for other powers, so the result has to be tested before it is
// called.
EffectSetter ZV_FightConfig::defense_effect_by_super_natural(int power) {
    return isOneOf(power, {9, 10, 13, 14}) ? &Fx::setMomentumDown : nullptr;
}

// What is played

bool ZV_FightConfig::need_fight(const ZV_FightAttackReport* attack, const Defences& defences) {
    return !defences.empty() || !attack->getAttackAddonItem().empty() || !attack->getAttackTeamBuff().empty() ||
           attack->getAttackSelfHurt() != 0 || isCastOnOwnSide(attack->getAttackStunt());
}

// A stunt is cast from where the attacker stands, except the one that needs contact. Plain blows
// and counters walk up unless the job strikes from afar or the attacker has no health left: type 0
// with job 1 and health 50 moves, with job 3 it does not.
bool ZV_FightConfig::need_move(int type, int id, int leftHealth, int job) {
    if (type == attackType::stunt) return id == stunt::selfDestruction;
    const bool strikesFromAfar = isOneOf(job, {3, 6, 7, 10, 11});
    return isOneOf(type, {attackType::plain, attackType::counter}) && !strikesFromAfar && leftHealth != 0;
}

bool ZV_FightConfig::need_fire(int id, int leftHealth, int defences, int addons, const std::string& teamBuff) {
    // Comes before the health test, so that an attacker who ends at 0 still plays his
    // self-destruction.
    if (id == stunt::selfDestruction || isCastOnOwnSide(id)) return true;
    return leftHealth != 0 && (defences > 0 || addons > 0 || !teamBuff.empty());
}

// The attacker's own damage

bool ZV_FightConfig::is_self_hurt_pre() {
    const ZV_FightStage* stage = openStage();
    if (!stage) return false;
    const ZV_FightAttackReport& attack = *stage->fight().getCurrentAttack();
    // Thorns answer the blow, so this damage waits for the hit; is_self_hurt_post picks it up.
    if (attack.getAttackSelfHurt() != 0 && defendersStunt(*stage) == stunt::thorns) return false;
    if (std::ranges::any_of(attack.getAttackBeStunt(), stunsAttacker)) return false;
    // Damage by a supernatural power counts here too, but not in is_self_hurt_post.
    return (attack.getAttackSelfHurt() != 0 || attack.getAttackSNSelfHurt() != 0) &&
           attack.getAttackStunt() != stunt::selfDestruction && attack.getNowSuperNatural() != power::unshakable;
}

bool ZV_FightConfig::is_self_hurt_post() {
    const ZV_FightStage* stage = openStage();
    if (!stage) return false;
    const ZV_FightAttackReport& attack = *stage->fight().getCurrentAttack();
    // True whatever the amount, even 0, so a caller must not conclude from it that there is damage
    // to show.
    if (attack.getNowSuperNatural() == power::unshakable) return true;
    const int answer = defendersStunt(*stage);
    return attack.getAttackSelfHurt() != 0 && (answer == stunt::thorns || stunsAttacker(answer));
}

bool ZV_FightConfig::is_dizziness_by_self_hurt() {
    const ZV_FightStage* stage = openStage();
    if (!stage) return false;
    const ZV_FightAttackReport& attack = *stage->fight().getCurrentAttack();
    // A counter never stuns the one who strikes it, even when he bears such a be-stunt.
    return attack.getAttackType() != attackType::counter &&
           std::ranges::any_of(attack.getAttackBeStunt(), stunsAttacker);
}

// States

bool ZV_FightConfig::is_dizziness_by_be_stunt(int id) {
    // Contains 164 and 200, the two that stunsAttacker knows; whoever changes one list should look
    // at the other.
    return isOneOf(id, {7,  12, 16, 17, 21,  22,  24,  29,  49,  50,  51,  52,  53,  55,  60,  61,  62,
                        64, 77, 82, 89, 103, 104, 109, 118, 164, 170, 172, 183, 200, 202, 204, 207, 209});
}

bool ZV_FightConfig::is_dizziness_by_super_natural(int id) {
    return isOneOf(id, {1, 2, 5, 6});
}

bool ZV_FightConfig::is_yinshen_by_stunt(int id) {
    return id == stunt::hiding;
}

// One such be-stunt is enough; an empty list gives false.
bool ZV_FightConfig::is_yinshen_by_be_stunt(const Ids& beStunts) {
    return std::ranges::any_of(beStunts, is_yinshen_by_stunt);
}

bool ZV_FightConfig::is_huanying_by_stunt(int id) {
    return id == stunt::phantom;
}

bool ZV_FightConfig::keepsMomentum(int id) {
    return isOneOf(id, {19, 20, 23, 24, power::unshakable});
}

// Names

Dictionary* ZV_FightConfig::mapRoleSuperNatural() {
    return recordsByKey({"map_role_supernatural.json", "map_second_role_supernatural.json"}, "id");
}

Dictionary* ZV_FightConfig::mapExclusiveSupernatural() {
    return recordsByKey({"map_exclusive_supernatural.json"}, "supernatural_id");
}

}  // namespace Zelvan
