#include "features/bag/roles/ZV_UIRoleListTopBar.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/objects/Array.h"
#include "engine/objects/Dictionary.h"
#include "game/bag/RoleList.h"
#include "protocol/Module_Player.h"
#include "protocol/Module_Role.h"
#include "scene/guide/ZVGuide.h"

namespace Zelvan {

namespace {
constexpr int rankCell = 0, followTouched = 100, vipLevelToBeFollowed = 3;
}  // namespace

ZV_UIRoleListTopBar::ZV_UIRoleListTopBar() {
    setUIType(panel::roleListTopBar);
}

void ZV_UIRoleListTopBar::loadUIFace() {
    setLeftButton("z21_ui_role", "导航_人物.png");
    setCloseButton("z21_ui_role", "导航_关闭.png");
    addNavCell("z21_ui_role", "人物_导航图标_竞技场.png", "竞技场", "", rankCell);
    addFigureCell("z21_ui_role", "人物_导航图标_声望.png", "声望", key::player_fame);
    ZVButton* follow = bigButton("伙伴跟随", this, followTouched);
    watch(key::vip_level, follow, [follow](int vip) { follow->setVisible(vip >= vipLevelToBeFollowed); });
    addNavCell(follow);
}

void ZV_UIRoleListTopBar::ZVOnTouch(Object* data, int tag) {
    if (tag == followTouched) return event_follow();
    ZV_UITopNavBarEx::ZVOnTouch(data, tag);
}

void ZV_UIRoleListTopBar::onTouchClose(void*) {
    closeAllPanels();
    ZVGuide::_instance()->closeRoleListDialog(panel::roleListTopBar);
}

void ZV_UIRoleListTopBar::event_follow() {
    if (awaits(this, reply::role::get_role_list_roleList)) return;
    const auto* list = openPanel<RoleList>(panel::roleList);
    const Array* roles = list ? list->getRoleListData() : nullptr;
    if (!roles || roles->count() <= 1) return showHint("没有伙伴可以跟随");
    pushPanel(panel::follow);
}

void ZV_UIRoleListTopBar::asyncProcessData(Dictionary* reply, int tag) {
    if (tag != reply::player::get_game_assistant_info || !reply) return;
    setValueByTag(rankCell, std::to_string(numOf(reply, "sports_rank")), true);
}

}  // namespace Zelvan
