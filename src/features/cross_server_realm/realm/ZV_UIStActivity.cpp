#include "features/cross_server_realm/realm/ZV_UIStActivity.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/cross_server_realm/CrossServerRealmPanels.h"
#include "features/cross_server_realm/realm/CardRow.h"
#include "protocol/Module_St_take_bible.h"
#include "protocol/Module_St_world_boss.h"

namespace Zelvan {

namespace {
using Card = ZV_UIStActivityCell;

bool letsPlayersIn(int bossStatus) {
    return bossStatus == 1 || bossStatus == 4;
}
}  // namespace

void ZV_UIStActivity::config() {
    ZVWindows::config();
    setConstants({{"cell_space", 4}, {"black_off", 16}, {"close_x", 87}, {"title_y", 63}});
}

void ZV_UIStActivity::loadUIFace() {
    setBackground("ui_fairyland_activity_bg", "st_activity_main_bg.png");
    const Size face = getContentSize();
    ZVButton* exit = getCloseButton();
    exit->setFrame("ui_fairyland_activity", "st_activity_exit_nor.png", "st_activity_exit_sel.png");
    exit->setAnchorPoint(center);
    exit->setPosition(face.width - getFloatConfig("close_x"), face.height - getFloatConfig("title_y"));

    for (std::size_t kind = 0; kind < cards_.size(); ++kind) cards_[kind] = autoreleased(new Card(Card::Kind(kind)));
    addCardRow(this, {cards_.begin(), cards_.end()});
    scalePanel(this);
}

void ZV_UIStActivity::appearDidFinish() {
    Module_St_world_boss::_instance()->sendGet_st_boss_activity_date();
    if (isFunctionOpen(function::escort)) Module_St_take_bible::_instance()->sendGet_take_bible_updata_data();
}

void ZV_UIStActivity::event_fight_list() {
    pushPanel(panel::stActivityFightList);
}

void ZV_UIStActivity::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::st_world_boss::get_st_boss_activity_date) async_handle_boss_status(reply);
    if (tag == reply::st_take_bible::get_take_bible_updata_data_stActivity) async_handle_escorts_left(reply);
}

void ZV_UIStActivity::async_handle_boss_status(Dictionary* reply) {
    cards_[Card::boss]->enable_enter_btn(letsPlayersIn(numOf(reply, "st_boss_status")));
    cards_[Card::boss]->describe("查看对阵表", orange, event_fight_list);
}

void ZV_UIStActivity::async_handle_escorts_left(Dictionary* reply) {
    cards_[Card::escort]->enable_enter_btn(true);
    cards_[Card::escort]->describe(formatText("剩余次数 %d次", numOf(reply, "can_take_bible_times")), orange);
}

}  // namespace Zelvan
