#include "battle/tournament/MatchScore.h"

#include <algorithm>

namespace Zelvan {

const MatchFighter* MatchSide::find(int playerId) const {
    const auto found = std::ranges::find(fighters, playerId, &MatchFighter::id);
    return found == fighters.end() ? nullptr : &*found;
}

MatchScore::MatchScore(MatchSide left, MatchSide right) : left_(std::move(left)), right_(std::move(right)) {
    for (MatchSide* side : {&left_, &right_}) std::ranges::stable_sort(side->fighters, {}, &MatchFighter::power);
}

bool MatchScore::count(int winnerId, int loserId) {
    const bool leftWon = left_.find(winnerId) != nullptr;
    MatchSide &winner = leftWon ? left_ : right_, &loser = leftWon ? right_ : left_;
    if (!winner.find(winnerId) || !loser.find(loserId)) return false;
    ++winner.wins;
    if (loser.remaining() > 0) ++loser.beaten;
    return true;
}

}  // namespace Zelvan
