// A lost fight in a dungeon, with advice on how to grow stronger.
#pragma once

#include "battle/results/FightResultWindow.h"

namespace Zelvan {

class ZV_UIMissionFailureWindows : public FightResultWindow {
public:
    void config() override;
    void loadUIFace() override;
};

}  // namespace Zelvan
