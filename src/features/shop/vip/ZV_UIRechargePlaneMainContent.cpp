#include "features/shop/vip/ZV_UIRechargePlaneMainContent.h"

#include "UI/Build.h"
#include "features/shop/vip/ZV_UIRechargeIngotPanel.h"

namespace Zelvan {

namespace {
constexpr IngotPack packs[] = {
    {"元宝堆", "元宝堆.png", 60}, {"元宝袋", "元宝袋.png", 600}, {"聚宝盆", "聚宝盆.png", 5880}};
}

ZV_UIRechargePlaneMainContent::ZV_UIRechargePlaneMainContent() {
    ZV_UIRechargePlaneMainContent::config();
}

void ZV_UIRechargePlaneMainContent::config() {
    setConstants({{"recharge_panel_span_y", 22}, {"recharge_panel_first_x", 20}, {"recharge_panel_first_y", 528}});
}

void ZV_UIRechargePlaneMainContent::loadUIFace() {
    setBackground("ui_recharge_bg", "充值界面底框.png");
    float y = getFloatConfig("recharge_panel_first_y");
    for (const IngotPack& pack : packs) {
        auto* row = autoreleased(new ZV_UIRechargeIngotPanel(pack));
        place(row, topLeft, getFloatConfig("recharge_panel_first_x"), y, this);
        y -= row->getHeight() + getFloatConfig("recharge_panel_span_y");
    }
}

}  // namespace Zelvan
