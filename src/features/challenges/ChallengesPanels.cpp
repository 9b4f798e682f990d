#include "features/challenges/ChallengesPanels.h"

#include "UI/Panels.h"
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
#include "network/ZVGateway.h"

namespace Zelvan {

namespace {
// Replies that were under way are lost with the connection.
void reloadOpenPanels() {
    if (auto* tower = openPanel<ZV_UITower>(panel::tower)) tower->reload();
    if (auto* map = openPanel<ZV_UINineRegions>(panel::nineRegions)) map->askProgress();
    if (auto* zodiac = openPanel<ZV_UIZodiac>(panel::zodiac)) zodiac->askProgress();
    if (auto* altar = openPanel<ZV_UIDragonball>(panel::dragonball)) altar->getInfo();
    if (auto* bag = openPanel<ZV_UIDragonball_bag>(panel::dragonballBag)) bag->load();
    if (auto* hunt = openPanel<ZV_UINimbus>(panel::nimbus)) hunt->askState();
    if (auto* statue = openPanel<ZV_UIWorship>(panel::worship)) statue->askForStatue();
}
}  // namespace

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
    ZVGateway::registerRefresh(reloadOpenPanels);
}

}  // namespace Zelvan
