/*
 * Derives a role's state of cultivation from the single number "stages". stageNumber turns such a
 * number into a Stage, and the other functions ask it for the current or the next one. promote
 * doesn't check the payment, so call hasPaidForNextStage first.
 */
#include "playground/answers/shared/States.h"

#include "playground/server/Tables.h"

namespace server {

namespace {
constexpr const char* stageNames[] = {"初期", "中期", "后期"};

// Everyone begins at the first, number 0.
Stage stageNumber(int number) {
    // Number 4 is state 2, level 2, with price 800 and role level 95.
    const int state = number / 3 + 1, level = number % 3 + 1;
    const json row = table("map_roll_cake").value("渡劫", json::object()).value(std::to_string(state), json());
    if (row.is_null()) return {};
    return {state, level, 200 * number, 75 + 5 * number, numOf(row, stageNames[level - 1])};
}
}  // namespace

Stage stageOf(const json& role) {
    return stageNumber(numOf(role, "stages"));
}

Stage nextStageOf(const json& role) {
    return stageNumber(numOf(role, "stages") + 1);
}

bool hasPaidForNextStage(const json& role) {
    // Past the last state the price is 0, which any role could pay, so the state must be checked
    // too.
    return nextStageOf(role).state != 0 && numOf(role, "state_points") >= nextStageOf(role).price;
}

json promote(json& role) {
    // Fetched before "stages" goes up, or it would be the stage after. Points beyond the price are
    // lost.
    const Stage next = nextStageOf(role);
    role.update(
        {{"stages", numOf(role, "stages") + 1}, {"state_points", 0}, {"health", numOf(role, "health") + next.health}});
    return {{"player_role_id", role["player_role_id"]},
            {"role_id", role["role_id"]},
            {"add_health", next.health},
            {"state", next.state},
            {"state_level", next.level}};
}

}  // namespace server
