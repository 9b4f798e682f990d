#include "features/world_faction_war/standings/ZV_UIWorldFactionWarWorldStandings.h"

#include "UI/lists/RowList.h"
#include "UI/text/FitColumn.h"
#include "UI/text/ZV_UILink.h"
#include "core/Text.h"
#include "engine/objects/Dictionary.h"
#include "features/world_faction_war/TournamentLooks.h"
#include "features/world_faction_war/ZV_UIWorldFactionWar.h"
#include "features/world_faction_war/standings/Pairings.h"
#include "game/contest/RaceRecords.h"

namespace Zelvan {

namespace {
std::string stageOf(const CupPairing& pairing) {
    const std::string name = TournamentState::name_by_race_step(pairing.step, true);
    return pairing.step == tournamentStep::semiFinal ? name + chineseNumeral(pairing.team) : name;
}

std::string progressOf(const TournamentState& tournament) {
    if (tournament.getTop1() != 0) return "所有赛事已结束";
    const std::string stage = TournamentState::name_by_race_step(raceStepOf(tournament.getRaceStep()), true);
    if (tournament.getCurWarResult().empty()) return formatText("等待开始%s", stage.c_str());
    return formatText("当前正在进行%s", stage.c_str());
}

ZV_UILink* gameLink(int number, const CupGame& game) {
    return underlinedLink(formatText("第%s局", chineseNumeral(number).c_str()), inkColour, [game] {
        if (ZV_UIWorldFactionWar* tournament = openTournament()) tournament->event_view(game);
    });
}
}  // namespace

void ZV_UIWorldFactionWarWorldStandings::config() {
    ListDialog::config();
    setConstants({{"display_w", 560},
                  {"cell_race_x", 0},
                  {"cell_name_x", 195},
                  {"cell_score_x", 320},
                  {"cell_round_x", 345},
                  {"cell_round_x_off", 70}});
}

void ZV_UIWorldFactionWarWorldStandings::loadUIFace() {
    buildFace("雄霸天下_查看战况.png");
    if (const TournamentState* tournament = openTournament()) handle_current_war_result(*tournament);
}

void ZV_UIWorldFactionWarWorldStandings::handle_current_war_result(const TournamentState& tournament) {
    RowList rows(list_);
    for (const CupPairing& pairing : pairingsOf(tournament)) rows.add(pairingRow(pairing, tournament));
    rows.done(RowList::LastOnTop);

    headline_->removeAllText();
    headline_->addText(progressOf(tournament), white);
    headline_->generate();
}

ZVUIBase* ZV_UIWorldFactionWarWorldStandings::pairingRow(const CupPairing& pairing,
                                                         const TournamentState& tournament) const {
    ZVUIBase* row = emptyRow();
    const float y = row->getHeight() / 2;
    const float raceX = getFloatConfig("cell_race_x"), namesX = getFloatConfig("cell_name_x"),
                scoreX = getFloatConfig("cell_score_x");
    const std::string first = tournament.nameOf(pairing.applyId1), second = tournament.nameOf(pairing.applyId2);
    const auto* race = place(inkText(stageOf(pairing)), centerLeft, raceX, y, row);
    auto* names = place(inkText(formatText("%s VS %s", first.c_str(), second.c_str())), center, namesX, y, row);
    const auto* score = place(inkText(formatText("%d:%d", pairing.wins1, pairing.wins2)), center, scoreX, y, row);
    fitColumn(names, 2 * std::min(namesX - raceX - race->getWidth(), scoreX - score->getWidth() / 2 - namesX));
    for (int i = 0; i < std::ssize(pairing.decided); ++i) {
        const float x = getFloatConfig("cell_round_x") + float(i) * getFloatConfig("cell_round_x_off");
        place(gameLink(i + 1, pairing.decided[i]), centerLeft, x, y, row);
    }
    return row;
}

}  // namespace Zelvan
