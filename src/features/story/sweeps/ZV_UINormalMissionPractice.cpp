#include "features/story/sweeps/ZV_UINormalMissionPractice.h"

#include "core/Values.h"
#include "protocol/Module_Mission_practice.h"

namespace Zelvan {

void ZV_UINormalMissionPractice::askServer() {
    ZV_UIMissionPracticeBase::askServer();
    if (const int mission = numOf(get("mission_id")))
        Module_Mission_practice::_instance()->sendGet_practice_info(box(mission));
}

}  // namespace Zelvan
