#include "game/Stamina.h"

#include "UI/Hints.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"

#include <utility>

namespace Zelvan {

bool refuseFullStamina() {
    const bool isFull = worldNum(key::player_power) >= worldNum(key::player_max_power);
    if (isFull) showHint("您的体力是充足的", successIcon);
    return isFull;
}

void offerStamina(bool hasBuysLeft, int ingots, int points, std::function<void()> buy) {
    if (!hasBuysLeft) return showHint("无法购买,今日体力购买次数已用完");
    askSpend(formatText("花费%d元宝恢复%d点体力?", ingots, points), "buy_power", std::move(buy));
}

}  // namespace Zelvan
