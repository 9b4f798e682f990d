#include "features/shop/merchant/ZV_UILuckyShopNavBar.h"

#include "UI/Panels.h"
#include "core/Text.h"
#include "core/Values.h"
#include "protocol/Module_Player.h"

namespace Zelvan {

namespace {
enum Cell { coinsCell, ingotsCell };
constexpr int mostPlainIngots = 99999;
}  // namespace

void ZV_UILuckyShopNavBar::loadUIFace() {
    setLeftButton("ui_luckyshop", "导航_神秘商人.png");
    setCloseButton("ui_common", "关闭.png");
    addNavCell("ui_main_interface", "icon_coin.png", "铜钱", "", coinsCell);
    addNavCell("ui_main_interface", "icon_ingot.png", "元宝", "", ingotsCell);
}

void ZV_UILuckyShopNavBar::onTouchClose(void*) {
    closeAllPanels();
}

void ZV_UILuckyShopNavBar::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::player::update_player_data_coins_112)
        setValueByTag(coinsCell, std::to_string(numOf<long long>(reply, "player_coins")), true);
    if (tag != reply::player::update_player_data_ingots_112) return;

    const int ingots = numOf(reply, "player_ingot");
    if (ingots > mostPlainIngots) return setValueByTag(ingotsCell, formatText("%d万", ingots / 10000), false);
    setValueByTag(ingotsCell, std::to_string(ingots), true);
}

}  // namespace Zelvan
