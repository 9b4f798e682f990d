#include "features/story/missions/MissionPanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "features/story/StoryPanels.h"
#include "features/story/missions/ZV_UIMission.h"
#include "features/story/missions/ZV_UIMissionGuideCell.h"
#include "features/story/missions/ZV_UIMissionPage.h"
#include "features/story/sweeps/ZV_UIHeroMissionPractice.h"
#include "features/story/sweeps/ZV_UIMissionPracticeBaseDisplayTemplate.h"
#include "features/story/sweeps/ZV_UIMissionPracticeBaseMonsterTemplate.h"
#include "features/story/sweeps/ZV_UINormalMissionPractice.h"
#include "features/story/sweeps/ZV_UIPlayerPractice.h"
#include "scene/seams/GuideCell.h"

namespace Zelvan {

void registerMissionPanels() {
    registerPanel<ZV_UIMission>(panel::mission);
    registerPanel<ZV_UIMissionPage>(panel::missionPage);
    registerGuideCell(ZV_UIMissionGuideCell::create);
    registerPanel<ZV_UINormalMissionPractice>(panel::normalMissionPractice);
    registerPanel<ZV_UIHeroMissionPractice>(panel::heroMissionPractice);
    registerPanel<ZV_UIMissionPracticeBaseDisplayTemplate>(panel::missionPracticeBaseDisplayTemplate);
    registerPanel<ZV_UIMissionPracticeBaseMonsterTemplate>(panel::missionPracticeBaseMonsterTemplate);
    registerPanel<ZV_UIPlayerPractice>(panel::playerPractice);
}

}  // namespace Zelvan
