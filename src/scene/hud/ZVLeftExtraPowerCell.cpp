#include "scene/hud/ZVLeftExtraPowerCell.h"

#include "core/Text.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"

namespace Zelvan {

ZVLeftExtraPowerCell::ZVLeftExtraPowerCell() : ZVLeftGoodsCell(extraPowerCell) {
    setImage("ui_main_interface", "leftcell_icon_extra_power.png");
    watch(key::player_extra_power, this, [this](int power) { setCurPower(power); });
    watch(key::player_max_extra_power, this, [this](int maximum) { setMaxPower(maximum); });
}

ZVLeftExtraPowerCell* ZVLeftExtraPowerCell::object() {
    return autoreleased(new ZVLeftExtraPowerCell);
}

std::string ZVLeftExtraPowerCell::tipText() const {
    if (maximum_ == 0) return formatText("%s\n<c:G>%d</c>", "精力充沛", power_);
    return formatText("%s\n<c:G>%d/%d</c>", "精力充沛", power_, maximum_);
}

}  // namespace Zelvan
