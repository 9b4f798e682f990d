// The map of the towns in the sky.
#pragma once

#include "scene/map/ZV_UIMapBase.h"

namespace Zelvan {

class ZV_UISkyMap : public ZV_UIMapBase {
public:
    explicit ZV_UISkyMap(ZV_UITownMap& window);

    void config() override;
    void initControls() override;
};

}  // namespace Zelvan
