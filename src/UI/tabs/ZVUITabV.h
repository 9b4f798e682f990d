// A column of tabs.
#pragma once

#include "UI/tabs/ZVUITab.h"

namespace Zelvan {

class ZVUITabV : public ZVUITab {
public:
    static ZVUITabV* object();
    void layout() override;
};

}  // namespace Zelvan
