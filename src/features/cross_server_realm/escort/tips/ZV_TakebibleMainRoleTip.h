// The tip of the player's own escort: what it will bring.
#pragma once

#include "features/cross_server_realm/escort/tips/EscortTip.h"

namespace Zelvan {

class ZV_TakebibleMainRoleTip : public EscortTip {
public:
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
};

}  // namespace Zelvan
