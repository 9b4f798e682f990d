// The map of the towns on earth. Its way into the sky opens behind the last of them.
#pragma once

#include "scene/map/ZV_UIMapBase.h"

namespace Zelvan {

class ZV_UIWorldMap : public ZV_UIMapBase {
public:
    explicit ZV_UIWorldMap(ZV_UITownMap& window);

    void config() override;
    void initControls() override;
};

}  // namespace Zelvan
