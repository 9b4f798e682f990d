/*
 * Plays one addon of an attack and answers how long its effects last, so that the caller can wait
 * before going on. playAddon reads the data both as bar-separated and as comma-separated fields
 * and picks a helper by type. The helpers find their roles through the stage's field, start the
 * effects at once, side by side, and answer a duration instead of waiting. The attacker must stand
 * on a stage with a current attack, since the stunt is looked up before the type is.
 */
#include "battle/actors/Addons.h"

#include "battle/Steps.h"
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
// The division is on integers: 95 damage share out 9 health, and 9 damage share none.
constexpr int rallyMomentum = 25, damagePerSharedHealth = 10;

// Works on its own copy, so the caller's text keeps its commas. "12,300" gives the fields 12 and
// 300, but "1,50|2,60" falls into one flat list of four.
EffectText commaFields(std::string text) {
    std::ranges::replace(text, ',', '|');
    return EffectText(text);
}

const BattleField& fieldOf(const ZV_FightRole& role) {
    return role.getStage()->field();
}

int stuntOf(const ZV_FightRole& attacker) {
    return attacker.getStage()->fight().getCurrentAttack()->getAttackStunt();
}

// Null for any other number of fields than two.
ZV_FightRole* livingAlly(const ZV_FightRole& attacker, const EffectText& data) {
    if (data.size() != 2) return nullptr;
    ZV_FightRole* role = fieldOf(attacker).playerById(data[0]);
    // Searching the living of the attacker's side rejects enemies and the fallen alike, and an id
    // that names nobody fails the same search.
    return std::ranges::count(fieldOf(attacker).living(attacker.getFace()), role) > 0 ? role : nullptr;
}

float healAllies(const ZV_FightRole& attacker, const char* part, int amount, const EffectList& badges) {
    return longestOf(fieldOf(attacker).living(attacker.getFace()), [&](ZV_FightRole& ally) {
        return std::max({ally.stunt_normal(stuntOf(attacker), part, !ally.getFace()), ally.effect_hurt_back(amount),
                         ally.effect_buff_multi(badges)});
    });
}

float rallyAllies(const ZV_FightRole& attacker, int amount) {
    // The attacker gets no momentum here, yet healAllies below covers the whole living side.
    // effect_momentum takes the new total, not the gain, hence momentumWith.
    for (ZV_FightRole* ally : fieldOf(attacker).living(attacker.getFace()))
        if (ally != &attacker) ally->effect_momentum(ally->getInfo()->momentumWith(rallyMomentum));
    return healAllies(attacker, "attack", amount, {&Fx::setAttackUp, &Fx::setMomentumUp});
}

// The second field is passed on as the new total. Without a living ally nothing is shown and the
// answer is 0.
float giveMomentum(const ZV_FightRole& attacker, const EffectText& data) {
    ZV_FightRole* ally = livingAlly(attacker, data);
    if (!ally) return 0;
    const int stunt = stuntOf(attacker);
    ally->effect_momentum(data[1]);
    return std::max({ally->effect_buff_multi(ZV_FightConfig::all_effect_by_stunt(stunt)),
                     ally->stunt_normal(stunt, "target", !ally->getFace())});
}

// The stunt shows on the ally, and the attacker is healed. A single number is the amount alone.
float healByAlly(ZV_FightRole& attacker, const EffectText& data) {
    if (data.size() == 1) return attacker.effect_hurt_back(data[0]);
    ZV_FightRole* ally = livingAlly(attacker, data);
    // If the ally has fallen or is unknown, the attacker is not healed either.
    if (!ally) return 0;
    return std::max(
        {ally->stunt_normal(stuntOf(attacker), "target", !ally->getFace()), attacker.effect_hurt_back(data[1])});
}

// Bars split the entries first, then commas split each one: "12,300|15,280" wounds role 12 by 300
// and role 15 by 280. Entries with fewer than two fields or an unknown role are skipped, and the
// wounds run side by side.
float hurtEach(const BattleField& field, const std::string& data) {
    float longest = 0;
    for (const std::string& entry : splitText(data, "|")) {
        const EffectText hit = commaFields(entry);
        ZV_FightRole* role = hit.size() >= 2 ? field.playerById(hit[0]) : nullptr;
        if (role) longest = std::max(longest, role->wound(hit[1]));
    }
    return longest;
}

// The wait covers the badges alone; the time of the buffs is not counted.
float guardAllies(const BattleField::Roles& guarded, int stunt) {
    for (ZV_FightRole* role : guarded) role->stunt_buff(stunt, role->getFace());
    return badgeOn(guarded, &Fx::setDefenseUp);
}

// Without a current defence, or with less than 10 damage, there is neither healing nor a badge.
float shareDamageAsHealth(const ZV_FightRole& attacker, const BattleField::Roles& roles) {
    const ZV_FightDefenseReport* defence = attacker.current_defense();
    const int amount = defence ? defence->getDefenseHurt() / damagePerSharedHealth : 0;
    if (amount <= 0) return 0;
    return longestOf(roles, [&](ZV_FightRole& role) {
        // The block badge is added for the attacker alone, and only under this stunt.
        const bool blocksToo = &role == &attacker && stuntOf(attacker) == stunt::ironGuard;
        return std::max({blocksToo ? role.effect_buff_multi({&Fx::setDefenseUp, &Fx::setBlockUp})
                                   : role.effect_buff(&Fx::setDefenseUp),
                         role.effect_hurt_back(amount)});
    });
}
}  // namespace

float playAddon(ZV_FightRole& attacker, Dictionary* addon) {
    const BattleField& field = fieldOf(attacker);
    const int stunt = stuntOf(attacker);
    const std::string data = textOf(addon, "data");
    const EffectText fields(data), pair = commaFields(data);
    // Types that name one role with a value need exactly two fields. For any other count the list
    // stays empty, so pair[1] is never read in the callbacks below.
    const BattleField::Roles named = pair.size() == 2 ? field.named({pair[0]}) : BattleField::Roles();
    switch (numOf<unsigned char>(addon, "type")) {
        case teamHeal: return healAllies(attacker, "target", fields[0], ZV_FightConfig::all_effect_by_stunt(stunt));
        case teamChant:
        case 13: return healAllies(attacker, "attack", fields[0], ZV_FightConfig::all_effect_by_stunt(stunt));
        case momentumGift: return giveMomentum(attacker, fields);
        case drain:
        case 7:
        case 8:
            return std::max(
                {attacker.effect_hurt_back(fields[0]), attacker.stunt_normal(stunt, "target", !attacker.getFace())});
        case selfHeal: return attacker.effect_hurt_back(fields[0]);
        case allyHeal: return healByAlly(attacker, fields);
        case splash: return hurtEach(field, data);
        case rally: return rallyAllies(attacker, fields[0]);
        case inspire:
            return longestOf(named, [&](ZV_FightRole& role) {
                return std::max({role.effect_hurt_back(pair[1]), role.effect_buff(&Fx::setAttackUp)});
            });
        // The call asks for the badge; the number behind the comma only completes the pair.
        case excite: return badgeOn(named, &Fx::setMomentumUp);
        case guard: return guardAllies(field.named(fields.from(0)), stunt);
        case sharedGuard: return shareDamageAsHealth(attacker, field.named(fields.from(0)));
        case discourage: return badgeOn(field.named({fields[0]}), &Fx::setMomentumDown);
        // An unknown type takes no time, so the caller goes on without a pause.
        default: return 0;
    }
}

}  // namespace Zelvan
