#include "features/world_faction_war/standings/ZV_UIWorldFactionWarMyStandings.h"

#include "UI/Hints.h"
#include "UI/Panels.h"
#include "battle/Launch.h"
#include "features/world_faction_war/TournamentState.h"
#include "features/world_faction_war/TournamentTypes.h"
#include "game/contest/RaceRecords.h"
#include "network/WarReport.h"

namespace Zelvan {

namespace {
constexpr int teamSize = 32, lives = 3;
constexpr int selectionModule = 71, reportAction = 6;
constexpr char noReportHint[] = "未获取到战报，请稍后再试";
}  // namespace

void ZV_UIWorldFactionWarMyStandings::loadUIFace() {
    StandingsWindow::loadUIFace();
    scalePanel(this);
}

// The report comes back during the call, as the reply get_player_war_report.
void ZV_UIWorldFactionWarMyStandings::event_eliminate_report(int reportId) {
    if (fetchWarReport(this, warReportUrl("wr", reportId), selectionModule, reportAction) == Fetched::Empty)
        showHint(noReportHint);
}

void ZV_UIWorldFactionWarMyStandings::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::server_faction_war::get_standings) async_handle_get_standings(reply);
    if (tag == reply::server_faction_war::get_player_war_report) async_handle_get_player_war_report(reply);
}

void ZV_UIWorldFactionWarMyStandings::async_handle_get_standings(Dictionary* reply) {
    showKnockout(reply, {TournamentState::name_by_race_step(raceStepOf(reply), false), teamSize, lives});
}

void ZV_UIWorldFactionWarMyStandings::async_handle_get_player_war_report(Dictionary* reply) {
    Dictionary* report = battleReportOf(reply);
    if (!report) return showHint(noReportHint);
    startBattle(report, {.replay = true, .result = &ZV_FightStage::set_result_server_faction_war});
}

}  // namespace Zelvan
