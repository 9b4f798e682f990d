// The cell of the quest tracker that points to a dungeon. The story feature registers its maker.
#pragma once

#include <string>

namespace Zelvan {

class ZVTouchSelector;
class ZVUIBase;

struct GuideCellFace {
    std::string name;
    std::string town, picture;  // the boss's picture in that town's sheet; without them the default icon
};

// An autoreleased cell whose button reports to the target. The tracker places and scales it.
using GuideCellMaker = ZVUIBase* (*)(const GuideCellFace& face, ZVTouchSelector* target);
void registerGuideCell(GuideCellMaker make);

ZVUIBase* makeGuideCell(const GuideCellFace& face, ZVTouchSelector* target);  // null without a maker

}  // namespace Zelvan
