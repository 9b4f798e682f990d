#include "playground/answers/shared/Figures.h"

#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Factions.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

namespace server {

namespace {
struct Figure {
    int type;  // as "data_type"
    const char* name;
    bool isSeenByOthers = false;
    int typeInRealm = 0;
};
// A maximum comes before its value: the game draws a bar when the value arrives.
constexpr Figure figures[] = {{11, "ingot"},
                              {12, "coins"},
                              {14, "max_health"},
                              {16, "max_power"},
                              {15, "power"},
                              {18, "max_experience"},
                              {17, "experience"},
                              {10, "level", true},
                              {21, "transport", true, 3},
                              {22, "avatar", true, 4},
                              {24, "free_grids"},
                              {27, "camp_id"},
                              {28, "fame"},
                              {30, "vip_level"},
                              {33, "skill"},
                              {35, "state_point"},
                              {37, "town_key"},
                              {44, "max_extra_power"},
                              {43, "extra_power"}};

json firstTownKey(const json& player) {
    int key = numOf(tableRow("map_城镇", 1), "town_key");
    if (!isVeteran(player)) return key;
    for (const json& town : table("map_城镇")) key = std::max(key, numOf(town, "town_key"));
    return key;
}

json firstExperience(const json& player) {
    return isVeteran(player) ? experienceFor(player["level"]) / 3 : 0;
}

const Remembers remembered[] = {
    {"level", 1, 110},         {"coins", 2000, 25000000},
    {"ingot", 0, 20000},       {"power", 200, 160},
    {"max_power", 200},        {"extra_power", 0, 20},
    {"max_extra_power", 50},   {"fame", 0, 60000},
    {"skill", 0, 800000},      {"state_point", 0, 5000},
    {"vip_level", 0, 10},      {"camp_id", 2, 1},
    {"transport", 0},          {"avatar", 0},
    {"figures_told", nullptr},
};
const RemembersMade experience("experience", firstExperience);
const RemembersMade townKey("town_key", firstTownKey);
const RemembersMade maxExperience("max_experience",
                                  [](const json& player) -> json { return experienceFor(player["level"]); });
// Whoever plays here comes from the first server. In the realm he also meets people of the second one.
const RemembersMade realmServer("realm_server", [](const json& player) -> json {
    return player.contains("resident") && numOf(player, "id") % 2 != 0 ? "二区" : "一区";
});

json figuresOf(Call& call) {
    json all = {{"free_grids", Bag(call).freeGrids()}, {"max_health", roleInfo(call.player, mainRole(call))["health"]}};
    for (const Figure& figure : figures)
        if (!all.contains(figure.name)) all[figure.name] = call[figure.name];
    return all;
}

void raiseLevel(Call& call) {
    const int before = numOf(call.player, "level");
    levelUp(call.player);
    call["max_experience"] = experienceFor(call["level"]);
    if (call["level"] != before) call.raise("player.level_up");
}

void tellOne(Call& call) {
    const int type = call.num("data_type");
    const Figure* figure = std::ranges::find(figures, type, &Figure::type);
    const json value = figure == std::end(figures) ? json(0) : figuresOf(call)[figure->name];
    call.reply({{"user_data", {{{"data_type", type}, {"data_value", value}}}}});
}

const Answers answers = {{"player.update_player_data", tellOne}};
const Follows always("*", tellFigures);
const Follows levelSet("set level", [](Call& call) { call["experience"] = 0; });
const Follows rested("day.over", [](Call& call) { call["power"] = std::max(call["power"], call["max_power"]); });
const Follows login("player.login", [](Call& call) { call["figures_told"] = nullptr; });  // he asks for all
}  // namespace

bool pay(Call& call, const std::string& figure, long long price, int refusal) {
    const bool canPay = call[figure] >= price;
    if (canPay)
        call.add(figure, -price);
    else
        call.result(refusal);
    return canPay;
}

void tellFigures(Call& call) {
    const json told = call["figures_told"];
    const int gained = numOf(call.player, "experience") - numOf(told, "experience");
    raiseLevel(call);
    const json now = call["figures_told"] = figuresOf(call);
    if (told.is_null() || told == now) return;
    if (const int fame = numOf(now, "fame") - numOf(told, "fame"); fame > 0) contribute(call, fame);

    json own, seen;
    for (const Figure& figure : figures) {
        if (told.value(figure.name, json()) == now[figure.name]) continue;
        own.push_back({{"data_type", figure.type}, {"data_value", now[figure.name]}});
        if (figure.isSeenByOthers) seen.push_back(with(own.back(), {{"player_id", call["id"]}}));
        if (figure.typeInRealm == 0) continue;
        const json look = {{"player_id", call["realm_id"]}, {"type", figure.typeInRealm}, {"data", now[figure.name]}};
        call.at(true, [&](Call& his) { his.tellOthers("st_town.notify_image_change", look); });
    }
    if (gained > 0) call.push("role.exp_change_notify", {{"change_value", gained}});
    call.push("player.update_player_data", {{"user_data", own}});
    if (!seen.empty() && !call.inRealm) call.tellOthers("player.update_player_data_for_town", {{"user_data", seen}});
}

int experienceFor(int level) {
    return 80 + 20 * level * level;
}

}  // namespace server
