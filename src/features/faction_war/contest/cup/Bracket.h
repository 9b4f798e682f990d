// Who meets whom in one group of the cup, stage by stage.
#pragma once

#include "core/Values.h"
#include "game/RaceSteps.h"

#include <array>
#include <map>
#include <vector>

namespace Zelvan {

class Bracket {
public:
    struct Pairing {
        int left, right;  // player ids; 0 is an empty place
        bool operator==(const Pairing&) const = default;
    };

    void read(Dictionary* raceListReply);

    // From the top. Until a stage is fought, the next one has the first player of each of its pairings.
    std::vector<Pairing> pairingsOf(int stage) const;
    Dictionary* player(int id) const;                           // null for a stranger
    int champion() const { return champion_; }                  // 0: none yet
    const std::vector<int>& stakes() const { return stakes_; }  // the lowest first

private:
    std::map<int, Ref<Dictionary>> players_;
    std::array<std::vector<int>, RaceSteps::stages> places_;
    std::vector<int> stakes_;
    int champion_ = 0;
};

}  // namespace Zelvan
