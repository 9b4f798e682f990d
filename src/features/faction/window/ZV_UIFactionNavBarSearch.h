// The faction window's bar for a player without a faction.
#pragma once

#include "features/faction/window/FactionNavBar.h"

namespace Zelvan {

class ZV_UIFactionNavBarSearch : public FactionNavBar {
public:
    void loadUIFace() override { loadTabs({{searchFactionsTab, "搜索帮派"}, {foundFactionTab, "创建帮派"}}); }
};

}  // namespace Zelvan
