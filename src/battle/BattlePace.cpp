/*
 * Asks the open stage for its speed and scale, the ordinary fight first and the faction war
 * second, and falls back to 1, so that callers need no null check.
 */
#include "battle/BattlePace.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "battle/stage/ZV_FightStage.h"

namespace Zelvan {

namespace {
const ZV_FightStage* anyStage() {
    const auto* stage = openPanel<ZV_FightStage>(panel::fightStage);
    return stage ? stage : openPanel<ZV_FightStage>(panel::factionWarStage);
}
}  // namespace

float battleSpeed() {
    const ZV_FightStage* stage = anyStage();
    return stage ? stage->getSpeed() : 1;
}

float battleScale() {
    const ZV_FightStage* stage = anyStage();
    return stage ? stage->getScaleRatio() : 1;
}

}  // namespace Zelvan
