// One partner in the window that chooses the follower.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UIFollowPage : public ZVContentPlaneBase {
public:
    void set_info(Object* role, bool isFollower);  // an entry of the role list

    void config() override;
};

}  // namespace Zelvan
