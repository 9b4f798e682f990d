// The packs of the store page, under each other.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UIRechargePlaneMainContent : public ZVContentPlaneBase {
public:
    ZV_UIRechargePlaneMainContent();

    void config() override;
    void loadUIFace() override;
};

}  // namespace Zelvan
