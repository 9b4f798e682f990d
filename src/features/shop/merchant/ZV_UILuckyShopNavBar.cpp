#include "features/shop/merchant/ZV_UILuckyShopNavBar.h"

#include "UI/Panels.h"
#include "core/WorldKeys.h"

namespace Zelvan {

void ZV_UILuckyShopNavBar::loadUIFace() {
    setLeftButton("ui_luckyshop", "导航_神秘商人.png");
    setCloseButton("ui_common", "关闭.png");
    addFigureCell("ui_main_interface", "icon_coin.png", "铜钱", key::player_coins);
    addFigureCell("ui_main_interface", "icon_ingot.png", "元宝", key::player_ingot);
}

void ZV_UILuckyShopNavBar::onTouchClose(void*) {
    closeAllPanels();
}

}  // namespace Zelvan
