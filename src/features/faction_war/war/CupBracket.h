// The faction war's cup as the bracket draws it: sixteen factions in two halves of eight, and four rounds.
#pragma once

#include "core/Names.h"

#include <map>
#include <string>
#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

inline constexpr int firstRound = 1, semiFinalRound = 3, finalRound = 4;
inline constexpr int slotsPerHalf = 8;

struct CupSeat {
    bool left = false;
    int slot = 0;  // from the top
};

struct CupFaction {
    int id = 0;  // 0: an empty place
    std::string name;
    CupSeat seat;
};

struct CupMatch {
    CupFaction a, b;      // the upper or left one first
    int round = 0;        // in which it is drawn
    int playedRound = 0;  // as the server knows it
    int winner = 0;       // 0: undecided
    bool isSwapped = false;
};

struct Cup {
    enum Status { running = 1, preparing = 2, waiting = 3, over = 4 };

    int round = 0, status = 0;
    std::vector<CupMatch> matches;  // round by round

    bool isFinalist(int faction) const;
    bool hasChampion() const { return round == finalRound && status == over; }
    std::string roundLine() const;  // "正在进行8强赛"
};

// Factions get their seats from the first round, and keep them from one list to the next.
class CupBracket {
public:
    Cup read(Dictionary* cupList);

private:
    void pre_parse_round_8(Dictionary* matches);
    CupFaction factionOf(int id, std::string name) const;

    std::map<int, CupSeat> seats_;
};

}  // namespace Zelvan
