#include "features/challenges/ChallengesPanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "UI/lists/RowList.h"
#include "features/challenges/dragonballs/ZV_UIDragonball.h"
#include "features/challenges/dragonballs/ZV_UIDragonball_bag.h"
#include "features/challenges/dragonballs/ZV_UIDragonball_card.h"
#include "features/challenges/dragonballs/ZV_UIDragonball_rule.h"
#include "features/challenges/dragonballs/ZV_UIDragonball_unlockplane.h"
#include "features/challenges/hunt/ZV_UINimbus.h"
#include "features/challenges/regions/ZV_UINineRegions.h"
#include "features/challenges/regions/ZV_UINineRegionsDetail.h"
#include "features/challenges/tower/ZV_UITower.h"
#include "features/challenges/tower/ZV_UITowerLayerUnits.h"
#include "features/challenges/worship/ZV_UIWorship.h"
#include "features/challenges/zodiac/ZV_UIZodiac.h"

namespace Zelvan {

void registerChallengesPanels() {
    registerPanel<ZV_UITower>(panel::tower);
    registerPanel<ZV_UITowerLayerUnits>(panel::towerLayerUnits);
    registerPanel<ZV_UINineRegions>(panel::nineRegions);
    registerPanel<ZV_UINineRegionsDetail>(panel::nineRegionsDetail);
    registerPanel<ZV_UIDragonball>(panel::dragonball);
    registerPanel<ZV_UIDragonball_bag>(panel::dragonballBag);
    registerPanel<ZV_UIDragonball_card>(panel::dragonballCard);
    registerPanel<ZV_UIDragonball_rule>(panel::dragonballRule);
    registerPanel<ZV_UIDragonball_unlockplane>(panel::dragonballUnlockplane);
    registerPanel<ZV_UINimbus>(panel::nimbus);
    registerPanel<ZV_UIWorship>(panel::worship);
    registerRowPage(panel::worshipDisplayTemplate);
    registerPanel<ZV_UIZodiac>(panel::zodiac);
}

}  // namespace Zelvan
