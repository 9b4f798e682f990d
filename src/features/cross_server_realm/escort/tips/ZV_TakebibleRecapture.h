// Who has robbed the player's escort, and what a battle against him would bring back.
#pragma once

#include "features/cross_server_realm/escort/tips/EscortTip.h"

namespace Zelvan {

class ZV_TakebibleRecapture : public EscortTip {
public:
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
};

}  // namespace Zelvan
