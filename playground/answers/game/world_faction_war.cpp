// The tournament between servers, and this server's selection for it. Four factions are left; of two the one with the
// lower number wins, by two games to one. A play chooses the moment:
//     tournament_step    18 semi-finals, 20 third place, 22 final, each one more when it is over
//     tournament_team    which semi-final, 1 or 2
//     tournament_games   how many of the pairing's games have been played, 0 to 3
//     tournament_heard   1: he has heard the commentary
//     selection_step     12 sign-up, 13 closed, from 14 on the knockout
#include "core/Settings.h"
#include "playground/answers/shared/Battles.h"
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { betPlaced = 27, betTwice = 31, tooFewCoins = 33 };
enum { applied = 32, appliedTwice, levelTooLow, notNow };
enum { betWaits, betWon, betReturned };
constexpr int semiFinal = 18, over = 23, signUp = 12, leastLevel = 70;
constexpr int gamesPerPairing = 3, fightersPerSide = 4, hour = 3600, day = 24 * hour;

constexpr const char* names[] = {"一区逍遥", "三区青云", "六区桃花", "九区凌霄"};
constexpr struct Pairing {
    int step, team, first, second;
} pairings[] = {{18, 1, 1, 2}, {18, 2, 3, 4}, {20, 1, 2, 4}, {22, 1, 1, 3}};

// Every game goes the same way: the fighters of the winning and of the losing faction, and who stays on.
constexpr struct Bout {
    int ofWinner, ofLoser;
    bool winnerWins;
} bouts[] = {{0, 0, true}, {0, 1, false}, {1, 1, true}, {1, 2, true}, {1, 3, true}};

const Remembers remembered[] = {
    {"tournament_step", semiFinal},     {"tournament_team", 1},     {"tournament_games", 0}, {"tournament_heard", 0},
    {"tournament_bets", json::array()}, {"selection_step", signUp}, {"selection_signed", 0}};

json stepRecord(int step) {
    return {{"step", step}};
}

json timeEntry(int step, int time) {
    return {{"race_step", stepRecord(step)}, {"time", time}};
}

int thisHour(Call& call) {
    return call.now() / hour * hour;
}

std::string nameOf(int faction) {
    return faction >= 1 && faction <= std::ssize(names) ? names[faction - 1] : "";
}

// The pairings

const Pairing& pairingNow(Call& call) {
    const int step = call.num("tournament_step") / 2 * 2;
    for (const Pairing& pairing : pairings)
        if (pairing.step == step && (step != semiFinal || pairing.team == call.num("tournament_team"))) return pairing;
    return pairings[0];
}

int gamesPlayed(Call& call, const Pairing& pairing) {
    if (&pairing != &pairingNow(call)) return &pairing < &pairingNow(call) ? gamesPerPairing : 0;
    return call.num("tournament_step") > pairing.step ? gamesPerPairing : call.num("tournament_games");
}

bool firstWins(int round) {
    return round != 2;
}

// Only plays come here, and in them game and servers have the same settings.
std::string reportAddress() {
    return "http://127.0.0.1:" + std::to_string(Zelvan::settings().reportPort) + "/world/route.php?m=wfw&a=g&id=%d";
}

void tellStep(Call& call) {
    const Pairing& now = pairingNow(call);
    const int played = gamesPlayed(call, now), start = thisHour(call) + (1 - played) * hour;
    json times = json::array({timeEntry(6, start - 7 * day)});
    for (int step = semiFinal; step <= over; ++step)
        times.push_back(timeEntry(step, start + (step - now.step) / 2 * day));
    call.reply({{"race_step", stepRecord(call.num("tournament_step"))},
                {"team", now.team},
                {"team_state", played == gamesPerPairing ? 2 : 1},
                {"player_faction_step", stepRecord(call.num("selection_signed") ? semiFinal : 3)},
                {"cup_race_time_step", hour},
                {"war_report_addr", reportAddress()},
                {"time_list", times}});
}

json entrant(Call& call, int faction) {
    int staked = 3'000'000 - 450'000 * faction;
    for (const json& bet : call["tournament_bets"])
        if (bet["apply_id"] == faction) staked += numOf(bet, "bet_coin");
    return {{"apply_id", faction},
            {"faction_name", nameOf(faction)},
            {"number", faction},
            {"bet_coin", staked},
            {"total_strength", 900'000 - 40'000 * faction}};
}

void listFactions(Call& call) {
    json list = json::array();
    for (const int first : {1, 3})
        list.push_back({{"faction_info1", entrant(call, first)}, {"faction_info2", entrant(call, first + 1)}});
    call.reply({{"top_faction_apply_id", call.num("tournament_step") == over ? 1 : 0},
                {"faction_list", list},
                {"can_bet_coin_list", {{{"coin", 50000}}, {{"coin", 10000}}, {{"coin", 100000}}}}});
}

void listGames(Call& call) {
    json games = json::array();
    for (const Pairing& pairing : pairings)
        for (int round = 1; round <= gamesPlayed(call, pairing); ++round)
            games.push_back({{"race_step", stepRecord(pairing.step)},
                             {"round", round},
                             {"apply_id1", pairing.first},
                             {"apply_id2", pairing.second},
                             {"result", firstWins(round) ? 1 : 2}});
    call.reply({{"current_war_result", games}});
}

void tellPairing(Call& call) {
    if (call.num("tournament_step") == over) return call.reply();
    const Pairing& now = pairingNow(call);
    call.reply({{"apply_id_list", {{{"apply_id", now.first}}, {{"apply_id", now.second}}}}});
}

// Bets. They name the step that closes the stage.

void placeBet(Call& call) {
    const json bet = {{"race_step", call.value("race_step")},
                      {"team", call.num("team")},
                      {"apply_id", call.num("apply_id")},
                      {"bet_coin", call.num("coin")}};
    for (const json& placed : call["tournament_bets"])
        if (placed["race_step"] == bet["race_step"] && placed["team"] == bet["team"]) return call.result(betTwice);
    if (!pay(call, "coins", call.num("coin"), tooFewCoins)) return;
    call["tournament_bets"].push_back(bet);
    call.result(betPlaced);
}

json outcomeOf(Call& call, const json& bet) {
    for (const Pairing& pairing : pairings) {
        if (pairing.step + 1 != numOf(bet["race_step"], "step") || pairing.team != bet["team"]) continue;
        if (gamesPlayed(call, pairing) < gamesPerPairing) break;
        if (pairing.first != bet["apply_id"]) return {{"result", betReturned}};
        return {{"result", betWon}, {"win_coin", numOf(bet, "bet_coin") * 5 / 2}};
    }
    return {{"result", betWaits}};
}

void listBets(Call& call) {
    json list = json::array();
    for (json& bet : call["tournament_bets"]) {
        const json outcome = outcomeOf(call, bet);
        if (outcome["result"] != betWaits && !bet.contains("paid")) {
            bet["paid"] = outcome["result"] == betWon ? outcome["win_coin"].get<int>() : numOf(bet, "bet_coin") / 2;
            call.add("coins", bet["paid"]);
        }
        list.push_back(with(only(bet, {"race_step", "team", "bet_coin"}), outcome));
        list.back()["faction_name"] = nameOf(numOf(bet, "apply_id"));
    }
    call.reply({{"result", list}});
}

// A game

json& fighter(Call& call, int faction, int index) {
    const std::vector<json*> people = call.residents();
    return *people[std::size_t((faction - 1) * fightersPerSide + index) % people.size()];
}

int strengthOf(int faction, int index) {
    return 90'000 - 2'000 * faction + 3'500 * index;
}

void listMembers(Call& call) {
    const int faction = call.num("faction_apply_id");
    json members = json::array();
    for (int i = 0; i < fightersPerSide && !nameOf(faction).empty(); ++i) {
        const json member = only(fighter(call, faction, i), {"nickname", "level"});
        members.push_back({{"join_member_info", with(member, {{"strength", strengthOf(faction, i)}})}});
    }
    call.reply({{"join_member_list", members}});
}

json sideOf(Call& call, int faction, bool wins) {
    json members = json::array();
    for (int i = 0; i < fightersPerSide; ++i) {
        const auto isKill = [&](const Bout& bout) {
            return bout.winnerWins == wins && (wins ? bout.ofWinner : bout.ofLoser) == i;
        };
        const json& person = fighter(call, faction, i);
        members.push_back({{"join_member_info",
                            {{"member_id", person["id"]},
                             {"nickname", person["nickname"]},
                             {"main_role_id", person["role_id"]},
                             {"strength", strengthOf(faction, i)},
                             {"kill_count", std::ranges::count_if(bouts, isKill)}}}});
    }
    return {{"join_faction_war_info",
             {{"apply_id", faction},
              {"faction_name", nameOf(faction)},
              {"join_member_count", fightersPerSide},
              {"member_info_list", members}}}};
}

// In the reports the winning faction attacks, on whichever side it stands.
void tellGame(Call& call) {
    const int first = call.num("apply_id1"), second = call.num("apply_id2");
    if (nameOf(first).empty() || nameOf(second).empty()) return call.reply();
    const int winner = firstWins(call.num("round")) ? first : second, loser = first + second - winner;
    json reports = json::array();
    for (const Bout& bout : bouts) {
        const json report = quickDuel(call, teamOf(fighter(call, winner, bout.ofWinner)),
                                      teamOf(fighter(call, loser, bout.ofLoser)), bout.winnerWins);
        const int id = call.publish("world_faction_war.world_faction_war_single_result", {{"war_result", report}});
        reports.push_back({{"war_report_id", id}});
    }
    call.reply(
        {{"win_faction_apply_id", winner},
         {"join_faction_info_list", {sideOf(call, first, winner == first), sideOf(call, second, winner == second)}},
         {"war_report_id_list", reports}});
}

// The selection

void tellSelection(Call& call) {
    constexpr int noStep = 9, noGroup = 29, ownGroup = 25;
    const bool isSigned = call.num("selection_signed");
    const int step = call.num("selection_step");
    json times = json::array();
    for (int dated = signUp; dated <= signUp + 2; ++dated)
        times.push_back(timeEntry(dated, thisHour(call) + (dated - step) * day));
    call.reply({{"race_step", stepRecord(step)},
                {"player_step", stepRecord(isSigned ? signUp : noStep)},
                {"group", {{"group", isSigned ? ownGroup : noGroup}}},
                {"time_list", times}});
}

void applyForSelection(Call& call) {
    if (call.num("selection_step") != signUp) return call.result(notNow);
    if (call.num("level") < leastLevel) return call.result(levelTooLow);
    call.result(std::exchange(call["selection_signed"], 1) == 1 ? appliedTwice : applied);
}

const Answers answers = {
    {"world_faction_war.get_race_step", tellStep},
    {"world_faction_war.get_race_list", listFactions},
    {"world_faction_war.get_all_race_list", listGames},
    {"world_faction_war.now_figth_faction", tellPairing},
    {"world_faction_war.get_player_bet", listBets},
    {"world_faction_war.bet", placeBet},
    {"world_faction_war.fight_member_list", listMembers},
    {"world_faction_war.world_faction_war_report", tellGame},
    {"world_faction_war.get_plot",
     [](Call& call) {
         call.reply({{"start_plot", call["tournament_heard"]}, {"end_plot", call["tournament_heard"]}});
     }},
    {"world_faction_war.set_plot",
     [](Call& call) {
         call["tournament_heard"] = 1;
         call.reply();
     }},
    {"server_faction_war.get_race_step", tellSelection},
    {"server_faction_war.apply", applyForSelection},
};
}  // namespace
