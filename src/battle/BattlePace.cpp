#include "battle/BattlePace.h"

#include "UI/Panels.h"

namespace Zelvan {

namespace {
const BattlePace* openPace() {
    const auto* stage = openPanel<BattlePace>(panel::fightStage);
    return stage ? stage : openPanel<BattlePace>(panel::factionWarStage);
}
}  // namespace

float battleSpeed() {
    const BattlePace* stage = openPace();
    return stage ? stage->getSpeed() : 1;
}

float battleScale() {
    const BattlePace* stage = openPace();
    return stage ? stage->getScaleRatio() : 1;
}

}  // namespace Zelvan
