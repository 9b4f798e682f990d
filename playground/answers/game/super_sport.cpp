// The arena. The residents stand on its ladder, the strongest on top; the players climb among them.
#include "playground/answers/shared/Battles.h"
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Functions.h"
#include "playground/server/Answers.h"

#include <algorithm>

using namespace server;

namespace {
enum { badRanking = 1, noChallengesLeft = 2, coolingDown = 3, tooFewIngots = 5, noneToBuy = 6 };
enum { newChampion = 11 };
constexpr int challengers = 5, heroes = 12, keptReports = 6, mostPurchases = 10;
constexpr int cooldown = 600, awardHour = 14, arenaFunction = 41;

const Daily today[] = {{"arena_challenges", 15}, {"arena_purchases", 0}};
const Remembers remembered[] = {
    {"arena_ranking", 17, 9}, {"arena_rests_until", 0}, {"arena_award_at", 0}, {"arena_reports", json::array()}};

// The residents, and the players in their places among them.
std::vector<json*> ladder(Call& call) {
    std::vector<json*> people = call.residents(), players = call.players();
    std::ranges::stable_sort(people, std::greater(), [](const json* person) { return numOf(*person, "level"); });
    std::ranges::stable_sort(players, {}, [](const json* person) { return numOf(*person, "arena_ranking"); });
    for (json* player : players)
        people.insert(people.begin() + std::clamp(numOf(*player, "arena_ranking") - 1, 0, int(people.size())), player);
    return people;
}

int cooldownLeft(Call& call) {
    return std::max(call.num("arena_rests_until") - call.now(), 0);
}

int buyPrice(Call& call) {
    return 2 * (call.num("arena_purchases") + 1);
}

// Those just above him; near the top also those below.
json challengeList(Call& call) {
    const std::vector<json*> people = ladder(call);
    const int own = int(std::ranges::find(people, &call.player) - people.begin());
    json list = json::array();
    for (int i = std::max(own - challengers, 0); i < int(people.size()) && list.size() < challengers; ++i)
        if (i != own)
            list.push_back({{"ranking", i + 1},
                            {"main_role_id", (*people[i])["role_id"]},
                            {"player_level", (*people[i])["level"]},
                            {"player_nick_name", (*people[i])["nickname"]}});
    return list;
}

json duelWith(Call& call, json& foe) {
    const json report = fight(call, teamOf(foe));
    const bool won = isWon(report);
    return {{"award_fame", won ? 10 : 5}, {"award_coin", won ? 20000 : 10000}, {"war_result", json::array({report})}};
}

// Only who attacks is paid, so the other's report names no pay.
json reportFor(Call& his, json duel, const json& attacker, const json& defender) {
    if (&his.player == &defender) duel = only(duel, {"war_result"});
    return {{"war_report_id", his.publish("super_sport.get_player_war_report", {{"war_result", duel}})},
            {"attack_player_id", attacker["id"]},
            {"attack_player_nick_name", attacker["nickname"]},
            {"defense_player_id", defender["id"]},
            {"defense_player_nick_name", defender["nickname"]},
            {"win_player_id", duel["war_result"][0]["winner_player_id"]}};
}

void tellReport(Call& his, const json& report) {
    json& reports = his["arena_reports"];
    reports.push_back(report);
    if (reports.size() > keptReports) reports.erase(reports.begin());
    his.push("super_sport.notify_new_sport_war_report",
             {{"ranking", his["arena_ranking"]}, {"fame", his["fame"]}, {"sport_report", report}});
}

json awardOf(Call& call) {
    const int ranking = std::max(call.num("arena_ranking"), 1);
    return {{"award_coin", 2000000 / ranking}, {"award_fame", 1800 / ranking}};
}

void payAward(Call& call) {
    if (const int due = call.num("arena_award_at"); due != 0 && due <= call.now()) {
        call.add("coins", numOf(awardOf(call), "award_coin"));
        call.add("fame", numOf(awardOf(call), "award_fame"));
    }
    const int next = call.todayAt(call.now() < call.todayAt(awardHour) ? awardHour : awardHour + 24);
    call["arena_award_at"] = next;
    call.raiseLater(next - call.now(), "super_sport.award");
}

void tellStanding(Call& call) {
    payAward(call);
    if (call["arena_reports"].empty() && isVeteran(call.player)) {
        json& attacker = *call.residents().front();
        call["arena_reports"].push_back(reportFor(call, duelWith(call, attacker), attacker, call.player));
    }
    call.reply(with(awardOf(call), {{"ranking", std::max(call.num("arena_ranking"), 1)},
                                    {"fame", call["fame"]},
                                    {"left_times", call["arena_challenges"]},
                                    {"buy_price", buyPrice(call)},
                                    {"cd_time", cooldownLeft(call)},
                                    {"award_time", call["arena_award_at"]},
                                    {"sport_report", call["arena_reports"]},
                                    {"challenge_list", challengeList(call)}}));
}

void challenge(Call& call) {
    const std::vector<json*> people = ladder(call);
    const int ranking = call.num("ranking");
    if (ranking < 1 || ranking > int(people.size()) || people[ranking - 1] == &call.player)
        return call.result(badRanking);
    if (call.num("arena_challenges") <= 0) return call.result(noChallengesLeft);
    if (cooldownLeft(call) > 0) return call.result(coolingDown);

    json& foe = *people[ranking - 1];
    const json duel = duelWith(call, foe);
    const bool climbs = isWon(duel["war_result"][0]) && ranking < call.num("arena_ranking");
    if (climbs && !foe.contains("resident")) foe["arena_ranking"] = call["arena_ranking"];
    if (climbs) call["arena_ranking"] = ranking;
    call.add("arena_challenges", -1);
    call.raise("chore.done");
    call.add("fame", numOf(duel, "award_fame"));
    call.add("coins", numOf(duel, "award_coin"));
    call["arena_rests_until"] = call.now() + cooldown;

    call.reply({{"remain", call["arena_challenges"]}, {"cd_time", cooldown}, {"war_result", json::array({duel})}});
    for (json* fighter : {&call.player, &foe})
        call.as(*fighter, [&](Call& his) { tellReport(his, reportFor(his, duel, call.player, foe)); });
    if (!climbs || ranking != 1) return;
    const json change = {{"player_nickname", call["nickname"]}, {"old_player_nickname", foe["nickname"]}};
    call.tellAll("super_sport.notify_global", {{"notify_type", newChampion}, {"ranking_top", json::array({change})}});
}

void clearCooldown(Call& call) {
    if (!pay(call, "ingot", (cooldownLeft(call) + 1) / 60 + 1, tooFewIngots)) return;
    call["arena_rests_until"] = 0;
    call.reply();
}

void buyChallenge(Call& call) {
    if (call.num("arena_purchases") >= mostPurchases) return call.result(noneToBuy);
    if (!pay(call, "ingot", buyPrice(call), tooFewIngots)) return;
    call.add("arena_purchases", 1);
    call.add("arena_challenges", 1);
    call.reply({{"remain_buy_times", mostPurchases - call.num("arena_purchases")},
                {"next_buy_price", buyPrice(call)},
                {"remain_challenge_times", call["arena_challenges"]}});
}

void tellHeroes(Call& call) {
    json list = json::array();
    for (json* hero : ladder(call)) {
        const int ranking = int(list.size()) + 1;
        if (ranking > heroes) break;
        list.push_back({{"ranking", ranking},
                        {"last_ranking", ranking + (ranking % 3 == 0)},
                        {"player_nickname", (*hero)["nickname"]},
                        {"player_level", (*hero)["level"]},
                        {"war_power", combatOf(*hero)}});
    }
    call.reply({{"ranking_list", list}});
}

void addRankings(Call& call, json& list, const char* id, const char* field) {
    int ranking = 0;
    for (const json* person : ladder(call)) {
        json* entry = findIn(list, id, (*person)["id"]);
        ++ranking;
        if (entry) (*entry)[field] = ranking;
    }
}

const Answers answers = {
    {"super_sport.open_super_sport", tellStanding},
    {"super_sport.get_challenge_list",
     [](Call& call) {
         call.reply({{"challenge_list", challengeList(call)}});
     }},
    {"super_sport.start_challenge", challenge},
    {"super_sport.clear_cd_time", clearCooldown},
    {"super_sport.buy_challenge_times", buyChallenge},
    {"super_sport.get_ranking_top", tellHeroes},
    {"super_sport.close_super_sport", [](Call& call) { call.reply(); }},
};

const Follows award("super_sport.award", payAward);
// He has his place, and its award, whether he looks in or not.
const Follows opening("*", [](Call& call) {
    if (call.num("arena_award_at") <= call.now() && isOpen(call.player, arenaFunction)) payAward(call);
});

// All veterans begin in the same place, but there is one for each.
const Follows login("player.login", [](Call& call) {
    const auto isTaken = [&](const json* other) {
        return other != &call.player && (*other)["arena_ranking"] == call["arena_ranking"];
    };
    while (std::ranges::any_of(call.players(), isTaken)) call.add("arena_ranking", 1);
});
const Amends rankings[] = {
    {"faction.member_list",
     [](Call& call, json& fields) { addRankings(call, fields["member_list"], "player_id", "sportranking"); }},
    {"faction.request_list",
     [](Call& call, json& fields) { addRankings(call, fields["request_list"], "request_id", "SportRanking"); }},
};
const Amends chore("player.get_game_assistant_info", [](Call& call, json& fields) {
    fields.update({{"sports_rank", call["arena_ranking"]},
                   {"super_sports_chance", call["arena_challenges"]},
                   {"super_sports_cd_time", cooldownLeft(call)}});
});
}  // namespace
