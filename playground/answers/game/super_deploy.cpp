// The formation: three by three places, which open with the player's level.
#include "playground/answers/shared/Battles.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { done = 0, notHis = 1, notOpen = 3, mainMustFight = 4, full = 5 };
constexpr int places = 9, mostFighters = 5;
constexpr int levelOfPlace[places] = {10, 1, 20, 30, 1, 40, 60, 1, 120};

bool isOpen(Call& call, int place) {
    return place >= 1 && place <= places && call.num("level") >= levelOfPlace[place - 1];
}

json* roleAt(Call& call, int place) {
    return findIn(rolesOf(call.player), "place", place);
}

void listFormation(Call& call) {
    json roles, grids;
    for (const json& role : rolesOf(call.player))
        roles.push_back({{"player_role_id", role["player_role_id"]}, {"is_deploy", role["place"] != 0}});
    for (int place = 1; place <= places; ++place) {
        const json* role = roleAt(call, place);
        if (role || isOpen(call, place))
            grids.push_back({{"grid_type_id", place}, {"player_role_id", role ? numOf(*role, "player_role_id") : 0}});
    }
    call.reply({{"role_list", roles}, {"player_grid", grids}});
}

// Who stood there takes the other's old place, or the bench.
void deploy(Call& call) {
    const int place = call.num("grid_type_id");
    json* role = findRole(call, call.num("player_role_id"));
    if (!role) return call.result(notHis);
    if (!isOpen(call, place)) return call.result(notOpen);
    json* other = roleAt(call, place);
    const bool isFromBench = (*role)["place"] == 0;
    if (isFromBench && other == &mainRole(call)) return call.result(mainMustFight);
    if (isFromBench && !other && teamOf(call.player).fighters.size() >= mostFighters) return call.result(full);
    if (other) (*other)["place"] = (*role)["place"];
    (*role)["place"] = place;
    call.result(done);
}

void withdraw(Call& call) {
    json* role = roleAt(call, call.num("grid_type_id"));
    if (!role) return call.result(notHis);
    if (role == &mainRole(call)) return call.result(mainMustFight);
    (*role)["place"] = 0;
    call.result(done);
}

const Answers answers = {
    {"super_deploy.super_deploy_list", listFormation},
    {"super_deploy.up_deploy", deploy},
    {"super_deploy.down_deploy", withdraw},
    {"super_deploy.deploy_research_and_first_attack",
     [](Call& call) {
         call.reply({{"first_attack", 10 * call.num("level")}});
     }},
};
}  // namespace
