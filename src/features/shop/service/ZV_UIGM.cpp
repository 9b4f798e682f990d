#include "features/shop/service/ZV_UIGM.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/panels/FullScreen.h"
#include "UI/tabs/ZV_UITopNavBarEx.h"
#include "features/shop/service/ZV_UIGMContent.h"

namespace Zelvan {

namespace {
class ZV_UIGMNavBar : public ZV_UITopNavBarEx {
public:
    void loadUIFace() override {
        setLeftButton("ui_gm", "导航_GM.png");
        setCloseButton("ui_common", "关闭.png");
    }
    void onTouchLeft(void*) override { openWithBackdrop(panel::systemPlane); }
    void onTouchClose(void*) override { closeAllPanels(); }
};
}  // namespace

void ZV_UIGM::loadUIFace() {
    fillScreen(this, autoreleased(new ZV_UIGMNavBar), autoreleased(new ZV_UIGMContent));
}

}  // namespace Zelvan
