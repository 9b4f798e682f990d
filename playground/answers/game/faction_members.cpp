// The player's faction and who is in it, as the town, the chat and the faction's own window ask for them.
#include "playground/answers/shared/Factions.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
constexpr int hour = 3600;

json memberInfo(Call& call, json& person, int rank) {
    bool isOnline = &person == &call.player;
    call.as(person, [&](Call& his) { isOnline |= his.town() != 0; });
    return {{"player_id", person["id"]},
            {"member_id", person["id"]},
            {"player_name", person["nickname"]},
            {"role_Id", person["role_id"]},
            {"player_level", person["level"]},
            {"job_id", person["faction_job"]},
            {"faction_job", person["faction_job"]},
            {"contribution", person["faction_contribution"]},
            {"sportranking", rank},
            {"is_online", isOnline},
            {"last_login_time", call.now() - (isOnline ? 0 : 5 * hour * rank)}};
}

void listMembers(Call& call) {
    json list = json::array();
    for (json* member : membersOf(call, call.num("faction_id")))
        if (textOf(*member, "nickname").find(call.text("member_name")) != std::string::npos)
            list.push_back(memberInfo(call, *member, static_cast<int>(list.size()) + 1));
    call.reply({{"member_list", list}});
}

void tellLevel(Call& call) {
    const json* faction = factionOf(call, call.player);
    call.reply({{"faction_level", faction ? numOf(*faction, "faction_level") : 0}});
}

const Answers answers = {
    {"faction.my_faction_info",
     [](Call& call) {
         call.reply({{"faction_list", myFaction(call)}});
     }},
    {"faction.member_list", listMembers},
    {"faction.get_faction_level", tellLevel},
};
}  // namespace
