// Where the player is. After a login he stands in the last ordinary town, not where a boss or a feast was.
#include "playground/server/Answers.h"

using namespace server;

namespace {
const json townsOfEvents = {10, 11, 16};

const Remembers remembered[] = {{"town_id", 1}, {"last_town_id", 1}, {"realm_town_id", 31}, {"position_y", 480}};
// Each new player stands beside the last, between two who always stand in the first town.
constexpr int firstPlaces[] = {920, 670, 1175, 1425, 1690};
const RemembersMade firstPlace("position_x", [](const json& player) -> json {
    return firstPlaces[(numOf(player, "id") - 1) % 5];  // the first has the number 1001
});

const Follows arrival("town.arrived", [](Call& call) {
    if (!holds(townsOfEvents, call.town())) call["last_town_id"] = call.town();
});
const Follows login("player.login", [](Call& call) {
    if (holds(townsOfEvents, call["town_id"])) call["town_id"] = call["last_town_id"];
});
const Follows intoTheRealm("st_town.arrived", [](Call& call) { call.at(false, &Call::leave); });
}  // namespace
