#include "scene/hud/ZVLeftWorshipCell.h"

namespace Zelvan {

ZVLeftWorshipCell::ZVLeftWorshipCell() : ZVLeftGoodsCell(worshipCell) {
    setImage("ui_main_interface", "leftcell_icon_worship.png");
}

ZVLeftWorshipCell* ZVLeftWorshipCell::object() {
    return autoreleased(new ZVLeftWorshipCell);
}

std::string ZVLeftWorshipCell::tipText() const {
    return blessingText("武神祝福", times_, "副本经验", percent_);
}

}  // namespace Zelvan
