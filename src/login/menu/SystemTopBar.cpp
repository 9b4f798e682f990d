#include "login/menu/SystemTopBar.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"

namespace Zelvan {

SystemTopBar::SystemTopBar(const std::string& leftIcon) {
    setLeftButton("ui_syssetting_common", leftIcon);
    setCloseButton("z21_ui_role", "导航_关闭.png");
}

void SystemTopBar::onTouchLeft(void*) {
    if (!get("disable_return")) openWithBackdrop(panel::systemPlane);
}

void SystemTopBar::onTouchClose(void*) {
    closeAllPanels();
}

}  // namespace Zelvan
