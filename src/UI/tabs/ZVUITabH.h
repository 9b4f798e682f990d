// A row of tabs.
#pragma once

#include "UI/tabs/ZVUITab.h"

namespace Zelvan {

class ZVUITabH : public ZVUITab {
public:
    static ZVUITabH* object();
    void layout() override;
};

}  // namespace Zelvan
