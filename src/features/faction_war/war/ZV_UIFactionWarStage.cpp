#include "features/faction_war/war/ZV_UIFactionWarStage.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "core/Values.h"
#include "features/faction_war/FactionWarPanels.h"
#include "features/faction_war/war/ZV_UIFactionWarResult.h"
#include "protocol/Module_Faction_war.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr int reportModule = 29, reportAction = 4;

// The front columns stand at 271 and 718 of a screen 960 wide; the stage counts from its middle.
constexpr float middle = 480, leftFront = 271, rightFront = 718;

MatchSide sideOf(Object* faction) {
    MatchSide side{numOf(faction, "faction_id"), textOf(faction, "name"), {}};
    for (const auto& [key, member] : entriesOf(dictOf(faction, "member_list")))
        side.fighters.push_back(
            {numOf(member, "player_id"), textOf(member, "nickname"), numOf(member, "attack_power")});
    return side;
}

void block_open_war_view() {
    ZVUIController::_instance()->open(panel::factionWarView, 0, nullptr, nullptr);
}
}  // namespace

ZV_UIFactionWarStage::ZV_UIFactionWarStage()
    : MatchStage({.fighting = "[战]", .logged = "[战报]", .noReport = "未获取到战报"}) {}

void ZV_UIFactionWarStage::config() {
    MatchStage::config();
    setConstants({{"place_left_x", middle - leftFront},
                  {"place_left_y", 397},
                  {"place_right_x", rightFront - middle},
                  {"place_right_y", 397}});
}

void ZV_UIFactionWarStage::loadUIFace() {
    MatchStage::loadUIFace();
    set_place_distance(0);
}

Fetched ZV_UIFactionWarStage::download(int reportId) {
    return fetchWarReport(this, warReportUrl("wr", reportId), reportModule, reportAction);
}

void ZV_UIFactionWarStage::set_post_fight_desc(int reportId) {
    const Outcome outcome = outcomes_[reportId];
    countFight(outcome.winnerId, outcome.loserId);
}

void ZV_UIFactionWarStage::show_result_dialog() {
    if (findPanel(panel::factionWarResult)) return;
    if (auto* result = pushPanel<ZV_UIFactionWarResult>(panel::factionWarResult))
        result->set_data(round_, score().side(true).id, score().side(false).id);
}

// Once the fights are listed, another list changes nothing.
void ZV_UIFactionWarStage::askServer() {
    const int left = score().side(true).id, right = score().side(false).id;
    if (left != 0) Module_Faction_war::_instance()->sendGet_war_result_list(box(round_), box(left), box(right));
}

void ZV_UIFactionWarStage::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::faction_war::get_faction_war_info) async_handle_get_faction_war_info(reply);
    if (tag == reply::faction_war::get_war_result_list) async_handle_get_war_result_list(reply);
    if (tag == reply::faction_war::get_faction_war_single_result) async_handle_get_faction_war_single_result(reply);
}

void ZV_UIFactionWarStage::async_handle_get_faction_war_info(Dictionary* reply) {
    round_ = numOf(reply, "round");
    const std::vector<Entry> factions = entriesOf(dictOf(reply, "faction_list"));
    if (factions.size() != 2) return askOk("获取数据失败，请稍后再试", block_open_war_view);
    setSides(sideOf(factions[0].value), sideOf(factions[1].value));
    askServer();
}

void ZV_UIFactionWarStage::async_handle_get_war_result_list(Dictionary* reply) {
    if (!isAbout("faction_id_a", score().side(true).id) || !isAbout("faction_id_b", score().side(false).id)) return;
    std::vector<int> ids;
    for (const auto& [key, report] : entriesOf(dictOf(reply, "war_report_id_list"))) {
        const int attacker = numOf(report, "attack_player_id"), defender = numOf(report, "deffend_player_id");
        ids.push_back(numOf(report, "war_report_id"));
        const bool attackerWon = numOf(report, "win_player_id") == attacker;
        outcomes_[ids.back()] = attackerWon ? Outcome{attacker, defender} : Outcome{defender, attacker};
    }
    playReports(std::move(ids));
}

void ZV_UIFactionWarStage::async_handle_get_faction_war_single_result(Dictionary* reply) {
    if (!awaitsReport()) return;
    set_war_result(dictOf(reply, "war_result"));
    fight_start();
}

}  // namespace Zelvan
