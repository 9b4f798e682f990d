#include "features/world_faction_war/standings/ZV_UIWorldFactionWarMyBet.h"

#include "UI/lists/RowList.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "features/world_faction_war/TournamentLooks.h"
#include "features/world_faction_war/TournamentState.h"
#include "features/world_faction_war/TournamentTypes.h"
#include "game/contest/Bets.h"
#include "game/contest/RaceRecords.h"
#include "protocol/Module_World_faction_war.h"

namespace Zelvan {

namespace {
bool sort_player_bet(Object* a, Object* b) {
    return std::pair(raceStepOf(a), numOf(a, "team")) < std::pair(raceStepOf(b), numOf(b, "team"));
}

// Team 0 has no numeral.
std::string stageOf(Object* bet) {
    return TournamentState::name_by_race_step(raceStepOf(bet), true) + chineseNumeral(numOf(bet, "team"));
}
}  // namespace

void ZV_UIWorldFactionWarMyBet::config() {
    ListDialog::config();
    setConstants({{"display_w", 548}, {"index_x", 0}, {"detail_x", 84}, {"cell_detail_w", 456}});
}

void ZV_UIWorldFactionWarMyBet::loadUIFace() {
    buildFace("雄霸天下_我的竞猜.png");
}

void ZV_UIWorldFactionWarMyBet::appearDidFinish() {
    Module_World_faction_war::_instance()->sendGet_player_bet();
}

void ZV_UIWorldFactionWarMyBet::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::world_faction_war::get_player_bet) async_handle_get_player_bet(reply);
}

void ZV_UIWorldFactionWarMyBet::async_handle_get_player_bet(Dictionary* reply) {
    const std::vector<Entry> bets = sortedEntries(dictOf(reply, "result"), sort_player_bet);
    RowList rows(list_);
    for (const Entry& bet : bets) rows.add(betRow(bet.value));
    rows.done(RowList::LastOnTop);
    showBetSummary(headline_, bets, "场比赛，下注总额：", white);
}

ZVUIBase* ZV_UIWorldFactionWarMyBet::betRow(Object* bet) const {
    ZVUIBase* row = emptyRow();
    const float y = row->getHeight() / 2;
    place(inkText(stageOf(bet), smallPrint), centerLeft, getFloatConfig("index_x"), y, row);
    place(betText(bet, textOf(bet, "faction_name"), smallPrint, getFloatConfig("cell_detail_w")), centerLeft,
          getFloatConfig("detail_x"), y, row);
    return row;
}

}  // namespace Zelvan
