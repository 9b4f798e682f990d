// The war of the factions. Sixteen take part, and of two the one with the lower number wins. It is fought on Sunday at
// nine in the evening, and can be watched until the week is over. A play may choose another moment:
//     faction_war_status   1 and 2 sign-up, 3 at war, 4 over
//     faction_war_round    1 to 4, and faction_war_step: 1 running, 2 and 3 preparing, 4 over
#include "playground/answers/shared/Battles.h"
#include "playground/answers/shared/Factions.h"
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { done = 0, tooFewCoins = 1, notAllowed = 2, canBeWatched = 4, notMaster = 7 };
enum Status { signUpOpen = 1, warOver = 4 };
constexpr int roundOver = 4, price = 50000, fightersPerSide = 3;
constexpr int champion = 1, gifts = 3, warHour = 6 * 24 + 21;  // of the week

constexpr int seats[] = {1, 16, 8, 9, 5, 12, 4, 13, 2, 15, 7, 10, 6, 11, 3, 14};  // the left half, then the right one

// Every match goes the same way: the fighters of the winning and of the losing faction, and who is left standing.
struct Duel {
    int ofWinner, ofLoser;
    bool winnerWins;
};
constexpr Duel duels[] = {{0, 0, true}, {0, 1, false}, {1, 1, true}, {1, 2, true}};

const Remembers remembered[] = {{"faction_war_status", 1},
                                {"faction_war_round", 4},
                                {"faction_war_step", 2},
                                {"faction_war_signed", 0},
                                {"faction_war_gifts", 0}};

std::string nameOf(Call& call, int id) {
    const json* faction = findIn(factions(call), "faction_id", id);
    return faction ? textOf(*faction, "faction_name") : "";
}

bool isMaster(Call& call) {
    return call.num("faction_id") != 0 && call.num("faction_job") == factionMaster;
}

// His faction. Masters who are no players never fail to sign up.
bool isSignedUp(Call& call) {
    const json* master = masterOf(call, call["faction_id"]);
    return !master || master->contains("resident") || (*master)["faction_war_signed"] != 0;
}

std::string signOf(json& person) {
    return textOf(kindOf(rolesOf(person).front()), "sign");
}

int statusOf(Call& call) {
    const int status = call.num("faction_war_status");
    return status == signUpOpen && call.now() >= call.weekAt(warHour) ? warOver : status;
}

void tellStatus(Call& call) {
    call.push("faction_war.notify_status", {{"status", statusOf(call)}});
}

// Signing up

void listSignedUp(Call& call) {
    json list = json::array();
    for (const json& faction : factions(call))
        if (faction["faction_id"] != call["faction_id"] || isSignedUp(call))
            list.push_back({{"name", faction["faction_name"]},
                            {"level", faction["faction_level"]},
                            {"contribution", faction["now_week_con"]}});
    call.reply({{"can_signup", int(isMaster(call))},
                {"is_signup", int(isSignedUp(call))},
                {"cost_coins", price},
                {"faction_list", list}});
}

void signUp(Call& call) {
    if (!isMaster(call) || statusOf(call) != signUpOpen) return call.result(notAllowed);
    if (!pay(call, "coins", price, tooFewCoins)) return;
    call["faction_war_signed"] = 1;
    call.result(done);
    call.raiseLater(call.weekAt(warHour) - call.now(), "faction_war.fought");
}

// Who has signed his faction up is paid. The champion's packs are for its other members.
void endWar(Call& call) {
    tellStatus(call);
    if (!isMaster(call)) return;
    call.add("coins", 200000);
    call.add("fame", 500);
    if (call["faction_id"] != champion) return;
    call["faction_war_gifts"] = gifts;
    call.push("faction_war.notify_faction_war_gift");
}

void endWeek(Call& call) {
    call["faction_war_signed"] = 0;
    if (json* faction = factionOf(call, call.player)) (*faction)["now_week_con"] = 0;
}

// The cup

void listCup(Call& call) {
    const int now = call.num("faction_war_round"), own = call["faction_id"];
    const int step = statusOf(call) == warOver ? roundOver : call.num("faction_war_step");
    json matches = json::array();
    std::vector<int> field(std::begin(seats), std::end(seats));
    // His own faction's place is empty without a sign-up. One that he has founded comes in the last one's place.
    std::ranges::replace(field, std::min<int>(own, field.size()), isSignedUp(call) ? own : 0);
    for (int round = 1; round <= now && field.size() > 1; ++round) {
        std::vector<int> winners;
        for (std::size_t i = 0; i < field.size() / 2; ++i) {
            const int a = field[2 * i], b = field[2 * i + 1];
            winners.push_back(a == 0 || b == 0 ? a + b : std::min(a, b));
            matches.push_back({{"faction_a_id", a},
                               {"faction_a_name", nameOf(call, a)},
                               {"faction_b_id", b},
                               {"faction_b_name", nameOf(call, b)},
                               {"group", i % 4 * 2 + i / 4 + 1},
                               {"round", round},
                               {"winner", round < now || step == roundOver ? winners.back() : 0}});
        }
        field = winners;
    }
    call.reply(
        {{"round", now}, {"status", step}, {"timestamp", step == roundOver ? 0 : 300}, {"opponent_list", matches}});
}

int winnerOf(Call& call) {
    return std::min(call.num("faction_id_a"), call.num("faction_id_b"));
}

int loserOf(Call& call) {
    return std::max(call.num("faction_id_a"), call.num("faction_id_b"));
}

// Members fight for their faction. Where it has too few, strangers do, who look like people living here.
json fighter(Call& call, int faction, int index) {
    const std::vector<json*> members = membersOf(call, faction), people = call.residents();
    if (index < std::ssize(members)) return *members[index];
    json stranger = *people[(faction + index) % people.size()];
    stranger["id"] = firstStrangerId + faction * fightersPerSide + index;
    stranger["nickname"] = strangerName({{"faction_id", faction}}, index);
    stranger["roles"] = firstRoles(stranger);  // whose ids nobody else has
    stranger["player_role_id"] = stranger["roles"][0]["player_role_id"];
    return stranger;
}

void tellMatch(Call& call) {
    json sides = json::array();
    for (const int faction : {call.num("faction_id_a"), call.num("faction_id_b")}) {
        json members = json::array();
        for (int i = 0; i < fightersPerSide; ++i) {
            const json person = fighter(call, faction, i);
            members.push_back(
                {{"player_id", person["id"]}, {"nickname", person["nickname"]}, {"attack_power", 9000 + 700 * i}});
        }
        sides.push_back({{"faction_id", faction}, {"name", nameOf(call, faction)}, {"member_list", members}});
    }
    call.reply({{"result", canBeWatched}, {"round", call.num("round")}, {"faction_list", sides}});
}

void listReports(Call& call) {
    const bool winnerIsLeft = winnerOf(call) == call.num("faction_id_a");
    json list = json::array();
    for (const Duel& duel : duels) {
        json winner = fighter(call, winnerOf(call), duel.ofWinner), loser = fighter(call, loserOf(call), duel.ofLoser);
        Team left = teamOf(winner), right = teamOf(loser);
        if (!winnerIsLeft) std::swap(left, right);
        const json report = quickDuel(call, left, right, winnerIsLeft == duel.winnerWins);
        const int id = call.publish("faction_war.get_faction_war_single_result", {{"war_result", report}});
        list.push_back({{"war_report_id", id},
                        {"attack_player_id", left.id},
                        {"deffend_player_id", right.id},
                        {"win_player_id", report["winner_player_id"]}});
    }
    call.reply({{"war_report_id_list", list}});
}

void rankFighters(Call& call) {
    json list = json::array();
    for (const bool ofWinner : {true, false}) {
        for (int i = 0; i < fightersPerSide; ++i) {
            const auto isKill = [&](const Duel& duel) {
                return duel.winnerWins == ofWinner && (ofWinner ? duel.ofWinner : duel.ofLoser) == i;
            };
            const int faction = ofWinner ? winnerOf(call) : loserOf(call);
            json person = fighter(call, faction, i);
            list.push_back({{"faction_id", faction},
                            {"nickname", person["nickname"]},
                            {"role_sign", signOf(person)},
                            {"kills", std::ranges::count_if(duels, isKill)}});
        }
    }
    call.reply({{"winner", winnerOf(call)},
                {"winner_name", nameOf(call, winnerOf(call))},
                {"winner_member_num", fightersPerSide},
                {"winner_left_num", fightersPerSide - std::ranges::count(duels, false, &Duel::winnerWins)},
                {"loser_name", nameOf(call, loserOf(call))},
                {"loser_member_num", fightersPerSide},
                {"rank_list", list}});
}

// The gifts

void listGifts(Call& call) {
    json members = json::array();
    for (json* person : membersOf(call, call.num("faction_id")))
        if (person != &call.player)
            members.push_back({{"player_id", (*person)["id"]},
                               {"player_name", (*person)["nickname"]},
                               {"level", (*person)["level"]},
                               {"job_name", textOf(kindOf(rolesOf(*person).front()), "job_name")},
                               {"role_sign", signOf(*person)}});
    call.reply({{"gift_name", "冠军礼包"}, {"gift_number", call["faction_war_gifts"]}, {"award_player_list", members}});
}

void giveGifts(Call& call) {
    if (!isMaster(call)) return call.result(notMaster);
    call["faction_war_gifts"] = 0;
    call.result(done);
}

const Answers answers = {
    {"faction_war.notify_status", tellStatus},
    {"faction_war.get_faction_war_list", listSignedUp},
    {"faction_war.sign_up", signUp},
    {"faction_war.cup_list", listCup},
    {"faction_war.close_cup_list", [](Call& call) { call.reply(); }},
    {"faction_war.get_faction_war_info", tellMatch},
    {"faction_war.get_war_result_list", listReports},
    {"faction_war.get_versus_rank_list", rankFighters},
    {"faction_war.get_faction_war_gift_detail", listGifts},
    {"faction_war.give_faction_war_gift", giveGifts},
};
const Follows war("faction_war.fought", endWar), weekOver("week.over", endWeek);
}  // namespace
