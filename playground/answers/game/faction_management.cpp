// Life in a faction: jobs, requests to join, the log, its texts, and the ways out.
#include "playground/answers/shared/Factions.h"
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
constexpr int done = 2, notMaster = 11, noRequest = 16, noRight = 18, noMember = 21, tooManyJobs = 22, hasJob = 23,
              noJob = 24, noNoticeRight = 26, inNone = 27, masterStays = 28, seized = 30, tooFewIngots = 33,
              notSelf = 69;
constexpr int expelled = 40;  // of a faction's messages
constexpr int mostViceMasters = 3, seizingPrice = 100, minute = 60;

// Every resident without a faction asks to join, until he is denied; players do it themselves. A request has the number
// of who made it.
const Remembers denied("faction_denied", json::array());

bool isMaster(Call& call) {
    return factionOf(call, call.player) && call["faction_job"] == factionMaster;
}

std::vector<json*> fellows(Call& call) {
    return membersOf(call, call["faction_id"]);
}

// The one whom that field of the request names; null when he is not in the player's faction.
json* fellow(Call& call, const std::string& field) {
    json* person = call.person(call.num(field));
    return person && (*person)["faction_id"] == call["faction_id"] ? person : nullptr;
}

// The member without a job with whom the master deals. Null when it has replied with a refusal.
json* plainFellow(Call& call) {
    json* member = fellow(call, "member_id");
    if (isMaster(call) && member && (*member)["faction_job"] == plainMember) return member;
    call.result(!isMaster(call) ? noRight : !member ? noMember : hasJob);
    return nullptr;
}

void appoint(Call& call) {
    json* member = plainFellow(call);
    if (!member) return;
    const auto isVice = [](const json* person) { return (*person)["faction_job"] == viceMaster; };
    if (std::ranges::count_if(fellows(call), isVice) >= mostViceMasters) return call.result(tooManyJobs);
    (*member)["faction_job"] = viceMaster;
    call.result(done);
}

// Gives the vice master of the request another job. False when it has replied with a refusal.
bool changeViceMaster(Call& call, FactionJob job) {
    json* vice = fellow(call, "faction_job_id");
    const bool isVice = vice && (*vice)["faction_job"] == viceMaster;
    const int result = !isMaster(call) ? noRight : isVice ? done : noJob;
    if (result == done) (*vice)["faction_job"] = job;
    call.result(result);
    return result == done;
}

void dismiss(Call& call) {
    changeViceMaster(call, plainMember);
}

void transfer(Call& call) {
    if (changeViceMaster(call, factionMaster)) call["faction_job"] = plainMember;
}

void kick(Call& call) {
    json* member = plainFellow(call);
    if (!member) return;
    joinFaction(call, *member, 0);
    call.result(done);
    call.as(*member, [](Call& his) {
        his.push("faction.faction_message_notify", {{"type", expelled}, {"player_id", his["id"]}});
    });
}

std::vector<json*> applicants(Call& call) {
    const auto asks = [&](const json& person) {
        return person.contains("resident") ? !holds(call["faction_denied"], person["id"])
                                           : holds(person["faction_asked"], call["faction_id"]);
    };
    std::vector<json*> found;
    for (const auto& people : {call.players(), call.residents()})
        for (json* person : people)
            if ((*person)["faction_id"] == 0 && asks(*person)) found.push_back(person);
    return found;
}

json* applicant(Call& call) {
    for (json* person : applicants(call))
        if ((*person)["id"] == call.num("request_id")) return person;
    return nullptr;
}

void listRequests(Call& call) {
    json list = json::array();
    for (const json* person : applicants(call)) {
        const int age = person->contains("resident") ? 35 * minute * (1 + numOf(*person, "id") % 12) : 0;
        list.push_back({{"request_id", (*person)["id"]},
                        {"player_name", (*person)["nickname"]},
                        {"player_level", (*person)["level"]},
                        {"req_time", call.now() - age}});
    }
    call.reply({{"request_list", list}});
}

void accept(Call& call) {
    json* person = applicant(call);
    if (person) admit(call, *person, call["faction_id"]);
    call.result(person ? done : noRequest);
}

void turnAway(Call& call, json& person) {
    json& asked = person["faction_asked"];
    asked.erase(std::remove(asked.begin(), asked.end(), call["faction_id"]), asked.end());
    if (person.contains("resident")) call["faction_denied"].push_back(person["id"]);
}

void deny(Call& call) {
    json* person = applicant(call);
    if (person) turnAway(call, *person);
    call.result(person ? done : noRequest);
}

void denyAll(Call& call) {
    for (json* person : applicants(call)) turnAway(call, *person);
    call.result(done);
}

// What each has contributed, in two parts.
void listContributions(Call& call) {
    json list = json::array();
    for (const int part : {4, 10})
        for (const json* member : fellows(call)) {
            const int value = numOf(*member, "faction_contribution") / part, line = static_cast<int>(list.size());
            const int time = call.now() - 12 * minute * line * line;
            if (value > 0) list.push_back({{"nickname", (*member)["nickname"]}, {"value", value}, {"time", time}});
        }
    call.reply({{"faction_contribution_list", list}});
}

void changeNotice(Call& call) {
    if (!isMaster(call)) return call.result(noNoticeRight);
    (*factionOf(call, call.player))["faction_notice"] = call.text("notice");
    call.result(done);
}

void changeDescription(Call& call) {
    if (!isMaster(call)) return call.result(notMaster);
    (*factionOf(call, call.player))["faction_desc"] = call.text("description");
    call.result(done);
}

void quit(Call& call) {
    if (call["faction_id"] == 0) return call.result(inNone);
    if (isMaster(call)) return call.result(masterStays);
    joinFaction(call, call.player, 0);
    call.result(done);
}

void disband(Call& call) {
    if (!isMaster(call)) return call.result(notMaster);
    const int faction = call["faction_id"];
    for (json* member : fellows(call)) {
        joinFaction(call, *member, 0);
        if (member != &call.player)
            call.as(*member, [&](Call& his) { his.push("notify.disband_faction_notify", {{"faction_id", faction}}); });
    }
    removeFrom(factions(call), "faction_id", faction);
    call.result(done);
}

void seize(Call& call) {
    if (isMaster(call)) return call.result(notSelf);
    if (!pay(call, "ingot", seizingPrice, tooFewIngots)) return;
    for (json* member : fellows(call))
        if ((*member)["faction_job"] == factionMaster) (*member)["faction_job"] = plainMember;
    call["faction_job"] = factionMaster;
    call["faction_master_away_days"] = 0;
    call.result(seized);
}

const Answers answers = {
    {"faction.appoint_job", appoint},
    {"faction.dismiss_job", dismiss},
    {"faction.master_transfer", transfer},
    {"faction.kickout_member", kick},
    {"faction.request_list", listRequests},
    {"faction.accept_request", accept},
    {"faction.deny_request", deny},
    {"faction.clean_faction_request", denyAll},
    {"faction.faction_contribution_list", listContributions},
    {"faction.modify_faction_notice", changeNotice},
    {"faction.modify_faction_desc", changeDescription},
    {"faction.quit_faction", quit},
    {"faction.disband_faction", disband},
    {"faction.seize_the_throne", seize},
};
}  // namespace
