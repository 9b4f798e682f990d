// State points buy a role's next stage of cultivation; a new state must be fought for, with one helper.
#include "playground/answers/shared/Battles.h"
#include "playground/answers/shared/Roles.h"
#include "playground/answers/shared/States.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { done = 0, paidAlready = 1, tooFewPoints = 2, beaten = 3, refused = 9 };

void tellState(Call& call) {
    const json* role = findRole(call, call.num("player_role_id"));
    if (!role) return call.reply();
    const Stage now = stageOf(*role), next = nextStageOf(*role);
    call.reply({{"player_role_id", (*role)["player_role_id"]},
                {"function_open", 1},
                {"now_state", now.state},
                {"now_state_level", now.level},
                {"next_state", next.state},
                {"next_state_level", next.level},
                {"need_player_role_level", next.roleLevel},
                {"need_state_point", next.price},
                {"player_role_state_point", numOf(*role, "state_points")},
                {"player_state_point", call["state_point"]}});
}

int payForNextStage(Call& call, json& role) {
    const Stage next = nextStageOf(role);
    if (next.state == 0 || role["level"] < next.roleLevel) return refused;
    if (hasPaidForNextStage(role)) return paidAlready;
    if (call["state_point"] < next.price) return tooFewPoints;
    call.add("state_point", -next.price);
    role["state_points"] = next.price;
    return done;
}

void addPoints(Call& call) {
    const int id = call.num("player_role_id");
    json* role = findRole(call, id);
    call.reply({{"result", role ? payForNextStage(call, *role) : refused}, {"player_role_id", id}});
}

void listHelpers(Call& call) {
    json helpers = json::array();
    for (const json& role : rolesOf(call.player))
        if (role["player_role_id"] != call.num("player_role_id")) helpers.push_back(roleInBrief(call.player, role));
    call.reply({{"player_role_list", helpers}});
}

// The two fight alone, one behind the other.
void faceTribulation(Call& call, json& role) {
    constexpr int front = 2, back = 5, helperInFront = 1;
    const bool isSheltered = call.num("help_role_stand") == helperInFront;
    const json formation = rolesOf(call.player);
    for (json& other : rolesOf(call.player))
        other["place"] = other["player_role_id"] == call.num("help_role_id") ? (isSheltered ? front : back) : 0;
    role["place"] = isSheltered ? back : front;
    const json report = fight(call, monstersFor(call, 1, {{"XinMo", "心魔"}, {"JieLei", "劫雷"}}));
    for (const json& before : formation) (*findRole(call, before["player_role_id"]))["place"] = before["place"];
    call.reply(with(isWon(report) ? promote(role) : json{{"result", beaten}}, {{"war_result", json::array({report})}}));
}

void takeStep(Call& call) {
    json* role = findRole(call, call.num("player_role_id"));
    if (!role || !hasPaidForNextStage(*role)) return call.result(refused);
    if (nextStageOf(*role).takesTribulation()) return faceTribulation(call, *role);
    call.reply(promote(*role));
}

const Answers answers = {
    {"dujie.dujie_info", tellState},
    {"dujie.add_player_role_state_point", addPoints},
    {"dujie.role_list", listHelpers},
    {"dujie.go_dujie", takeStep},
};
}  // namespace
