#include "playground/answers/shared/Functions.h"

#include "playground/server/Answers.h"

namespace server {

namespace {
constexpr int lastFunction = 72, dragonballs = 99999, levelOfAll = 60;

// Whichever comes first, the level or so many main quests handed in.
struct Opening {
    std::vector<int> functions;
    int level;
    int quests = 9999;
};
const Opening openings[] = {
    {{1}, 3, 1},         // upgrading
    {{3}, 6, 3},         // formation
    {{5}, 8, 4},         // map
    {{8}, 14, 6},        // research
    {{11}, 10, 7},       // friends and chat
    {{2, 40}, 12, 5},    // training, buying stamina
    {{9, 35}, 14, 8},    // mounts, practice
    {{38, 41}, 16},      // sweeps, arena
    {{13, 45}, 18},      // faction, flowers
    {{15, 26}, 20},      // garden, money rune
    {{23, 39}, 25},      // hero missions, world boss
    {{24, 42}, 30, 12},  // fate, lucky shop
    {{44, 54}, 35},      // escorts, dice
    {{43, 55}, 40},      // coin tree, worship
    {{46, 48}, 50},      // tower, souls
};

const Remembers remembered[] = {{"quests_handed_in", 0},
                                {"functions_closed", json::array()},
                                {"functions_new", json::array()},
                                {"functions_told", nullptr}};

json openFunctions(const json& player) {
    json open = json::array();
    for (int function = 1; function <= lastFunction; ++function)
        if (isOpen(player, function)) open.push_back(function);
    if (isOpen(player, dragonballs)) open.push_back(dragonballs);
    return open;
}

void tellFunctions(Call& call) {
    json list = json::array();
    for (const json& function : call["functions_told"] = openFunctions(call.player))
        list.push_back({{"game_function_id", function}, {"is_played", !holds(call["functions_new"], function)}});
    call.push("player.get_player_function", {{"function_list", list}});
}

void tellWhatHasOpened(Call& call) {
    const json open = openFunctions(call.player), told = call["functions_told"];
    if (told.is_null() || open == told) return;
    for (const json& function : open)
        if (!holds(told, function)) call["functions_new"].push_back(function);
    tellFunctions(call);
}

void markPlayed(Call& call) {
    std::erase(call["functions_new"].get_ref<json::array_t&>(), call.value("game_function_id"));
}

const Answers answers = {{"player.get_player_function", tellFunctions},
                         {"player.sign_play_player_function", markPlayed}};
const Follows followers[] = {
    {"*", tellWhatHasOpened}, {"player.level_up", tellWhatHasOpened}, {"set functions_new", tellFunctions}};
const Amends questCount("quest.complete_quest", [](Call& call, json& reply) {
    if (numOf(reply, "new_quest") != 0) call.add("quests_handed_in", 1);
});
}  // namespace

bool isOpen(const json& player, int function) {
    if (holds(player["functions_closed"], function)) return false;
    if (isVeteran(player)) return true;
    for (const Opening& opening : openings)
        if (std::ranges::count(opening.functions, function) > 0)
            return player["level"] >= opening.level || player["quests_handed_in"] >= opening.quests;
    return player["level"] >= levelOfAll;
}

}  // namespace server
