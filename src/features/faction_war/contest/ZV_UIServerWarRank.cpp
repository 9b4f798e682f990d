#include "features/faction_war/contest/ZV_UIServerWarRank.h"

#include "UI/Panels.h"
#include "UI/lists/RowList.h"
#include "core/Text.h"
#include "core/Values.h"
#include "protocol/Module_Server_war.h"

namespace Zelvan {

namespace {
long long worthOf(Object* player) {
    return numOf<long long>(player, "bet_coin");
}
}  // namespace

void ZV_UIServerWarRank::config() {
    ContestWindow::config();
    setConstants({{"bg_y", 99},
                  {"player_x", 57},
                  {"player_y", 474},
                  {"bet_x", 322},
                  {"bet_y", 474},
                  {"display_h", 324},
                  {"display_y", 444},
                  {"cell_h", 54},
                  {"cell_rank_x", 57},
                  {"cell_name_x", 90},
                  {"cell_bet_x", 322},
                  {"button_y", 56}});
}

void ZV_UIServerWarRank::loadUIFace() {
    buildNarrowFrame("澜星赛_身价排行.png", plainInset);
    addHeading("玩家", centerLeft, "player_x", "player_y");
    addHeading("身价", center, "bet_x", "bet_y");
    list_ = addList(topCenter);
    addOkButton();
    scalePanel(this);
}

void ZV_UIServerWarRank::appearDidFinish() {
    Module_Server_war::_instance()->sendGet_bet_coin_rank();
}

void ZV_UIServerWarRank::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::server_war::get_bet_coin_rank) async_handle_get_bet_coin_rank(reply);
}

void ZV_UIServerWarRank::async_handle_get_bet_coin_rank(Dictionary* reply) {
    const auto worthMore = [](Object* a, Object* b) { return worthOf(a) > worthOf(b); };
    RowList rows(list_);
    int rank = 0;
    for (const Entry& player : sortedEntries(dictOf(reply, "rank_list"), worthMore))
        rows.add(rowOf(player.value, ++rank));
    rows.done();
}

ZVUIBase* ZV_UIServerWarRank::rowOf(Object* player, int rank) const {
    ZVUIBase* row = ruledRow();
    const float y = row->getHeight() / 2;
    place(label(std::to_string(rank), 21, headingColour), centerLeft, getFloatConfig("cell_rank_x"), y, row);
    place(label(textOf(player, "nickname")), centerLeft, getFloatConfig("cell_name_x"), y, row);
    place(label(shortNumber(worthOf(player))), center, getFloatConfig("cell_bet_x"), y, row);
    return row;
}

}  // namespace Zelvan
