// How a match between two factions stands. Their fighters come on one after the other, the weakest first, and whoever
// wins stays on.
#pragma once

#include <string>
#include <vector>

namespace Zelvan {

struct MatchFighter {
    int id = 0;
    std::string name;
    int power = 0;
};

struct MatchSide {
    int id = 0;
    std::string name;
    std::vector<MatchFighter> fighters;
    int wins = 0;
    int beaten = 0;  // so this is the index of the one who fights now

    int remaining() const { return int(fighters.size()) - beaten; }
    const MatchFighter* find(int playerId) const;  // or null
    std::string nameOf(int playerId) const;        // or ""
};

class MatchScore {
public:
    MatchScore() = default;
    MatchScore(MatchSide left, MatchSide right);

    const MatchSide& side(bool left) const { return left ? left_ : right_; }

    void count(bool leftWon);

private:
    MatchSide left_, right_;
};

}  // namespace Zelvan
