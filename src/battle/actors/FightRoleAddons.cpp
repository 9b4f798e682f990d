// What an attack does besides striking: mostly it heals or strengthens the attacker's side.
#include "battle/ZVFightEffect.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/Amounts.h"
#include "battle/report/EffectText.h"
#include "battle/rules/StuntIds.h"
#include "battle/stage/ZV_FightStage.h"
#include "core/Text.h"
#include "core/Values.h"

namespace Zelvan {

namespace {
using Fx = ZVFightEffect;

// With what their data say.
enum Addon {
    // The numbers come from the report's "type" field and must keep their values.
    teamHeal = 4,      // amount
    momentumGift = 5,  // role|momentum
    drain = 6,         // amount; 7 and 8 likewise
    selfHeal = 9,      // amount
    allyHeal = 10,     // role|amount
    teamChant = 11,    // amount; 13 likewise
    splash = 14,       // role,damage|role,damage…
    rally = 15,        // amount
    inspire = 16,      // role,amount
    excite = 17,       // role,momentum
    guard = 18,        // role|role…
    sharedGuard = 19,  // role|role…
    discourage = 20,   // role
};
// Shared health is a whole-number division: 45 damage give 4 health to each role named.
constexpr int rallyMomentum = 25, blessingPercent = 10, damagePerSharedHealth = 10;

// The parameter is a copy, so the same text can still be split by bars elsewhere. "15,40" becomes
// the fields 15 and 40.
EffectText commaFields(std::string text) {
    std::ranges::replace(text, ',', '|');
    return EffectText(text);
}
}  // namespace

// playAddon runs while the argument is worked out, so the effects are already under way when the
// delay begins. Without a stage neither the effects nor addon_end happen.
void ZV_FightRole::handle_addon_item(Dictionary* addon) {
    if (stage_)
        delay_call(playAddon(numOf<unsigned char>(addon, "type"), textOf(addon, "data")), &ZV_FightRole::addon_end);
}

void ZV_FightRole::handle_special_stunt(int stunt) {
    if (!stage_) return;
    // Other stunts show nothing here but must still reach addon_end, or the fight would not be
    // told that this step is over.
    if (stunt != stunt::teamBlessing) return delay_call(0, &ZV_FightRole::addon_end);
    for (ZV_FightRole* ally : livingAllies()) ally->stunt_buff(stunt, ally->face_);
    delay_call(healByShare(blessingPercent), &ZV_FightRole::addon_end);
}

// Both handlers come here through delay_call after testing stage_.
void ZV_FightRole::addon_end() {
    stage_->fight().slot_addon_end();
}

// Starts the effects of one type and answers the seconds of the longest. Types 7, 8 and 13 share
// the branches of drain and teamChant.
float ZV_FightRole::playAddon(int type, const std::string& data) {
    const int stunt = attack().getAttackStunt();
    const EffectText fields(data), pair = commaFields(data);
    // Anything but two fields leaves the list empty. That also guards pair[1] below, which is read
    // only for a role in this list.
    const Fighters named = pair.size() == 2 ? fighters({pair[0]}) : Fighters();
    switch (type) {
        case teamHeal: return healAllies("target", fields[0], ZV_FightConfig::all_effect_by_stunt(stunt));
        case teamChant:
        case 13: return healAllies("attack", fields[0], ZV_FightConfig::all_effect_by_stunt(stunt));
        case momentumGift: return giveMomentum(fields);
        case drain:
        case 7:
        case 8: return std::max({effect_hurt_back(fields[0]), stunt_normal(stunt, "target", !face_)});
        case selfHeal: return effect_hurt_back(fields[0]);
        case allyHeal: return healByAlly(fields);
        case splash: return hurtEach(data);
        case rally: return rallyAllies(fields[0]);
        case inspire:
            return longestOf(named, [&](ZV_FightRole& role) {
                return std::max({role.effect_hurt_back(pair[1]), role.effect_buff(&Fx::setAttackUp)});
            });
        case excite: return badgeOn(named, &Fx::setMomentumUp);
        // Here every field is a role id, so the list starts at field 0.
        case guard: return guardAllies(fields.from(0));
        case sharedGuard: return shareDamageAsHealth(fields.from(0));
        // Asks for the badge alone; unlike giveMomentum, this branch passes no new momentum.
        case discourage: return badgeOn(fighters({fields[0]}), &Fx::setMomentumDown);
        default: return 0;
    }
}

// One search settles three cases: an unknown id, a fallen ally and an enemy all give null.
ZV_FightRole* ZV_FightRole::livingAlly(int roleId) const {
    ZV_FightRole* role = fighter(roleId);
    return std::ranges::count(livingAllies(), role) > 0 ? role : nullptr;
}

// Each ally gets the stunt, the healing and the badges at the same moment, and the slowest of
// these on the slowest ally sets the answer.
float ZV_FightRole::healAllies(const char* part, int amount, const EffectList& badges) {
    const int stunt = attack().getAttackStunt();
    return longestOf(livingAllies(), [&](ZV_FightRole& ally) {
        return std::max({ally.stunt_normal(stunt, part, !ally.face_), ally.effect_hurt_back(amount),
                         ally.effect_buff_multi(badges)});
    });
}

float ZV_FightRole::rallyAllies(int amount) {
    // The role itself is left out of the momentum but not out of the healing and badges that
    // follow. momentumWith supplies the total that effect_momentum expects.
    for (ZV_FightRole* ally : livingAllies())
        if (ally != this) ally->effect_momentum(ally->momentumWith(rallyMomentum));
    return healAllies("attack", amount, {&Fx::setAttackUp, &Fx::setMomentumUp});
}

float ZV_FightRole::giveMomentum(const EffectText& data) {
    // The size is tested before data[0] is read; a text with one field or three does nothing and
    // takes 0 seconds.
    ZV_FightRole* ally = data.size() == 2 ? livingAlly(data[0]) : nullptr;
    if (!ally) return 0;
    const int stunt = attack().getAttackStunt();
    ally->effect_momentum(data[1]);
    return std::max({ally->effect_buff_multi(ZV_FightConfig::all_effect_by_stunt(stunt)),
                     ally->stunt_normal(stunt, "target", !ally->face_)});
}

// The stunt shows on the ally, and the attacker is healed. A single number is the amount alone.
float ZV_FightRole::healByAlly(const EffectText& data) {
    if (data.size() == 1) return effect_hurt_back(data[0]);
    ZV_FightRole* ally = data.size() == 2 ? livingAlly(data[0]) : nullptr;
    // The healing depends on the ally: once he is gone, the second field is not used.
    if (!ally) return 0;
    return std::max({ally->stunt_normal(attack().getAttackStunt(), "target", !ally->face_), effect_hurt_back(data[1])});
}

// Entries are independent: in "12,300|15|16,50" the middle one has a single field and is skipped,
// while 12 and 16 are wounded. The answer is the longest wound, not their sum.
float ZV_FightRole::hurtEach(const std::string& data) {
    float longest = 0;
    for (const std::string& entry : splitText(data, "|")) {
        const EffectText hit = commaFields(entry);
        ZV_FightRole* role = hit.size() >= 2 ? fighter(hit[0]) : nullptr;
        if (role) longest = std::max(longest, role->wound(hit[1]));
    }
    return longest;
}

float ZV_FightRole::guardAllies(const Ids& roleIds) {
    // Resolved once, so that the buffs and the badges reach the same roles.
    const Fighters guarded = fighters(roleIds);
    for (ZV_FightRole* role : guarded) role->stunt_buff(attack().getAttackStunt(), role->face_);
    return badgeOn(guarded, &Fx::setDefenseUp);
}

float ZV_FightRole::shareDamageAsHealth(const Ids& roleIds) {
    // The damage is that of the current defence. No defence counts as 0, and the test below then
    // ends the step before a badge appears.
    const int amount = current_defense() ? current_defense()->getDefenseHurt() / damagePerSharedHealth : 0;
    if (amount <= 0) return 0;
    return longestOf(fighters(roleIds), [&](ZV_FightRole& role) {
        // When this holds, role and this are the same object, so the unqualified effect_buff_multi
        // below acts on the right one.
        const bool blocksToo = &role == this && attack().getAttackStunt() == stunt::ironGuard;
        return std::max(
            {blocksToo ? effect_buff_multi({&Fx::setDefenseUp, &Fx::setBlockUp}) : role.effect_buff(&Fx::setDefenseUp),
             role.effect_hurt_back(amount)});
    });
}

}  // namespace Zelvan
