// Customer service: the player writes a report, and reads the answers to his earlier ones.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UIGM : public ZVContentPlaneBase {
public:
    void loadUIFace() override;
};

}  // namespace Zelvan
