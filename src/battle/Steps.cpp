/*
 * Collects how long the effects of a step last and leaves what follows to the fight's own timer.
 */
#include "battle/Steps.h"

#include "battle/actors/ZV_FightRole.h"
#include "battle/stage/ZV_FightStage.h"

#include <algorithm>

namespace Zelvan {

BattleSteps& BattleSteps::add(float seconds) {
    // Effects run side by side, so lengths of 0.3, 0.8 and 0.5 make a step of 0.8.
    seconds_ = std::max(seconds_, seconds);
    return *this;
}

void BattleSteps::then(std::function<void()> next) const {
    // Without a stage, next is dropped and never runs.
    if (stage_) stage_->fight().later(seconds_, std::move(next));
}

float longestOf(const std::vector<ZV_FightRole*>& fighters, const std::function<float(ZV_FightRole&)>& effect) {
    // No fighters give 0.
    float longest = 0;
    for (ZV_FightRole* role : fighters) longest = std::max(longest, effect(*role));
    return longest;
}

float badgeOn(const std::vector<ZV_FightRole*>& fighters, EffectSetter badge) {
    return longestOf(fighters, [badge](ZV_FightRole& role) { return role.effect_buff(badge); });
}

}  // namespace Zelvan
