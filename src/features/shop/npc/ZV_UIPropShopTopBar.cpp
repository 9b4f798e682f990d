#include "features/shop/npc/ZV_UIPropShopTopBar.h"

#include "UI/Panels.h"
#include "core/Values.h"
#include "protocol/Module_Player.h"

namespace Zelvan {

namespace {
enum Cell { coinsCell, ingotsCell };
}

void ZV_UIPropShopTopBar::loadUIFace() {
    setCloseButton("z21_ui_role", "导航_关闭.png");
    addMoneyCells(coinsCell, ingotsCell);
}

void ZV_UIPropShopTopBar::onTouchClose(void*) {
    closeAllPanels();
}

void ZV_UIPropShopTopBar::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    const std::string amount = std::to_string(numOf<long long>(reply, "data_value"));
    if (tag == reply::player::update_player_data_coins_111) setValueByTag(coinsCell, amount, true);
    if (tag == reply::player::update_player_data_ingots_111) setValueByTag(ingotsCell, amount, true);
}

}  // namespace Zelvan
