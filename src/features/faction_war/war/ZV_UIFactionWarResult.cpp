#include "features/faction_war/war/ZV_UIFactionWarResult.h"

#include "UI/ContentTypes.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/faction_war/FactionWarPanels.h"
#include "game/RolePictures.h"
#include "protocol/Module_Faction_war.h"
#include "protocol/Requests.h"
#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

ZV_UIFactionWarResult::ZV_UIFactionWarResult() : MatchResultWindow(panel::factionWarStage, panel::factionWarView) {}

void ZV_UIFactionWarResult::set_data(int round, int factionA, int factionB) {
    round_ = round;
    factionA_ = factionA;
    factionB_ = factionB;
    askServer();
}

void ZV_UIFactionWarResult::askServer() {
    Module_Faction_war::_instance()->sendGet_versus_rank_list(box<unsigned char>(round_), box(factionA_),
                                                              box(factionB_));
}

void ZV_UIFactionWarResult::set_faction(bool winner, const std::string& name, int fighters, int left, long long wins) {
    showFaction(winner, name, formatText("参与人员 %d人\n剩余人数 %d人\n获胜场次 %lld场\n", fighters, left, wins));
}

void ZV_UIFactionWarResult::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::faction_war::get_versus_rank_list) async_handle_get_versus_rank_list(reply);
}

// A faction has won as many fights as the other has lost fighters.
void ZV_UIFactionWarResult::async_handle_get_versus_rank_list(Dictionary* reply) {
    if (!isAbout("faction_id_a", factionA_) || !isAbout("faction_id_b", factionB_)) return;
    const int winner = numOf(reply, "winner");
    if (winner == 0) return showNoResult();
    const int winners = numOf(reply, "winner_member_num"), unbeaten = numOf(reply, "winner_left_num");
    const int losers = numOf(reply, "loser_member_num");
    set_faction(true, textOf(reply, "winner_name"), winners, unbeaten, losers);
    set_faction(false, textOf(reply, "loser_name"), losers, 0, static_cast<long long>(winners) - unbeaten);

    std::vector<Killer> won, lost;
    for (const auto& [key, fighter] : entriesOf(dictOf(reply, "rank_list"))) {
        const std::string sign = ZVRoleSprite::roleSignOriginByRoleSign(textOf(fighter, "role_sign"));
        ZVUIBase* head = roleHeadBySign(sign, getFloatConfig("player_icon_sz"));
        (numOf(fighter, "faction_id") == winner ? won : lost)
            .push_back({textOf(fighter, "nickname"), head, numOf(fighter, "kills")});
    }
    showFighters(true, std::move(won));
    showFighters(false, std::move(lost));
}

}  // namespace Zelvan
