// The tip of the golden-horned kings. They are fought on the main server, also from within the realm.
#pragma once

#include "features/cross_server_realm/escort/tips/EscortTip.h"

namespace Zelvan {

class ZV_TakebibleMonsterTip : public EscortTip {
public:
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
};

}  // namespace Zelvan
