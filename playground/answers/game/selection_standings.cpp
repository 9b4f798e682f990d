// The player's fights in the knockout that chooses this server's team for the tournament. The game never asks for them:
// they are sent when a play sets selection_fights. He loses every third, and the seventh takes him into the team.
#include "playground/answers/shared/Battles.h"
#include "playground/server/Answers.h"

#include <algorithm>

using namespace server;

namespace {
enum { stillIn, qualified };
constexpr int knockoutStep = 14, rounds = 7, teamSize = 32, fallPerRound = 40;

const Remembers fights("selection_fights", 0);

json fightOf(Call& call, int round) {
    const std::vector<json*> people = call.residents();
    json& opponent = *people[std::size_t(round) % people.size()];
    const bool wins = round % 3 != 0;
    const json report = quickDuel(call, teamOf(call.player), teamOf(opponent), wins);
    return {{"player_nickname", opponent["nickname"]},
            {"result", wins ? 1 : 2},
            {"war_report_id", call.publish("server_faction_war.get_player_war_report", {{"war_result", report}})}};
}

void tellStandings(Call& call) {
    const int fought = std::clamp(call.num("selection_fights"), 0, rounds);
    json list = json::array();
    for (int round = 1; round <= fought; ++round) list.push_back(fightOf(call, round));
    call.push("server_faction_war.get_standings", {{"race_step", {{"step", knockoutStep}}},
                                                   {"war_round", fought + 1},
                                                   {"player_number", teamSize + (rounds - fought) * fallPerRound},
                                                   {"player_status", fought == rounds ? qualified : stillIn},
                                                   {"war_list", list}});
}

const Follows fightsSet("set selection_fights", tellStandings);
}  // namespace
