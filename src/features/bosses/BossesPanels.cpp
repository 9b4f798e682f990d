#include "features/bosses/BossesPanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "features/bosses/arena/ZV_UIScrollTemplate.h"
#include "features/bosses/arena/ZV_UISuperSport.h"
#include "features/bosses/arena/ZV_UISuperSportTop.h"
#include "features/bosses/melee/ZV_UIChaosPK.h"
#include "features/bosses/melee/ZV_UIChaosPKPage.h"
#include "features/bosses/raid/ZV_UIWorldBossHurtRanking.h"
#include "features/bosses/realm/ZVScene_FairyLandBoss.h"
#include "features/bosses/realm/ZV_UIFairyLandBoss_Contribute.h"
#include "features/bosses/world/ZVScene_WorldBoss.h"
#include "scene/SceneRegistry.h"

namespace Zelvan {

void registerBossesPanels() {
    registerScene<ZVScene_WorldBoss>(sceneWorldBoss);
    registerScene<ZVScene_FairyLandBoss>(sceneFairyLandBoss);
    registerPanel<ZV_UIWorldBossHurtRanking>(panel::worldBossHurtRanking);
    registerPanel<ZV_UIFairyLandBoss_Contribute>(panel::fairyLandBossContribute);
    registerPanel<ZV_UISuperSport>(panel::superSport);
    registerPanel<ZV_UISuperSportTop>(panel::superSportTop);
    registerPanel<ZV_UIScrollTemplate>(panel::scrollTemplate);
    registerPanel<ZV_UIChaosPK>(panel::chaosPK);
    registerPanel<ZV_UIChaosPKPage>(panel::chaosPKPage);
}

}  // namespace Zelvan
