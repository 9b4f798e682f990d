#include "features/bag/roles/RoleStates.h"

#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "game/ZVCommonFunctions.h"

namespace Zelvan::RoleStates {

namespace {
Dictionary* rowOf(int state) {
    return dictOf(table(), std::to_string(state));
}
}  // namespace

NextStep nextStepOf(Dictionary* info, int roleLevel) {
    const int price = numOf(info, "need_state_point");
    if (numOf(info, "next_state") == 0) return NextStep::none;
    if (roleLevel < numOf(info, "need_player_role_level")) return NextStep::levelTooLow;
    if (numOf(info, "player_role_state_point") >= price) return NextStep::tribulation;
    return numOf(info, "player_state_point") < price ? NextStep::tooFewPoints : NextStep::affordable;
}

Dictionary* table() {
    return dictOf(gameTable("map_roll_cake.plist"), "渡劫");
}

std::string nameOf(int state, int stage) {
    return rowOf(state) ? textOf(rowOf(state), "name") + ZVCommonFunctions::state_name_by_level(stage) : "";
}

std::string questionOf(Dictionary* info) {
    const int state = numOf(info, "next_state"), stage = numOf(info, "next_state_level");
    if (!rowOf(state)) return "";
    const std::string name = nameOf(state, stage);
    const int price = numOf(info, "need_state_point");
    const int health = numOf(rowOf(state), ZVCommonFunctions::state_name_by_level_origin(stage));
    if (numOf(info, "now_state_level") == lastStage && stage == firstStage)
        return formatText("消耗%d点境界点开始渡劫，成功后升至%s，生命值+%d", price, name.c_str(), health);
    return formatText("消耗%d点境界点可提升至%s，生命值+%d，剩余境界点%d", price, name.c_str(), health,
                      numOf(info, "player_state_point"));
}

}  // namespace Zelvan::RoleStates
