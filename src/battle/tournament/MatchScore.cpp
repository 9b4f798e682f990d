#include "battle/tournament/MatchScore.h"

#include <algorithm>

namespace Zelvan {

const MatchFighter* MatchSide::find(int playerId) const {
    const auto found = std::ranges::find(fighters, playerId, &MatchFighter::id);
    return found == fighters.end() ? nullptr : &*found;
}

std::string MatchSide::nameOf(int playerId) const {
    const MatchFighter* fighter = find(playerId);
    return fighter ? fighter->name : "";
}

MatchScore::MatchScore(MatchSide left, MatchSide right) : left_(std::move(left)), right_(std::move(right)) {
    for (MatchSide* side : {&left_, &right_}) std::ranges::stable_sort(side->fighters, {}, &MatchFighter::power);
}

void MatchScore::count(bool leftWon) {
    MatchSide &winner = leftWon ? left_ : right_, &loser = leftWon ? right_ : left_;
    ++winner.wins;
    if (loser.remaining() > 0) ++loser.beaten;
}

}  // namespace Zelvan
