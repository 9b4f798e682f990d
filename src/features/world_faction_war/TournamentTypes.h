// The numbers of the tournament's panels, and the tags under which they take replies. They stand apart from
// UI/ContentTypes.h and the modules' headers for as long as the game knows neither.
#pragma once

namespace Zelvan {

namespace panel {
inline constexpr int worldFactionWar = 197;
inline constexpr int worldFactionWarStage = 198;
inline constexpr int worldFactionWarResult = 199;
inline constexpr int worldFactionWarRule = 200;
inline constexpr int worldFactionWarMyBet = 201;
inline constexpr int worldFactionWarBetGuess = 202;
inline constexpr int worldFactionWarMember = 203;
inline constexpr int worldFactionWarWorldStandings = 204;
inline constexpr int worldFactionWarPlot = 205;
// No panel opens these two; they have numbers that were free.
inline constexpr int worldFactionWarSignup = 196;
inline constexpr int worldFactionWarMyStandings = 212;
}  // namespace panel

namespace reply::server_faction_war {
inline constexpr int get_race_step = 424, apply = 426, get_standings = 427, get_player_war_report = 428;
}

namespace reply::world_faction_war {
inline constexpr int get_race_step = 425, get_player_bet = 429, bet = 430, fight_member_list = 431;
inline constexpr int world_faction_war_single_result = 432, get_race_list = 433, get_all_race_list = 434;
inline constexpr int now_figth_faction = 435, set_plot = 436, get_plot = 437, world_faction_war_report = 438;
}  // namespace reply::world_faction_war

}  // namespace Zelvan
