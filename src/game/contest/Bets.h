// A bet that was placed, as the server tells it: "result", "bet_coin" and "win_coin".
#pragma once

#include "core/Values.h"
#include "engine/geometry/Color3.h"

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
// How many, their stakes and their gains, in place of what the text said. `between` joins the count and the stakes.
void showBetSummary(ZV_UITextSprite* text, const std::vector<Entry>& bets, const std::string& between,
                    const Color3& colour);

}  // namespace Zelvan
