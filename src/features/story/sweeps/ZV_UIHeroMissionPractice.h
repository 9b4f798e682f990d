// The sweep of a town's hero missions: once each of those that the player has cleared and may still challenge.
#pragma once

#include "features/story/sweeps/ZV_UIHeroMissionPracticeContent.h"
#include "features/story/sweeps/ZV_UIMissionPracticeBase.h"

namespace Zelvan {

class ZV_UIHeroMissionPractice : public ZV_UIMissionPracticeBase {
public:
    ZV_UIHeroMissionPractice() : ZV_UIMissionPracticeBase(ZV_UIHeroMissionPracticeContent::object()) {}

    void setTownId(int town) { body()->setTownId(town); }
    void setMissions(const std::vector<int>& missions) { body()->setMissions(missions); }  // of that town

private:
    ZV_UIHeroMissionPracticeContent* body() const { return static_cast<ZV_UIHeroMissionPracticeContent*>(content_); }
};

}  // namespace Zelvan
