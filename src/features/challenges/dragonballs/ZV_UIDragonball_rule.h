// Explains the altar's two offerings and their buffs.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UIDragonball_rule : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
};

}  // namespace Zelvan
