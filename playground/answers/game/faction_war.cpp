// The war of the factions. Sixteen take part, and of two the one with the lower number wins. A play chooses the moment:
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
constexpr int roundOver = 4, price = 50000, fightersPerSide = 3, firstStrangerId = 30000;

constexpr const char* names[] = {"逍遥派", "青云门", "桃花坞", "凌霄阁", "听雪楼", "烟雨盟", "万剑山庄", "碧水宫",
                                 "落霞谷", "天机营", "白云观", "紫竹林", "铁血堂", "望月轩", "藏锋会",   "流沙寨"};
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

std::string nameOf(int faction) {
    return faction >= 1 && faction <= std::ssize(names) ? names[faction - 1] : "";
}

bool isMaster(Call& call) {
    return call.num("faction_id") != 0 && call.num("faction_job") == factionMaster;
}

std::string signOf(json& person) {
    return textOf(kindOf(rolesOf(person).front()), "sign");
}

// Signing up

void listSignedUp(Call& call) {
    json list = json::array();
    for (int id = 2; id <= 13; ++id)
        list.push_back({{"name", nameOf(id)}, {"level", 2 + id * 5 % 7}, {"contribution", 130 * (id * 7 % 13 + 1)}});
    const json* own = factionOf(call, call.player);
    if (own && call.num("faction_war_signed"))
        list.push_back({{"name", (*own)["faction_name"]},
                        {"level", (*own)["faction_level"]},
                        {"contribution", (*own)["now_week_con"]}});
    call.reply({{"can_signup", int(isMaster(call))},
                {"is_signup", call["faction_war_signed"]},
                {"cost_coins", price},
                {"faction_list", list}});
}

void signUp(Call& call) {
    if (!isMaster(call)) return call.result(notAllowed);
    if (!pay(call, "coins", price, tooFewCoins)) return;
    call["faction_war_signed"] = 1;
    call.result(done);
}

// The cup

void listCup(Call& call) {
    const int now = call.num("faction_war_round"), step = call.num("faction_war_step");
    json matches = json::array();
    std::vector<int> field(std::begin(seats), std::end(seats));
    for (int round = 1; round <= now && field.size() > 1; ++round) {
        std::vector<int> winners;
        for (std::size_t i = 0; i < field.size() / 2; ++i) {
            const int a = field[2 * i], b = field[2 * i + 1];
            winners.push_back(std::min(a, b));
            matches.push_back({{"faction_a_id", a},
                               {"faction_a_name", nameOf(a)},
                               {"faction_b_id", b},
                               {"faction_b_name", nameOf(b)},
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
        sides.push_back({{"faction_id", faction}, {"name", nameOf(faction)}, {"member_list", members}});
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
                {"winner_name", nameOf(winnerOf(call))},
                {"winner_member_num", fightersPerSide},
                {"winner_left_num", fightersPerSide - std::ranges::count(duels, false, &Duel::winnerWins)},
                {"loser_name", nameOf(loserOf(call))},
                {"loser_member_num", fightersPerSide},
                {"rank_list", list}});
}

// The gifts

void listGifts(Call& call) {
    json members = json::array();
    for (json* person : membersOf(call, call.num("faction_id")))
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
    {"faction_war.notify_status",
     [](Call& call) {
         call.reply({{"status", call["faction_war_status"]}});
     }},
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
}  // namespace
