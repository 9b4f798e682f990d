// The list of a person's roles; partners leave, or follow him through the town.
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
const Remembers remembered[] = {{"follow_role_id", 0}, {"is_world_war_top", 0}, {"roles_gone", json::array()}};

void listRoles(Call& call) {
    // An id that belongs to nobody falls back on the player who asks, so the reply always has
    // somebody's roles.
    json* asked = call.person(call.num("player_id"));
    json& person = asked ? *asked : call.player;
    json list = json::array();
    for (const json& role : rolesOf(person)) list.push_back(roleInfo(person, role));
    call.reply({{"listener_count", 1}, {"role_list", list}});
}

// The kind 0 means that nobody follows. The player gets the same message as the others, so all of
// them show the same follower.
void letFollow(Call& call, int kind) {
    call["follow_role_id"] = kind;
    const json change = {{"Player_id", call["id"]}, {"follow_role_id", kind}};
    call.push("town.player_follow_role_change", change);
    call.tellOthers("town.player_follow_role_change", change);
}

void chooseFollower(Call& call) {
    constexpr int done = 4;
    const json* role = findRole(call, call.num("player_role_id"));
    call.result(done);
    // The main role cannot follow himself; choosing him, or an id that is not found, sends the
    // follower away.
    letFollow(call, role && role != &mainRole(call) ? numOf(*role, "role_id") : 0);
}

// He keeps what he wears, for the day when he is asked back.
void dismiss(Call& call) {
    enum { notHis = 1, done = 2, isMain = 3 };
    const json* role = findRole(call, call.num("player_role_id"));
    if (!role) return call.result(notHis);
    if (role == &mainRole(call)) return call.result(isMain);
    // A follower who leaves has to stop following first, while role still points to his record.
    if ((*role)["role_id"] == call["follow_role_id"]) letFollow(call, 0);
    // The copy goes to roles_gone before the original is removed, as role points into the list
    // that removeFrom changes. With place set to 0 and all else kept, it is the record that invite
    // in partners.cpp moves back.
    call["roles_gone"].push_back(with(*role, {{"place", 0}}));
    removeFrom(call["roles"], "player_role_id", call.num("player_role_id"));
    call.result(done);
}

const Answers answers = {
    {"role.get_role_list", listRoles},
    {"role.set_follow_role", chooseFollower},
    {"role.down_partners", dismiss},
};
}  // namespace
