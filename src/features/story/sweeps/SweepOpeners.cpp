#include "features/story/sweeps/SweepOpeners.h"

#include "UI/Panels.h"
#include "core/Values.h"
#include "features/story/sweeps/ZV_UIHeroMissionPractice.h"
#include "protocol/Module_Mission_practice.h"

namespace Zelvan {

void openSweep(int mission) {
    openWithBackdrop(panel::normalMissionPractice);
    ZVContentPlaneBase* sweep = findPanel(panel::normalMissionPractice);
    if (!sweep) return;
    sweep->set(box(mission), "mission_id");
    Module_Mission_practice::_instance()->sendGet_practice_info(box(mission));
}

void openHeroSweep(int town, const std::vector<int>& missions) {
    openWithBackdrop(panel::heroMissionPractice);
    auto* sweep = openPanel<ZV_UIHeroMissionPractice>(panel::heroMissionPractice);
    if (!sweep) return;
    sweep->setTownId(town);
    sweep->setMissions(missions);
}

}  // namespace Zelvan
