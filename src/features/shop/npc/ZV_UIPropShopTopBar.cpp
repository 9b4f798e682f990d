#include "features/shop/npc/ZV_UIPropShopTopBar.h"

#include "UI/Panels.h"

namespace Zelvan {

void ZV_UIPropShopTopBar::loadUIFace() {
    setCloseButton("z21_ui_role", "导航_关闭.png");
    addMoneyCells();
}

void ZV_UIPropShopTopBar::onTouchClose(void*) {
    closeAllPanels();
}

}  // namespace Zelvan
