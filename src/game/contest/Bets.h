// A bet that was placed, as the server tells it: "result", "bet_coin" and "win_coin".
#pragma once

#include "core/Values.h"

#include <string>

namespace Zelvan {

class ZV_UITextSprite;

std::string text_by_bet_result(int result);
long long gainOf(Object* bet);

struct BetTotals {
    long long staked = 0, gained = 0;
};
BetTotals totalsOf(const std::vector<Entry>& bets);

// On whom, how much, and what came of it; drawn, wrapped at the width.
ZV_UITextSprite* betText(Object* bet, const std::string& backed, float fontSize, float width);

}  // namespace Zelvan
