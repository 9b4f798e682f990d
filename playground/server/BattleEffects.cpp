/*
 * Works out what a fighter's power, the add-ons of his stunt and his team's pearls do, and writes
 * the texts that tell of it. An effect acts on the `Field` at once and hands back the numbers that
 * are joined into its text. The powers of attack and defence look at the health that is left, so
 * they have to be called after the blow's own damage. In a fight the caller settles the field
 * afterwards, whereas `pearlOf` does so itself.
 */
#include "playground/server/BattleEffects.h"

#include <algorithm>

namespace server::battle {

namespace {
using Numbers = std::vector<int>;

constexpr int soulIds = 900000;  // a soul's id is so much above its role's
constexpr int momentumStep = 25, healedPercent = 10, armorStep = 1;

bool isOneOf(int id, std::initializer_list<int> ids) {
    return std::ranges::find(ids, id) != ids.end();
}

bool isWithin(int id, int first, int last) {
    return id >= first && id <= last;
}

// {33, 10} becomes "33|10". An empty list gives an empty text, which is how the report says that
// no power acted.
std::string joined(const Numbers& numbers, const char* separator = "|") {
    std::string text;
    for (const int number : numbers) text += (text.empty() ? "" : separator) + std::to_string(number);
    return text;
}

Numbers withIds(Numbers numbers, const std::vector<Actor*>& actors) {
    for (const Actor* actor : actors) numbers.push_back(actor->id);
    return numbers;
}

// Goes on with the id and the damage of each foe.
Numbers strikeAll(Field& field, const Actor& source, Numbers numbers) {
    // `standing` hands out its own list, so foes who fall on the way do not disturb the loop. An
    // attack of 30 means 16 for each, and what is written is the answer of `hurt`, at most the
    // health he had left.
    for (Actor* foe : field.standing(1 - source.side))
        numbers.insert(numbers.end(), {foe->id, field.hurt(*foe, source.attack / 2 + 1)});
    return numbers;
}

// Answers the amount offered to each ally, not what he gained: an attack of 30 gives 15 even if
// all are in full health.
int healAll(Field& field, const Actor& healer) {
    for (Actor* ally : field.standing(healer.side)) field.heal(*ally, healer.attack / 2);
    return healer.attack / 2;
}

// The list begins with the power itself. An empty one means that this power does nothing on an
// attack.
Numbers attackPowerOf(Field& field, Actor& attacker) {
    const int power = attacker.power;
    const std::vector<Actor*> allies = field.standing(attacker.side);
    if (isOneOf(power, {33, 34, 37, 38})) {
        // Only whole hundreds of his full health count: 250 heals 20.
        for (Actor* ally : allies) field.heal(*ally, ally->health / 100 * healedPercent);
        return {power, healedPercent};
    }
    if (isOneOf(power, {35, 36, 39, 40})) {
        for (Actor* ally : allies) ally->momentum += momentumStep;
        return withIds({power, momentumStep}, allies);
    }
    if (isOneOf(power, {41, 42, 45, 46})) return withIds({power}, allies);
    if (isWithin(power, 54, 57)) return strikeAll(field, attacker, {power});
    if (isWithin(power, 66, 69)) return {power, field.heal(attacker, attacker.attack / 2)};
    if (isWithin(power, 70, 73)) return {power, field.roll(2)};
    return isWithin(power, 1, 18) || power == 49 ? Numbers{power} : Numbers{};
}

// The soul takes over id, place and part of the health, and has no power or stunt of its own: role
// 12 with 100 health leaves soul 900012 with 51. `actors` is a deque, so adding at its end keeps
// `dead` and the pointers to other actors valid.
Numbers raiseSoul(Field& field, Actor& dead) {
    Actor soul{{.id = dead.id + soulIds, .place = dead.place, .health = dead.health / 2 + 1}, dead.side};
    soul.isSoul = true;
    dead.soul = &field.actors.emplace_back(soul);
    dead.isOnField = false;
    return {dead.power, dead.id, soul.id, soul.health, 0};
}

Numbers defencePowerOf(Field& field, Actor& target) {
    const int power = target.power;
    // A target who still stands and one whom the blow has felled have different powers, so `left`
    // is asked first.
    if (target.left > 0) return isWithin(power, 58, 65) ? Numbers{power, target.id} : Numbers{};
    // The fallen one strikes his foes, the attacker among them, who may thus fall within his own
    // blow.
    if (isOneOf(power, {25, 26, 29, 30})) return strikeAll(field, target, {power, target.id});
    // The pointer stays set after he has come back, so a fighter leaves a soul only once.
    return isOneOf(power, {27, 28, 31, 32}) && !target.soul ? raiseSoul(field, target) : Numbers{};
}

bool taunts(const Actor& actor) {
    return isOneOf(actor.power, {43, 44, 47, 48});
}

std::string addonDataOf(Field& field, Actor& attacker, int type) {
    const std::vector<Actor*> allies = field.standing(attacker.side), foes = field.standing(1 - attacker.side);
    // The last ally in the order of turns. If nobody stands, the attacker takes his part, so that
    // there is someone to name.
    Actor& ally = allies.empty() ? attacker : *allies.back();
    const int amount = attacker.attack / 2;
    if (isOneOf(type, {4, 11, 13, 15})) return joined({healAll(field, attacker)});
    if (isWithin(type, 6, 9)) return joined({field.heal(attacker, amount)});
    switch (type) {
        case 5: return joined({ally.id, ally.momentum += momentumStep});
        case 10: return joined({ally.id, field.heal(attacker, amount)});
        case 14: {
            std::string text;
            // Each pair ends with a bar, the last one too: foes 7 and 8 who lose 15 each give
            // "7,15|8,15|".
            for (Actor* foe : foes) text += joined({foe->id, field.hurt(*foe, amount)}, ",") + "|";
            return text;
        }
        case 16: return joined({ally.id, field.heal(ally, amount)}, ",");
        case 17: return joined({ally.id, momentumStep}, ",");
        case 18:
        case 19: return joined(withIds({}, allies));
        case 20: return foes.empty() ? "" : joined({foes.front()->id});
        default: return "";
    }
}
}  // namespace

void addAttackPower(Field& field, Actor& attacker, json& fight) {
    // The attacker may have been felled by a defender's power, and then his own no longer acts.
    if (attacker.left > 0) fight["now_super_natural"] = joined(attackPowerOf(field, attacker));
    if (taunts(attacker)) fight["other_super_natural"].push_back({{"data", joined({attacker.power})}});
}

void addDefencePowers(Field& field, const Actor& attacker, Actor& target, json& defence) {
    constexpr int lastAilment = 8;  // the powers up to here stun or poison
    defence["now_super_natural"] = joined(defencePowerOf(field, target));
    if (isWithin(attacker.power, 1, lastAilment))
        defence["super_natural_buff"].push_back({{"super_natural", attacker.power}});
    if (taunts(target)) defence["super_natural_buff"].push_back({{"super_natural", target.power}});
}

void addAddon(Field& field, Actor& attacker, int type, json& fight) {
    constexpr int sharesDamage = 19;  // its text has no amount: it is a tenth of what the first defender took
    fight["addon_item"].push_back({{"type", type}, {"data", addonDataOf(field, attacker, type)}});
    // The list of defenders is empty for a stunt that aims at no foe, so it is checked before its
    // first entry is read. If that one lost 57, each ally is offered 5.
    if (type != sharesDamage || fight["be_fight_list"].empty()) return;
    for (Actor* ally : field.standing(attacker.side)) field.heal(*ally, int(fight["be_fight_list"][0]["hurt"]) / 10);
}

json pearlOf(Field& field, int side, int kind) {
    Numbers data{kind, side};
    json powers = json::array();
    if (isWithin(kind, 19, 22)) {
        for (Actor* foe : field.standing(1 - side)) {
            // Counted from full health: a foe with 100 loses 21, or what he has left if that is
            // less.
            data.insert(data.end(), {foe->id, field.hurt(*foe, foe->health / 5 + 1), field.roll(2)});
            if (isWithin(foe->power, 62, 65)) powers.push_back({{"data", joined({foe->power, foe->id})}});
        }
    } else {
        data.push_back(kind <= 6 ? armorStep : momentumStep);
    }
    if (isWithin(kind, 7, 10))
        for (Actor* ally : field.standing(side))
            data.insert(data.end(), {ally->id, field.heal(*ally, ally->health / 10)});
    // Settling comes last, so that the healths listed include all that the pearl has done.
    return {{"data", joined(data)}, {"other_super_natural", powers}, {"roles_left_health", field.settle()}};
}

std::string teamBuffOf(Field& field, const Actor& attacker, int type) {
    constexpr int stealsMomentum = 3;
    const std::vector<Actor*> foes = field.standing(1 - attacker.side);
    return type == stealsMomentum && !foes.empty() ? joined({type, foes.front()->id, attacker.id}) : joined({type});
}

}  // namespace server::battle
