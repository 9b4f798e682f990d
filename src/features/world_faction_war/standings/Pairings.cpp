#include "features/world_faction_war/standings/Pairings.h"

#include <algorithm>
#include <map>

namespace Zelvan {

namespace {
CupPairing pairingOf(std::vector<CupGame> games, int team) {
    std::ranges::stable_sort(games, {}, &CupGame::round);
    const CupGame& last = games.back();
    CupPairing pairing{last.step, team, last.applyId1, last.applyId2, 0, 0, {}};
    for (const CupGame& game : games) {
        if (!game.isDecided()) continue;
        ++(game.winner() == pairing.applyId1 ? pairing.wins1 : pairing.wins2);
        pairing.decided.push_back(game);
    }
    return pairing;
}
}  // namespace

std::vector<CupPairing> pairingsOf(const TournamentState& tournament) {
    std::map<std::pair<int, int>, std::vector<CupGame>> byStepAndTeam;
    for (const CupGame& game : tournament.getCurWarResult())
        byStepAndTeam[{game.step, tournament.teamOf(game)}].push_back(game);

    std::vector<CupPairing> pairings;
    for (const auto& [key, games] : byStepAndTeam) pairings.push_back(pairingOf(games, key.second));
    return pairings;
}

}  // namespace Zelvan
