// The faction window's bar for a member.
#pragma once

#include "features/faction/window/FactionNavBar.h"

namespace Zelvan {

class ZV_UIFactionNavBarMine : public FactionNavBar {
public:
    void loadUIFace() override { loadTabs({{myFactionTab, "我的帮派"}, {otherFactionsTab, "其他帮派"}}); }
};

}  // namespace Zelvan
