#include "features/story/sweeps/SweepOpeners.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "core/Values.h"
#include "features/story/sweeps/ZV_UIHeroMissionPractice.h"

namespace Zelvan {

void openSweep(int mission) {
    openWithBackdrop(panel::normalMissionPractice);
    if (ZVContentPlaneBase* sweep = findPanel(panel::normalMissionPractice)) sweep->set(box(mission), "mission_id");
}

void openHeroSweep(int town, const std::vector<int>& missions) {
    openWithBackdrop(panel::heroMissionPractice);
    auto* sweep = openPanel<ZV_UIHeroMissionPractice>(panel::heroMissionPractice);
    if (!sweep) return;
    sweep->setTownId(town);
    sweep->setMissions(missions);
}

}  // namespace Zelvan
