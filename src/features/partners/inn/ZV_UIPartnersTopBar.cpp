#include "features/partners/inn/ZV_UIPartnersTopBar.h"

#include "UI/Panels.h"
#include "core/Text.h"
#include "core/WorldKeys.h"

namespace Zelvan {

namespace {
constexpr int partyCell = 1;
}

void ZV_UIPartnersTopBar::loadUIFace() {
    setLeftButton("ui_partners_common", "客栈招募.png");
    setCloseButton("ui_common", "关闭.png");
    addFigureCell("z21_ui_role", "人物_导航图标_声望.png", "声望", key::player_fame);
    addNavCell("ui_common", "好友.png", "队伍人数", "", partyCell);
}

void ZV_UIPartnersTopBar::updateTopbarInfo(int roles, int mostRoles) {
    setValueByTag(partyCell, formatText("%d/%d", roles, mostRoles), false);
}

void ZV_UIPartnersTopBar::onTouchClose(void*) {
    closeAllPanels();
}

}  // namespace Zelvan
