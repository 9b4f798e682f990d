// How a player comes by a faction: he looks through the list and asks to join one, or founds his own.
#include "playground/answers/shared/Factions.h"
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { done = 2, tooFewCoins = 4, isMember = 5, nameTaken = 7, noFaction = 10, askedBefore = 14, noRequest = 16 };
constexpr int perPage = 10, foundingPrice = 50000;
constexpr double masterThinks = 30;  // seconds; then he accepts, unless he is a player

// The factions that he has asked. A request has the number of its faction.
const Remembers asked("faction_asked", json::array());

std::string masterName(Call& call, const json& faction) {
    const json* master = masterOf(call, numOf(faction, "faction_id"));
    return master ? textOf(*master, "nickname") : strangerName(faction, 0);
}

json listed(Call& call, const json& faction) {
    const int id = numOf(faction, "faction_id");
    return with(only(faction, {"faction_id", "faction_name", "faction_level", "faction_desc"}),
                {{"faction_master", masterName(call, faction)},
                 {"member_number", headcountOf(call, faction)},
                 {"max_member", 15 + 5 * numOf(faction, "faction_level")},
                 {"faction_request_id", holds(call["faction_asked"], id) ? id : 0}});
}

void listFactions(Call& call) {
    const json& all = factions(call);
    const int count = static_cast<int>(all.size()), pages = (count + perPage - 1) / perPage;
    const int page = std::max(std::min(call.num("page_number"), pages), 1);
    json list = json::array();
    for (int i = (page - 1) * perPage; i < std::min(page * perPage, count); ++i) list.push_back(listed(call, all[i]));
    call.reply({{"page_current", page}, {"page_total", pages}, {"faction_list", list}});
}

void decide(Call& call) {
    for (const json& faction : json(call["faction_asked"])) {
        const json* master = masterOf(call, faction);
        if (call["faction_id"] == 0 && (!master || master->contains("resident"))) admit(call, call.player, faction);
    }
}

void askToJoin(Call& call) {
    const int faction = call.num("faction_id");
    if (call["faction_id"] != 0) return call.result(isMember);
    if (!findIn(factions(call), "faction_id", faction)) return call.result(noFaction);
    if (holds(call["faction_asked"], faction)) return call.result(askedBefore);
    call["faction_asked"].push_back(faction);
    call.reply({{"result", done}, {"faction_requeset", json::array({{{"request_id", faction}}})}});
    call.raiseLater(masterThinks, "faction.request_read");
}

void withdraw(Call& call) {
    json& requests = call["faction_asked"];
    const auto request = std::find(requests.begin(), requests.end(), call.num("request_id"));
    if (request == requests.end()) return call.result(noRequest);
    requests.erase(request);
    call.result(done);
}

void found(Call& call) {
    const std::string name = call.text("faction_name");
    if (call["faction_id"] != 0) return call.result(isMember);
    if (findIn(factions(call), "faction_name", name)) return call.result(nameTaken);
    if (!pay(call, "coins", foundingPrice, tooFewCoins)) return;
    joinFaction(call, call.player, numOf(foundFaction(call, name), "faction_id"), factionMaster);
    call.reply({{"result", done}, {"faction_list", myFaction(call)}});
}

void tellPrice(Call& call) {
    call.reply({{"coin", foundingPrice}});
}

const Answers answers = {
    {"faction.faction_list", listFactions},    {"faction.faction_request", askToJoin},
    {"faction.cancel_request", withdraw},      {"faction.found_faction", found},
    {"faction.found_faction_coin", tellPrice},
};
const Follows read("faction.request_read", decide);
}  // namespace
