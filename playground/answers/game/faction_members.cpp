// The player's faction and who is in it, as the town, the chat and the faction's own window ask for them.
#include "playground/answers/shared/Factions.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
constexpr int hour = 3600, day = 24 * hour;
enum { present, absent };  // of "is_online": who is absent is listed in grey

const Remembers masterAway("faction_master_away_days", 0);

json memberInfo(Call& call, json& person) {
    bool isOnline = &person == &call.player;
    call.as(person, [&](Call& his) { isOnline |= his.isOnline(); });
    const bool isMaster = &person == masterOf(call, numOf(person, "faction_id"));
    const int job = isMaster ? factionMaster : numOf(person, "faction_job");
    const int away = job == factionMaster ? call.num("faction_master_away_days") * day : 0;
    isOnline &= away == 0;
    return {{"player_id", person["id"]},
            {"member_id", person["id"]},
            {"player_name", person["nickname"]},
            {"role_Id", person["role_id"]},
            {"player_level", person["level"]},
            {"job_id", job},
            {"faction_job", job == plainMember ? 0 : numOf(person, "id")},  // a job goes by its holder's number
            {"contribution", person["faction_contribution"]},
            {"is_online", isOnline ? present : absent},
            {"last_login_time", call.now() - (isOnline ? 0 : away + 5 * hour * (1 + numOf(person, "id") % 4))}};
}

json strangerInfo(Call& call, const json& faction, int index) {
    return {{"player_id", firstStrangerId + index},
            {"player_name", strangerName(faction, index)},
            {"role_Id", 1 + index % 6},
            {"player_level", 80 - 2 * index},
            {"job_id", index == 0 ? factionMaster : plainMember},
            {"contribution", 900 - 40 * index},
            {"sportranking", 100 + 37 * index},
            {"is_online", absent},
            {"last_login_time", call.now() - 3 * hour * (index + 1)}};
}

void listMembers(Call& call) {
    json list = json::array();
    for (json* member : membersOf(call, call.num("faction_id")))
        if (textOf(*member, "nickname").find(call.text("member_name")) != std::string::npos)
            list.push_back(memberInfo(call, *member));
    if (const json* faction = findIn(factions(call), "faction_id", call.num("faction_id")))
        for (int i = 0; i < numOf(*faction, "strangers"); ++i) list.push_back(strangerInfo(call, *faction, i));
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
