// The arts of map_奇术, raised with 阅历. One of them is the level of the formation.
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

using namespace server;

namespace {
enum { done = 0, failed = 1, atTop = 2, tooLittleSkill = 4, playerTooLow = 5 };
// Every level of art 1 is worth 20 points of first attack, added in addFormationLevel.
constexpr int formationArt = 1, firstAttackPerLevel = 20;

// The levels are kept by the number of the art written as text, since the keys of a JSON object
// are strings; levelOf and raiseArt convert it in the same way.
const Remembers levels("research_levels", json::object(),
                       {{"1", 12},
                        {"2", 60},
                        {"3", 48},
                        {"4", 52},
                        {"5", 100},
                        {"6", 35},
                        {"7", 30},
                        {"8", 41},
                        {"9", 20},
                        {"10", 14},
                        {"11", 8},
                        {"12", 31},
                        {"13", 3}});

int levelOf(Call& call, int art) {
    return numOf(call["research_levels"], std::to_string(art));
}

bool isAtTop(Call& call, int art) {
    return levelOf(call, art) >= numOf(tableRow("map_奇术", art), "top_level");
}

// With what its next level needs.
json stateOf(Call& call, int art) {
    const int level = levelOf(call, art);
    // The price in skill grows with the square of the level: 20 at level 0, 155 at 3 and 2180 at
    // 12. The player's level must rise by one for each level of the art, so an art open from 10
    // needs a player of 22 to leave level 12.
    return {{"research_id", art},
            {"level", level},
            {"skill", 20 + 15 * level * level},
            {"player_level", numOf(tableRow("map_奇术", art), "first_player_level") + level}};
}

void listArts(Call& call) {
    json arts = json::array();
    for (const auto& [key, row] : table("map_奇术").items()) {
        const int art = std::stoi(key);
        // Arts are hidden until the player reaches the level at which they open; his level in the
        // art plays no part here.
        if (call.num("level") < numOf(row, "first_player_level")) continue;
        arts.push_back(with(stateOf(call, art), {{"order_key", art}, {"last_level", isAtTop(call, art) ? -1 : 0}}));
    }
    call.reply({{"myskill", call["skill"]}, {"research", arts}});
}

// Nothing is spent until every check has passed. An art without a row is refused first, then one
// at its top, and the player's level is named before a lack of skill if both fall short.
int raiseArt(Call& call, int art) {
    const json needs = stateOf(call, art);
    if (tableRow("map_奇术", art).empty()) return failed;
    if (isAtTop(call, art)) return atTop;
    if (call["level"] < needs["player_level"]) return playerTooLow;
    if (call["skill"] < needs["skill"]) return tooLittleSkill;
    // The price comes from needs, taken before the level rises. Asking stateOf again after the
    // next line would give the price of the following level.
    call.add("skill", -numOf(needs, "skill"));
    call["research_levels"][std::to_string(art)] = levelOf(call, art) + 1;
    return done;
}

void upgrade(Call& call) {
    // The art must be raised before stateOf builds the reply, so that a success shows the new
    // level and what the next one costs. After a failure the same fields show the unchanged state.
    const int art = call.num("research_id"), result = raiseArt(call, art);
    call.reply(with(stateOf(call, art), {{"result", result}}));
}

// It alters the answer to another request before the game gets it, and adds to the first_attack
// already there: art 1 at level 12 brings 240 more. If the player is too low for the art,
// research_id is told as 0.
void addFormationLevel(Call& call, json& reply) {
    const int level = levelOf(call, formationArt);
    const bool isKnown = call.num("level") >= numOf(tableRow("map_奇术", formationArt), "first_player_level");
    reply.update({{"research_id", isKnown ? formationArt : 0},
                  {"research_level", level},
                  {"first_attack", numOf(reply, "first_attack") + firstAttackPerLevel * level}});
}

const Answers answers = {
    {"research.research_list", listArts},
    {"research.research_upgrade", upgrade},
    {"research.research_add_list", [](Call& call) { call.reply(); }},
};
const Amends formation("super_deploy.deploy_research_and_first_attack", addFormationLevel);
}  // namespace
