// Inheritance: the receiver rises towards the giver's level, with ingots all the way, and to what the giver has gained.
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
// Passes levels and attributes from one role to another for coins, skill and, if wished, ingots.
// heirOf works out what the receiver would become, stepsOf counts the gain, and pricesOf turns it
// into prices for both ways. The preview and the real thing share these functions, so the prices
// shown are those charged as long as the roles stay the same. Only inherit changes anything, and
// it marks the giver through "trans_to".
enum { done = 0, tooFewCoins = 1, tooLittleSkill = 2, tooFewIngots = 3, refused = 9 };
constexpr const char* attributes[] = {"strength", "agile", "intellect"};
constexpr int coinsPerStep = 2000, skillPerStep = 300, ingotsPerStep = 5;

// Splits each attribute into the trained points, stored in the role, and the rest. If roleInfo
// says 120 strength and the role holds 30, base is 90 and train 30. The changes go to a copy, so
// the role keeps its id.
json attributesOf(Call& call, const json& role) {
    json bare = role, rows = json::array();
    bare.update({{"player_role_id", -1}, {"second_power", 0}});  // without what he wears
    const json info = roleInfo(call.player, bare);
    for (const char* name : attributes)
        rows.push_back({{"base", numOf(info, name) - numOf(role, name)}, {"train", role[name]}});
    return rows;
}

// The receiver comes by value, so the caller's role stays as it is until the result is assigned.
json heirOf(const json& giver, json receiver, bool withIngots) {
    // A receiver above the giver has a lead of 0 and so keeps his level.
    const int lead = std::max(numOf(giver, "level") - numOf(receiver, "level"), 0);
    // Without ingots four fifths of the lead are gained, rounded down: a lead of 7 gives 28 / 5 =
    // 5 levels.
    receiver["level"] = numOf(receiver, "level") + (withIngots ? lead : lead * 4 / 5);
    // Taking the larger value means that no attribute ever falls, and hence no step is negative.
    for (const char* name : attributes) receiver[name] = std::max(numOf(receiver, name), numOf(giver, name));
    return receiver;
}

// Levels and points gained, by which the price goes.
int stepsOf(const json& giver, const json& receiver, bool withIngots) {
    const json heir = heirOf(giver, receiver, withIngots);
    int steps = numOf(heir, "level") - numOf(receiver, "level");
    for (const char* name : attributes) steps += numOf(heir, name) - numOf(receiver, name);
    return steps;
}

json pricesOf(const json& giver, const json& receiver) {
    // Say the giver leads by 10 levels and 20 strength, all else equal. Plain is 8 + 20 = 28 steps
    // and full is 10 + 20 = 30: 56000 coins, and either 8400 skill or 150 ingots with 9000 skill.
    const int plain = stepsOf(giver, receiver, false), full = stepsOf(giver, receiver, true);
    return {{"coin", coinsPerStep * plain},
            {"unuseingotskill", skillPerStep * plain},
            {"useingot", ingotsPerStep * full},
            {"useingotskill", skillPerStep * full}};
}

// The main role neither gives nor receives.
void listPartners(Call& call) {
    json list = json::array();
    // Tells the main role by its address, so the loop must go by reference; a copy would never
    // match.
    for (const json& role : rolesOf(call.player))
        if (&role != &mainRole(call)) list.push_back(roleInBrief(call.player, role));
    call.reply({{"player_role_list", list}});
}

void tellAttributes(Call& call) {
    const json* role = findRole(call, call.num("player_role_id"));
    call.reply({{"attribute_info_list", role ? attributesOf(call, *role) : json::array()}});
}

void preview(Call& call) {
    const json *giver = findRole(call, call.num("from_player_role_id")),
               *receiver = findRole(call, call.num("to_player_role_id"));
    if (!giver || !receiver) return call.reply();
    // The new level and attributes are those without ingots, while the prices cover both ways.
    const json heir = heirOf(*giver, *receiver, false);
    call.reply(with(pricesOf(*giver, *receiver),
                    {{"unuseingotnewlevel", heir["level"]}, {"attribute_info_list", attributesOf(call, heir)}}));
}

void inherit(Call& call) {
    json *giver = findRole(call, call.num("from_player_role_id")),
         *receiver = findRole(call, call.num("to_player_role_id"));
    // The same role on both sides is refused, and so is a giver who has given before, since the
    // name written into "trans_to" below marks him.
    if (!giver || !receiver || giver == receiver || (*giver)["trans_to"] != "") return call.result(refused);
    const bool withIngots = call.num("is_use_ingot") != 0;
    // Must be worked out before the receiver changes; afterwards there would be fewer steps to pay
    // for, or none.
    const json prices = pricesOf(*giver, *receiver);
    // Coins go by the plain steps in both cases; ingots are paid on top and do not replace them.
    const int coins = prices["coin"], skill = prices[withIngots ? "useingotskill" : "unuseingotskill"];
    const int ingots = withIngots ? numOf(prices, "useingot") : 0;
    // All three are checked before anything is taken, so a refusal costs nothing. Without ingots
    // their price is 0.
    if (call["coins"] < coins) return call.result(tooFewCoins);
    if (call["skill"] < skill) return call.result(tooLittleSkill);
    if (call["ingot"] < ingots) return call.result(tooFewIngots);

    call.add("coins", -coins);
    call.add("skill", -skill);
    call.add("ingot", -ingots);
    *receiver = heirOf(*giver, *receiver, withIngots);
    (*giver)["trans_to"] = roleInBrief(call.player, *receiver)["role_name"];
    call.result(done);
}

const Answers answers = {
    {"inherit.role_list", listPartners},
    {"inherit.role_attribute", tellAttributes},
    {"inherit.attribute_after_inherit", preview},
    {"inherit.inherit", inherit},
};
}  // namespace
