// The sweep of one ordinary mission, round after round. Its property "mission_id" names the mission.
#pragma once

#include "features/story/sweeps/ZV_UIMissionPracticeBase.h"
#include "features/story/sweeps/ZV_UINormalMissionPracticeContent.h"

namespace Zelvan {

class ZV_UINormalMissionPractice : public ZV_UIMissionPracticeBase {
public:
    ZV_UINormalMissionPractice() : ZV_UIMissionPracticeBase(ZV_UINormalMissionPracticeContent::object()) {}

    void askServer() override;
};

}  // namespace Zelvan
