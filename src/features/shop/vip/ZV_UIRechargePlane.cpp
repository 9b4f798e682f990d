#include "features/shop/vip/ZV_UIRechargePlane.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/panels/FullScreen.h"
#include "features/shop/vip/ZV_UIRechargePlaneMainContent.h"
#include "features/shop/vip/ZV_UIRechargeTopBar.h"

namespace Zelvan {

ZV_UIRechargePlane::ZV_UIRechargePlane() {
    setAnchorPoint(bottomLeft);
    setContentSize(getVirtualContentSize());
}

void ZV_UIRechargePlane::loadUIFace() {
    auto* bar = autoreleased(new ZV_UIRechargeTopBar);
    addContent(bar);
    const Size face = getContentSize();
    auto* packs = autoreleased(new ZV_UIRechargePlaneMainContent);
    place(packs, topCenter, face.width / 2, face.height - bar->getHeight(), this)->loadUIFace();
    shrinkToScreen(packs);
    scalePanel(this);
}

}  // namespace Zelvan
