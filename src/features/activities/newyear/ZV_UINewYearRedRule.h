// The rules of the festival's gifts.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UINewYearRedRule : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
};

}  // namespace Zelvan
