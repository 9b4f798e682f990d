#include "playground/play/Tournament.h"

#include "features/world_faction_war/TournamentTypes.h"
#include "features/world_faction_war/WorldFactionWarPanels.h"
#include "network/ZVGameProtocolHandler.h"
#include "protocol/Replies.h"

using namespace Zelvan;

namespace play {

namespace {
namespace worldWar = reply::world_faction_war;
namespace serverWar = reply::server_faction_war;
constexpr int worldModule = 50, serverModule = 71;

constexpr struct Route {
    int module, action;
    Target target;
} routes[] = {
    {worldModule, 0, {panel::worldFactionWar, worldWar::get_race_step}},
    {worldModule, 0, {panel::worldFactionWarSignup, worldWar::get_race_step}},
    {worldModule, 1, {panel::worldFactionWar, worldWar::get_race_list}},
    {worldModule, 7, {panel::worldFactionWar, worldWar::get_player_bet}},
    {worldModule, 7, {panel::worldFactionWarMyBet, worldWar::get_player_bet}},
    {worldModule, 8, {panel::worldFactionWarBetGuess, worldWar::bet}},
    {worldModule, 8, {panel::worldFactionWar, worldWar::bet}},  // the window may be closed by then
    {worldModule, 10, {panel::worldFactionWarStage, worldWar::world_faction_war_single_result}},
    {worldModule, 11, {panel::worldFactionWar, worldWar::world_faction_war_report}},
    {worldModule, 12, {panel::worldFactionWarMember, worldWar::fight_member_list}},
    {worldModule, 15, {panel::worldFactionWar, worldWar::now_figth_faction}},
    {worldModule, 16, {panel::worldFactionWar, worldWar::set_plot}},
    {worldModule, 17, {panel::worldFactionWar, worldWar::get_plot}},
    {worldModule, 18, {panel::worldFactionWar, worldWar::get_all_race_list}},
    {serverModule, 0, {panel::worldFactionWarSignup, serverWar::get_race_step}},
    {serverModule, 1, {panel::worldFactionWarMyStandings, serverWar::get_standings}},
    {serverModule, 5, {panel::worldFactionWarSignup, serverWar::apply}},
    {serverModule, 6, {panel::worldFactionWarMyStandings, serverWar::get_player_war_report}},
};

void forward(int module, int action, Dictionary* reply) {
    for (const Route& route : routes)
        if (route.module == module && route.action == action) forwardReply(reply, {route.target});
}
}  // namespace

void connectTournament() {
    registerWorldFactionWarPanels();
    ZVGameProtocolHandler::listener = forward;
}

}  // namespace play
