/*
 * Registers the fight stage under its panel type, then has the result panels register themselves.
 */
#include "battle/BattlePanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "battle/results/ResultPanels.h"
#include "battle/stage/ZV_FightStage.h"

namespace Zelvan {

void registerBattlePanels() {
    registerPanel<ZV_FightStage>(panel::fightStage);
    registerResultPanels();
}

}  // namespace Zelvan
