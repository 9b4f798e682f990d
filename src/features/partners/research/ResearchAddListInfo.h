// An art as its cell shows it and its tip tells of it.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <string>

namespace Zelvan {

inline constexpr char artTable[] = "map_奇术.plist";

struct ResearchAddListInfo : Object {
    int researchId = 0;
    std::string name;
    int level = 0;
    int playerLevelRequired = 0, skill = 0;  // for the next level
    Point pos;                               // of its cell on the page
    Ref<ZVUIBase> glow;                      // held: a tip may outlive the cell
};

}  // namespace Zelvan
