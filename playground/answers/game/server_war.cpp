// The server contest. Each day brings a stage and a pause; a play may set another step ("race_step", "race_type"; see
// game/RaceSteps.h). All that has happened follows from the step: the stronger player wins, and whoever has signed up
// is the second strongest of the upper group.
#include "playground/answers/shared/Battles.h"
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"

#include <algorithm>

using namespace server;

namespace {
enum Step { noStep = 9, preparing = 11, signUp, heavenKnockout = 14, knockoutDone = 16, firstStage, finalStage = 27 };
enum Group { noGroup = 29, heaven, earth };
enum Result { done = 32, signedUpBefore, levelTooLow, notNow, betBefore, wrongStep, tooFewCoins };
constexpr int crossServer = 2, lowestLevel = 70, hour = 3600, bouts = 5;
constexpr int firstId = 7000, ownPlace = 3, strongestPlace = 20;
constexpr int stakes[] = {50000, 10000, 100000};

const Remembers raceStep("race_step", noStep, 20);
const Remembers stepsFrom("race_steps_from", 0);  // the time of step 0; 0: he hasn't heard of the contest yet
const Remembers raceType("race_type", 1);
const Remembers playerStep("race_player_step", noStep, 19);  // noStep: he has not signed up
const Remembers playerGroup("race_group", noGroup, heaven);
const Remembers bets("race_bets", json::array());

struct Entrant {
    int id = 0;  // 0: an empty place
    std::string name{};
    int power = 0;
    json* model = nullptr;  // whose roles he has
};
using Field = std::vector<Entrant>;

json stepOf(int step) {
    return {{"step", step}};
}

// Some requests have a field of the same name.
int presentStep(Call& call) {
    return numOf(call.player, "race_step");
}

bool takesPart(Call& call) {
    return call.num("race_player_step") != noStep;
}

int openingStep(Call& call) {
    return call.num("race_type") == crossServer ? firstStage : firstStage + 2;
}

int nextStep(Call& call) {
    return presentStep(call) == knockoutDone ? openingStep(call) : presentStep(call) + 1;
}

// A stage, whose step is odd, takes four hours, and the pause after it the rest of the day.
int timeOf(Call& call, int step) {
    return call.num("race_steps_from") + step * 12 * hour - (step % 2 == 0 ? 8 * hour : 0);
}

Entrant madeUp(Call& call, int number) {
    static const char* const first[] = {"凌", "沐", "紫", "寒", "逍", "墨", "清", "赤", "飞", "孤", "落", "惊", "听"};
    static const char* const second[] = {"云客", "风",   "霄剑仙", "月",   "山居士", "尘",
                                         "雪",   "天行", "羽",     "江客", "霜"};
    const std::vector<json*> people = call.residents();
    return {firstId + number, std::string(first[number % 13]) + second[number % 11], 52000 + number * 7919 % 30000,
            people[number % people.size()]};
}

Entrant himself(Call& call) {
    return {call.num("id"), call.text("nickname"), 86400, &call.player};
}

// Those who enter the stage of this step, in pairs. The lower group is one short.
Field fieldAt(Call& call, int group, int step) {
    Field field;
    const int size = call.num("race_type") == crossServer ? 64 : 32;
    for (int place = 0; place < size; ++place) field.push_back(madeUp(call, (group == earth ? 64 : 0) + place));
    field[strongestPlace].power = 91250;
    if (group == earth) field[ownPlace] = {};
    if (group == heaven && takesPart(call)) field[ownPlace] = himself(call);
    for (int fought = openingStep(call); fought < step && field.size() > 1; fought += 2) {
        Field winners;
        for (std::size_t i = 0; i < field.size(); i += 2)
            winners.push_back(std::ranges::max(field[i], field[i + 1], {}, &Entrant::power));
        field = winners;
    }
    return field;
}

Field everybodyAt(Call& call, int step) {
    Field all = fieldAt(call, heaven, step);
    for (const Entrant& entrant : fieldAt(call, earth, step)) all.push_back(entrant);
    return all;
}

int placeIn(const Field& field, int id) {
    const auto found = std::ranges::find(field, id, &Entrant::id);
    return id == 0 || found == field.end() ? -1 : int(found - field.begin());
}

long long worthOf(Call& call, const Entrant& entrant) {
    long long worth = std::max(entrant.power - 50000, 0) * 300LL;
    for (const json& bet : call["race_bets"])
        if (bet["player_id"] == entrant.id) worth += numOf(bet, "coin");
    return worth;
}

// Games

Team teamFor(const Entrant& entrant, int firstFighterId, bool wins) {
    Team team = teamOf(*entrant.model);
    team.id = entrant.id;
    team.name = team.fighters.at(0).name = entrant.name;
    for (Fighter& fighter : team.fighters) {
        fighter.id = firstFighterId++;
        fighter.health = wins ? 9000 : 4000;
        fighter.attack = (wins ? 9000 : 3000) / int(team.fighters.size());
    }
    return team;
}

int reportOf(Call& call, const Entrant& left, const Entrant& right, int game, bool leftWins) {
    const std::string key = left.name + " " + right.name + " " + std::to_string(game) + (leftWins ? "+" : "-");
    if (const int known = numOf(call.world()["race_reports"], key)) return known;
    const json report = battleReport(teamFor(left, 1, leftWins), teamFor(right, 11, !leftWins), game + 1);
    const int id = call.publish("server_war.get_player_war_report", {{"war_result", report}});
    call.world()["race_reports"][key] = id;
    return id;
}

// The weaker one takes the second game and no other. While the stage is on, one is fought each hour.
json gamesOf(Call& call, const Entrant& left, const Entrant& right, int step) {
    const int begins = timeOf(call, step);
    json games = json::array();
    for (int game = 0; game < bouts - 1 && begins + game * hour <= call.now(); ++game) {
        const bool leftWins = (left.power > right.power) != (game == 1);
        const bool isDecided = begins + (game + 1) * hour <= call.now();
        games.push_back({{"war_report_id", reportOf(call, left, right, game, leftWins)},
                         {"player_id1", left.id},
                         {"player_id2", right.id},
                         {"win_player_id", !isDecided ? 0
                                           : leftWins ? left.id
                                                      : right.id}});
    }
    return games;
}

json knockoutGames(Call& call) {
    constexpr int played = 6, firstOpponent = 130;
    json games = json::array();
    if (!takesPart(call) || presentStep(call) < heavenKnockout) return games;
    for (int game = 0; game < played; ++game) {
        const Entrant opponent = madeUp(call, firstOpponent + game);
        const bool won = game % 3 != 1;
        games.push_back({{"player_nickname", opponent.name},
                         {"result", won ? 1 : 2},
                         {"war_report_id", reportOf(call, himself(call), opponent, game, won)}});
    }
    return games;
}

// Steps and standings

json raceState(Call& call) {
    json times = json::array();
    for (int step = preparing; step <= finalStage; ++step)
        if (step <= heavenKnockout || (step >= openingStep(call) && step % 2 == 1))
            times.push_back({{"race_step", stepOf(step)}, {"time", timeOf(call, step)}});
    return {{"race_step", stepOf(presentStep(call))},
            {"race_type", {{"type", call["race_type"]}}},
            {"player_step", stepOf(call.num("race_player_step"))},
            {"group", {{"group", call["race_group"]}}},
            {"war_round", 7},
            {"player_number", 86},
            {"cup_race_time_step", hour},
            {"time_list", times}};
}

void apply(Call& call) {
    if (presentStep(call) != signUp) return call.result(notNow);
    if (takesPart(call)) return call.result(signedUpBefore);
    if (call.num("level") < lowestLevel) return call.result(levelTooLow);
    call["race_player_step"] = heavenKnockout;
    call["race_group"] = heaven;
    call.result(done);
}

void standings(Call& call) {
    call.reply(
        with(only(raceState(call), {"race_step", "war_round", "player_number"}),
             {{"player_status", presentStep(call) > heavenKnockout ? 1 : 0}, {"war_list", knockoutGames(call)}}));
}

void raceStandings(Call& call) {
    json pairings = json::array();
    const auto add = [&](const std::string& opponent, int step, const json& games) {
        pairings.push_back({{"player_nickname", opponent},
                            {"race_step", stepOf(step)},
                            {"group", {{"group", heaven}}},
                            {"war_list", games}});
    };
    for (const json& game : knockoutGames(call))
        add(textOf(game, "player_nickname"), heavenKnockout, json::array({only(game, {"result", "war_report_id"})}));
    for (int step = openingStep(call); step <= finalStage; step += 2) {
        const Field field = fieldAt(call, heaven, step);
        const int place = placeIn(field, call.num("id"));
        if (place < 0) break;
        json games = json::array();
        for (const json& game : gamesOf(call, field[place], field[place ^ 1], step))
            if (const int winner = numOf(game, "win_player_id"))
                games.push_back(
                    {{"result", winner == field[place].id ? 1 : 2}, {"war_report_id", game["war_report_id"]}});
        add(field[place ^ 1].name, step, games);
    }
    call.reply({{"race_list", pairings}});
}

// The cup

json infoOf(Call& call, const Entrant& entrant) {
    if (entrant.id == 0) return json::object();
    json& model = *entrant.model;
    return {{"player_id", entrant.id},
            {"player_nickname", entrant.name},
            {"attack_power", entrant.power},
            {"role_id", model["role_id"]},
            {"level", std::max(numOf(model, "level"), lowestLevel)},
            {"pet_level", entrant.id % 9},
            {"pet_step", entrant.id % 3 + 1},
            {"bet_coin", worthOf(call, entrant)},
            {"role_list", only(rolesOf(model), {"role_id"})}};
}

void raceList(Call& call) {
    const int group = numOf(call.value("group"), "group"), now = presentStep(call);
    json list = json::object();
    const Field field = now >= knockoutDone ? fieldAt(call, group, 0) : Field();
    for (std::size_t i = 0; i < field.size(); i += 2)
        list["player_list"].push_back(
            {{"player_info1", infoOf(call, field[i])}, {"player_info2", infoOf(call, field[i + 1])}});
    for (int step = openingStep(call); step < now && step <= finalStage; step += 2) {
        const Field winners = fieldAt(call, group, step + 2);
        if (step == finalStage)
            list["top_player_id"] = winners[0].id;
        else
            for (const Entrant& winner : winners)
                list["top_" + std::to_string(winners.size())].push_back({{"player_id", winner.id}});
    }
    for (const int coin : stakes) list["can_bet_coin_list"].push_back({{"coin", coin}});
    call.reply(list);
}

void resultList(Call& call) {
    const int step = numOf(call.request["race_step"], "step");
    const Field all = everybodyAt(call, step);
    const int left = placeIn(all, call.num("player_id1")), right = placeIn(all, call.num("player_id2"));
    if (left < 0 || right < 0) return call.reply();
    call.reply({{"fight_list", gamesOf(call, all[left], all[right], step)}});
}

void bet(Call& call) {
    const int step = numOf(call.request["race_step"], "step"), id = call.num("player_id");
    const Field all = everybodyAt(call, step);
    const int place = placeIn(all, id);
    if (place < 0 || step % 2 == 0 || step != nextStep(call)) return call.result(wrongStep);
    if (findIn(call["race_bets"], "step", step)) return call.result(betBefore);
    if (!pay(call, "coins", call.num("coin"), tooFewCoins)) return;
    call["race_bets"].push_back(
        {{"step", step}, {"player_id", id}, {"name", all[place].name}, {"coin", call.num("coin")}});
    call.result(done);
}

// Pays those that are decided, and lists all.
json settleBets(Call& call) {
    enum { waiting, won, returned };
    json told = json::array();
    for (json& bet : call["race_bets"]) {
        const int step = numOf(bet, "step"), coin = numOf(bet, "coin");
        const bool cameThrough = placeIn(everybodyAt(call, step + 2), numOf(bet, "player_id")) >= 0;
        const int result = presentStep(call) <= step ? waiting : cameThrough ? won : returned;
        if (result != waiting && !bet.contains("paid")) {
            bet["paid"] = result == won ? 2 * coin : coin / 2;
            call.add("coins", bet["paid"]);
        }
        told.push_back({{"race_step", stepOf(step)},
                        {"result", result},
                        {"nickname", bet["name"]},
                        {"bet_coin", coin},
                        {"win_coin", result == won ? 2 * coin : 0}});
    }
    return told;
}

// He first hears of a stage two full hours after it has begun, of a pause ten hours before it ends.
void tellStep(Call& call) {
    if (call["race_steps_from"] == 0)
        call["race_steps_from"] = call.now() / hour * hour - (2 + 12 * presentStep(call)) * hour;
    if (presentStep(call) != noStep) call.raiseLater(timeOf(call, nextStep(call)) - call.now(), "server_war.step_over");
    call.push("server_war.get_race_step", raceState(call));
}

// When the champion has had his day a new contest begins.
void goOn(Call& call) {
    const int next = nextStep(call);
    call["race_step"] = next;
    settleBets(call);
    if (next > finalStage + 1) {
        call.add("race_steps_from", (next - preparing) * 12 * hour);
        call.player.update({{"race_step", signUp},
                            {"race_player_step", noStep},
                            {"race_group", noGroup},
                            {"race_bets", json::array()}});
    }
    tellStep(call);
}

void worthRanking(Call& call) {
    json ranked = json::array();
    for (const Entrant& entrant : fieldAt(call, heaven, 0))
        ranked.push_back({{"nickname", entrant.name}, {"bet_coin", worthOf(call, entrant)}});
    call.reply({{"rank_list", ranked}});
}

const Answers answers = {
    {"server_war.get_race_step", tellStep},
    {"server_war.apply", apply},
    {"server_war.get_standings", standings},
    {"server_war.get_race_standings", raceStandings},
    {"server_war.get_race_list", raceList},
    {"server_war.get_war_result_list", resultList},
    {"server_war.bet", bet},
    {"server_war.get_player_bet",
     [](Call& call) {
         call.reply({{"result", settleBets(call)}});
     }},
    {"server_war.get_bet_coin_rank", worthRanking},
};

const Follows stepOver("server_war.step_over", goOn);
const Follows stepSet("set race_step", [](Call& call) {
    call["race_steps_from"] = 0;
    tellStep(call);
});
}  // namespace
