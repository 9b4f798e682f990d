// Tells that files are being loaded: showLoadingNotice (game/Openers.h).
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_LoadingResourceTemplate : public ZVContentPlaneBase {
public:
    void loadUIFace() override;
};

}  // namespace Zelvan
