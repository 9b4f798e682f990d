// Training: bonuses are rolled, and become part of the role when they are saved. A role keeps them as "trained".
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum Result { failed = 6, tooFewCoins = 7, tooFewIngots = 8, notTrained = 9 };
constexpr int ingotsOfKind[] = {0, 2, 10, 20, 100};
constexpr int vipLevelsAKind = 2;
const std::string attributes[] = {"strength", "agile", "intellect"};

int coinsFor(const json& role) {
    return 8 * numOf(role, "level");
}

int bestKind(Call& call) {
    return std::min<int>(1 + call.num("vip_level") / vipLevelsAKind, std::size(ingotsOfKind) - 1);
}

int bonusOf(const json& role, const std::string& attribute) {
    return numOf(role.value("trained", json::object()), attribute);
}

json bonusesOf(const json& role) {
    json bonuses;
    for (const std::string& attribute : attributes) bonuses[attribute + "_additional"] = bonusOf(role, attribute);
    return json::array({bonuses});
}

void show(Call& call) {
    const json* role = findRole(call, call.num("player_role_id"));
    if (!role) return call.reply();
    json fields = only(roleInfo(call.player, *role), {"player_role_id", "level", "strength", "agile", "intellect"});
    for (const std::string& attribute : attributes)
        fields[attribute] = numOf(fields, attribute) - bonusOf(*role, attribute);
    call.reply(with(
        fields, {{"coins", coinsFor(*role)}, {"tranining_button", bestKind(call)}, {"base_data", bonusesOf(*role)}}));
}

// The dearer kinds lose less and win more.
void train(Call& call) {
    json* role = findRole(call, call.num("player_role_id"));
    const int kind = call.num("training_type");
    if (!role || kind > bestKind(call)) return call.result(failed);
    if (!(kind == 0 ? pay(call, "coins", coinsFor(*role), tooFewCoins)
                    : pay(call, "ingot", ingotsOfKind[kind], tooFewIngots)))
        return;
    const int cap = (numOf(*role, "level") + 5) * 4;
    json fields;
    for (const std::string& attribute : attributes) {
        const int bonus = std::clamp(bonusOf(*role, attribute) + call.random(3 * kind - 5, 10 * kind + 9), 0, cap);
        fields["new_" + attribute + "_additional"] = (*role)["rolled"][attribute] = bonus;
    }
    call.reply(fields);
}

void save(Call& call) {
    json* role = findRole(call, call.num("player_role_id"));
    if (!role) return call.result(failed);
    if (!role->contains("rolled")) return call.result(notTrained);
    const json rolled = (*role)["rolled"];
    for (const std::string& attribute : attributes)
        (*role)[attribute] = numOf(*role, attribute) + numOf(rolled, attribute) - bonusOf(*role, attribute);
    (*role)["trained"] = rolled;
    role->erase("rolled");
    call.reply({{"base_data", bonusesOf(*role)}});
}

const Answers answers = {
    {"training.panel_show", show}, {"training.training", train}, {"training.modify_role_data", save}};
}  // namespace
