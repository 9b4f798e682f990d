#include "features/fate/souls/ZV_UIRoleListSoulNavBar.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "features/fate/FatePanels.h"
#include "protocol/Module_Seal_soul.h"
#include "protocol/Module_Tower.h"

namespace Zelvan {

namespace {
constexpr int stonesCell = 0, exchangeTouched = 10, firstLayerWithExchange = 2;
}

void ZV_UIRoleListSoulNavBar::loadUIFace() {
    setLeftButton("ui_soulcommon", "封灵文字.png");
    setCloseButton("z21_ui_role", "导航_关闭.png");
    addNavCell("ui_soulcommon", "灵石icon.png", "灵石", "", stonesCell);
}

void ZV_UIRoleListSoulNavBar::appearDidFinish() {
    Module_Tower::_instance()->sendGet_tower_info();
    Module_Seal_soul::_instance()->sendGet_tower_key();
    Module_Seal_soul::_instance()->sendGet_stone_count();
}

void ZV_UIRoleListSoulNavBar::ZVOnTouch(Object* data, int tag) {
    if (tag == exchangeTouched)
        pushPanel(panel::soulExchangeWnd);
    else
        ZV_UITopNavBarEx::ZVOnTouch(data, tag);
}

void ZV_UIRoleListSoulNavBar::onTouchClose(void*) {
    closeAllPanels();
}

void ZV_UIRoleListSoulNavBar::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::seal_soul::get_stone_count) setValueByTag(stonesCell, textOf(reply, "count"), true);
    if (tag == reply::tower::get_tower_info_roleListSoulNavBar) async_handle_get_tower_info(reply);
}

void ZV_UIRoleListSoulNavBar::async_handle_get_tower_info(Dictionary* reply) {
    if (hasExchange_ || numOf(reply, "cur_layer") < firstLayerWithExchange) return;
    hasExchange_ = true;
    addNavCell(smallButton("兑换", this, exchangeTouched));
}

}  // namespace Zelvan
