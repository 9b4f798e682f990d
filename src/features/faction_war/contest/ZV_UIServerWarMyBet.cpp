#include "features/faction_war/contest/ZV_UIServerWarMyBet.h"

#include "UI/Panels.h"
#include "UI/lists/RowList.h"
#include "UI/text/ZV_UITextSprite.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCup.h"
#include "game/RaceSteps.h"
#include "game/contest/Bets.h"
#include "game/contest/RaceRecords.h"

namespace Zelvan {

namespace {
constexpr Color3 summaryColour(153, 119, 82);
}

void ZV_UIServerWarMyBet::config() {
    ContestWindow::config();
    setConstants({{"bg_y", 99},
                  {"index_x", 53},
                  {"index_y", 474},
                  {"detail_x", 121},
                  {"detail_y", 474},
                  {"display_h", 270},
                  {"display_y", 181},
                  {"cell_h", 67},
                  {"cell_detail_w", 290},
                  {"desc_y", 145},
                  {"button_y", 56}});
}

void ZV_UIServerWarMyBet::loadUIFace() {
    buildNarrowFrame("澜星赛_我的下注.png", insetWithFoot);
    addHeading("场次", centerLeft, "index_x", "index_y");
    addHeading("下注详情", centerLeft, "detail_x", "detail_y");
    addOkButton();
    handle_player_bet(addList(bottomCenter));
    scalePanel(this);
}

void ZV_UIServerWarMyBet::handle_player_bet(ZVScroll* list) {
    const ZV_UIServerWarCup* cup = openCup();
    const std::vector<Entry> bets = entriesOf(cup ? cup->getPlayerBet() : nullptr);  // in the order of their steps
    RowList rows(list);
    for (const Entry& bet : bets) rows.add(rowOf(bet.value));
    rows.done(RowList::LastOnTop);
    addSummary(bets);
}

ZVUIBase* ZV_UIServerWarMyBet::rowOf(Object* bet) const {
    ZVUIBase* row = ruledRow();
    const float y = row->getHeight() / 2;
    place(label(RaceSteps::name_by_race_step(raceStepOf(bet)), smallPrint), centerLeft, getFloatConfig("index_x"), y,
          row);
    place(betText(bet, textOf(bet, "nickname"), smallPrint, getFloatConfig("cell_detail_w")), centerLeft,
          getFloatConfig("detail_x"), y, row);
    return row;
}

void ZV_UIServerWarMyBet::addSummary(const std::vector<Entry>& bets) {
    ZV_UITextSprite* summary = place(ZV_UITextSprite::object(), center, middle(), getFloatConfig("desc_y"), this);
    summary->setFixedWidth(getContentSize().width);
    summary->setAlignment(ZV_UITextSprite::centre);
    summary->setFontSize(smallPrint);
    showBetSummary(summary, bets, "场比赛\n下注总额：", summaryColour);
}

}  // namespace Zelvan
