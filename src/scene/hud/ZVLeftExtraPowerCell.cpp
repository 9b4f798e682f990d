#include "scene/hud/ZVLeftExtraPowerCell.h"

#include "core/Text.h"

namespace Zelvan {

ZVLeftExtraPowerCell::ZVLeftExtraPowerCell() : ZVLeftGoodsCell(extraPowerCell) {
    setImage("ui_main_interface", "leftcell_icon_extra_power.png");
}

ZVLeftExtraPowerCell* ZVLeftExtraPowerCell::object() {
    return autoreleased(new ZVLeftExtraPowerCell);
}

std::string ZVLeftExtraPowerCell::tipText() const {
    if (maximum_ == 0) return formatText("%s\n<c:G>%d</c>", "精力充沛", power_);
    return formatText("%s\n<c:G>%d/%d</c>", "精力充沛", power_, maximum_);
}

}  // namespace Zelvan
