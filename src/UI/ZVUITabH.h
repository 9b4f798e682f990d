// A row of tabs.
#pragma once

#include "UI/ZVUITab.h"

namespace Zelvan {

class ZVUITabH : public ZVUITab {
public:
    static ZVUITabH* object();
    void layout() override;
};

}  // namespace Zelvan
