#include "scene/hud/ZVLeftGodCell.h"

namespace Zelvan {

ZVLeftGodCell::ZVLeftGodCell() : ZVLeftGoodsCell(godCell) {
    setImage("ui_main_interface", "leftcell_icon_god.png");
}

ZVLeftGodCell* ZVLeftGodCell::object() {
    return autoreleased(new ZVLeftGodCell);
}

std::string ZVLeftGodCell::tipText() const {
    return blessingText("仙之祝福", times_, "副本铜钱", percent_);
}

}  // namespace Zelvan
