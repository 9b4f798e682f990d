// One step of a fight: it starts its effects, and the next step follows when the longest of them is over.
//
//     BattleSteps step(stage);
//     step.add(effect_normal("beattacked"));
//     step.add(effect_hurt(-hurt, left));
//     step.then(ifAlive(this, [this] { defense_post(); }));
#pragma once

#include "battle/rules/ZV_FightConfig.h"

#include <functional>

namespace Zelvan {

class ZV_FightRole;
class ZV_FightStage;

class BattleSteps {
public:
    explicit BattleSteps(ZV_FightStage* stage, float seconds = 0) : stage_(stage), seconds_(seconds) {}

    BattleSteps& add(float seconds);
    float longest() const { return seconds_; }
    // Once, on a later frame. The stage keeps the time, so an actor may leave the field meanwhile; what still waits
    // when the fight is over or skipped is dropped.
    void then(std::function<void()> next) const;

private:
    ZV_FightStage* stage_;
    float seconds_;
};

// The same on several fighters at once; the longest of their seconds.
float longestOf(const std::vector<ZV_FightRole*>& fighters, const std::function<float(ZV_FightRole&)>& effect);
float badgeOn(const std::vector<ZV_FightRole*>& fighters, EffectSetter badge);

}  // namespace Zelvan
