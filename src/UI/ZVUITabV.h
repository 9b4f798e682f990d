// A column of tabs.
#pragma once

#include "UI/ZVUITab.h"

namespace Zelvan {

class ZVUITabV : public ZVUITab {
public:
    void layout() override;
};

}  // namespace Zelvan
