// The dungeons for heroes. They are fought like the others (mission.cpp).
#include "playground/answers/shared/Missions.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
void list(Call& call) {
    json missions = json::array();
    for (const int id : missionsOf(call.num("town_id"), true))
        missions.push_back(
            {{"mission_id", id}, {"is_can_challenge", 1}, {"is_finished", int(holds(call["missions_cleared"], id))}});
    call.reply({{"mission_list", missions}});
}

const Answers answers = {{"hero_mission.get_hero_mission_list", list}};
}  // namespace
