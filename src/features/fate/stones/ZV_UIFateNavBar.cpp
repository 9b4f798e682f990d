#include "features/fate/stones/ZV_UIFateNavBar.h"

#include "UI/ContentTypes.h"
#include "core/Values.h"
#include "features/fate/stones/ZV_UIFateBag.h"
#include "game/bag/RoleList.h"

namespace Zelvan {

void ZV_UIFateNavBar::onTouchLeft(void*) {
    openRoleList(panel::fateRoleListNavBar, panel::fateBag);
}

void ZV_UIFateNavBar::onTouchClose(void*) {
    const ZVContentPlaneBase* window = findPanel(panel::fateBag);
    if (window && boolOf(window->get(ZV_UIFateBag::returnsToInn))) return openWithBackdrop(panel::fateShop);
    ZV_UIRoleBagTopBar::onTouchClose(nullptr);
}

}  // namespace Zelvan
