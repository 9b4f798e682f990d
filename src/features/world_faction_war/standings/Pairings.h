// The tournament's games, gathered by who met whom.
#pragma once

#include "features/world_faction_war/TournamentState.h"

namespace Zelvan {

struct CupPairing {
    int step = 0, team = 0;
    int applyId1 = 0, applyId2 = 0;  // as they stood in its last game; sides may change between games
    int wins1 = 0, wins2 = 0;
    std::vector<CupGame> decided;  // the earliest first
};

std::vector<CupPairing> pairingsOf(const TournamentState& tournament);  // the earliest first

}  // namespace Zelvan
