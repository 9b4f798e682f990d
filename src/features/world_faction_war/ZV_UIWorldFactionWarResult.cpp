#include "features/world_faction_war/ZV_UIWorldFactionWarResult.h"

#include "core/Text.h"
#include "core/Values.h"
#include "features/world_faction_war/TournamentTypes.h"
#include "game/RolePictures.h"

namespace Zelvan {

ZV_UIWorldFactionWarResult::ZV_UIWorldFactionWarResult()
    : MatchResultWindow(panel::worldFactionWarStage, panel::worldFactionWar) {}

void ZV_UIWorldFactionWarResult::handle_world_faction_war_report(Dictionary* reply) {
    const int winner = numOf(reply, "win_faction_apply_id");
    if (winner == 0) return showNoResult();
    Object* first = valueAt(reply, "join_faction_info_list/0/join_faction_war_info");
    const bool firstWon = numOf(first, "apply_id") == winner;
    set_faction(firstWon, first);
    set_faction(!firstWon, valueAt(reply, "join_faction_info_list/1/join_faction_war_info"));
}

void ZV_UIWorldFactionWarResult::set_faction(bool isWinner, Object* side) {
    showFaction(isWinner, textOf(side, "faction_name"), formatText("参与人员 %d人", numOf(side, "join_member_count")));
    std::vector<Killer> fighters;
    for (const Entry& entry : entriesOf(dictOf(side, "member_info_list"))) {
        Dictionary* member = dictOf(entry.value, "join_member_info");
        ZVUIBase* head = roleHead(numOf(member, "main_role_id"), getFloatConfig("player_icon_sz"));
        fighters.push_back({textOf(member, "nickname"), head, numOf(member, "kill_count")});
    }
    showFighters(isWinner, std::move(fighters));
}

}  // namespace Zelvan
