#include "features/shop/vip/ZV_UIVIPLevelNavBar.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "engine/actions/CallAction.h"
#include "features/shop/vip/ZV_UIVIPLevel.h"

namespace Zelvan {

void ZV_UIVIPLevelNavBar::loadUIFace() {
    setLeftButton("ui_vip_level_bg", "VIP返回.png");
    setCloseButton("ui_common", "关闭.png");
}

void ZV_UIVIPLevelNavBar::onTouchLeft(void*) {
    const auto* levels = openPanel<ZV_UIVIPLevel>(panel::vipLevel);
    if (const Ref<CallAction> back = levels ? levels->getBlock() : nullptr) back->execute();
}

void ZV_UIVIPLevelNavBar::onTouchClose(void*) {
    closeAllPanels();
}

}  // namespace Zelvan
