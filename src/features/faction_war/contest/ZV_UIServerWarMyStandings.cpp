#include "features/faction_war/contest/ZV_UIServerWarMyStandings.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/drag/ZVDragDropManager.h"
#include "core/Text.h"
#include "features/faction_war/contest/Replays.h"
#include "features/faction_war/contest/ZV_UIServerWarReport.h"
#include "features/faction_war/contest/cup/ZV_UIServerWarCup.h"
#include "game/RaceSteps.h"
#include "game/contest/RaceRecords.h"
#include "protocol/Module_Server_war.h"

#include <algorithm>

namespace Zelvan {

using namespace RaceSteps;

namespace {
constexpr int pairingTouched = 22;
enum GameResult { won = 1, lost };

int eliminate_round_by(int step) {
    return step == heavenKnockout ? 5 : 3;
}

bool sort_race_list(Object* a, Object* b) {
    if (raceStepOf(a) != raceStepOf(b)) return raceStepOf(a) < raceStepOf(b);
    Object *firstOfA = valueAt(a, "war_list/0"), *firstOfB = valueAt(b, "war_list/0");
    return firstOfA && firstOfB && numOf(firstOfA, "war_report_id") < numOf(firstOfB, "war_report_id");
}

int gamesWith(GameResult result, Object* pairing) {
    return int(std::ranges::count_if(entriesOf(dictOf(pairing, "war_list")),
                                     [=](const Entry& game) { return numOf(game.value, "result") == result; }));
}

int groupOf(Object* pairing) {
    const int step = raceStepOf(pairing);
    if (step == heavenKnockout) return heaven;
    if (step == earthKnockout || step == knockoutDone) return earth;
    return numOf(valueAt(pairing, "group/group")) == heaven ? heaven : earth;
}

// The early pairings are counted within their group, the later ones named after their stage.
std::string titleOf(Object* pairing, std::map<int, int>& countByGroup) {
    const int step = raceStepOf(pairing), group = groupOf(pairing);
    const bool isNamed = step >= step_by_race_index(1);
    return name_by_group(group) + (isNamed ? name_by_race_step(step) : formatText("第%d场", ++countByGroup[group]));
}
}  // namespace

void ZV_UIServerWarMyStandings::loadUIFace() {
    StandingsWindow::loadUIFace();
    scalePanel(this);
    Module_Server_war::_instance()->sendGet_race_step();  // before its opener asks: the list's text depends on it
}

void ZV_UIServerWarMyStandings::askServer() {
    Module_Server_war* server = Module_Server_war::_instance();
    server->sendGet_race_step();
    // As its opener did: the cup, or the town during the knockout.
    openCup() ? server->sendGet_race_standings() : server->sendGet_standings();
}

void ZV_UIServerWarMyStandings::ZVOnTouch(Object* data, int tag) {
    if (tag == pairingTouched) return event_multi_report(data);
    StandingsWindow::ZVOnTouch(data, tag);
}

void ZV_UIServerWarMyStandings::event_eliminate_report(int reportId) {
    ZVDragDropManager::_instance()->setHaveDragAction(true);
    fetchContestReport(this, raceType_, reportId);
}

void ZV_UIServerWarMyStandings::event_multi_report(Object* pairing) {
    if (auto* games = pushPanel<ZV_UIServerWarReport>(panel::serverWarReport)) games->handle_race_list(pairing);
}

void ZV_UIServerWarMyStandings::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::server_war::get_race_step) raceType_ = numOf(valueAt(reply, "race_type/type"));
    if (tag == reply::server_war::get_standings) async_handle_get_standings(reply);
    if (tag == reply::server_war::get_race_standings) async_handle_get_race_standings(reply);
    if (tag == reply::server_war::get_player_war_report) replayContestReport(reply);
}

void ZV_UIServerWarMyStandings::async_handle_get_standings(Dictionary* reply) {
    const int step = raceStepOf(reply);
    showKnockout(reply, {.name = name_by_race_step(step),
                         .survivors = raceType_ == crossServer ? 64 : 32,
                         .lives = eliminate_round_by(step)});
}

void ZV_UIServerWarMyStandings::async_handle_get_race_standings(Dictionary* reply) {
    const std::vector<Entry> pairings = sortedEntries(dictOf(reply, "race_list"), sort_race_list);
    std::vector<Row> rows;
    std::map<int, int> countByGroup;
    for (const auto& [key, pairing] : pairings) {
        const int wins = gamesWith(won, pairing), losses = gamesWith(lost, pairing);
        if (wins + losses == 0) continue;
        rows.push_back({titleOf(pairing, countByGroup), textOf(pairing, "player_nickname"), wins, losses,
                        pairingTouched, pairing});
    }
    showRows(rows);

    if (pairings.empty()) return showStatus("您没有参加澜星赛", red);
    showStatus(raceStepOf(pairings.back().value) <= signUpClosed ? "您已被淘汰" : "", red);
}

}  // namespace Zelvan
