// The card in the receiver's place until one is chosen.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UInheritRighttTemplate : public ZVContentPlaneBase {
public:
    ZV_UInheritRighttTemplate();

    void config() override;
};

}  // namespace Zelvan
