#include "battle/Steps.h"

#include "battle/stage/ZV_FightStage.h"

#include <algorithm>

namespace Zelvan {

BattleSteps& BattleSteps::add(float seconds) {
    seconds_ = std::max(seconds_, seconds);
    return *this;
}

void BattleSteps::then(std::function<void()> next) const {
    if (stage_) stage_->fight().later(seconds_, std::move(next));
}

}  // namespace Zelvan
