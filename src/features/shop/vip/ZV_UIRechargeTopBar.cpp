#include "features/shop/vip/ZV_UIRechargeTopBar.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/WorldKeys.h"
#include "features/shop/ShopPanels.h"
#include "game/ZVCommonFunctions.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int vipTouched = 10;
constexpr float closeRoom = 150;  // from the right edge to the middle of the link
}  // namespace

ZV_UIRechargeTopBar::ZV_UIRechargeTopBar() {
    ZV_UIRechargeTopBar::config();
}

void ZV_UIRechargeTopBar::config() {
    ZV_UITopNavBarEx::config();
    setConstants({{"vip_info_x", 810}});
}

void ZV_UIRechargeTopBar::loadUIFace() {
    setLeftButton("ui_common", "充值.png");
    setCloseButton("z21_ui_role", "导航_关闭.png");
    addFigureCell("ui_propshop_common", "元宝.png", "", key::player_ingot);

    ZVButton* vip = blankButton({80, 40}, this, vipTouched);
    place(label("〈VIP详情〉", 21, orange), center, vip->getWidth() / 2, vip->getHeight() / 2, vip);
    place(vip, center, std::min(getFloatConfig("vip_info_x"), getWidth() - closeRoom), getHeight() / 2, this);
    vip->setVisible(ZVCommonFunctions::isVipEnabled());
    // It may lie within the reach of the close button.
    vip->changeTouchPriority(touchBase::button - 1);
    vip->setSwallowsTouches(true);
}

void ZV_UIRechargeTopBar::ZVOnTouch(Object* data, int tag) {
    if (tag == vipTouched) return openWithBackdrop(panel::vipLevel);
    ZV_UITopNavBarEx::ZVOnTouch(data, tag);
}

void ZV_UIRechargeTopBar::onTouchClose(void*) {
    closeAllPanels();
}

void ZV_UIRechargeTopBar::onTouchShowLaw() {
    pushPanel(panel::jpLaw);
}

}  // namespace Zelvan
