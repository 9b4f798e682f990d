// The tower: a realm is a "layer", its floors are "sequences".
#include "playground/answers/shared/Battles.h"
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Souls.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

#include <algorithm>

using namespace server;

namespace {
enum { done, noSuchFloor, levelTooLow, tooFewIngots, noResetsLeft, soulBagFull };
constexpr int realms = 6, floors = 25, resetsADay = 6, ingotsPerReset = 10, entryLevels[] = {50, 61, 81, 101, 111, 121};
constexpr double secondsPerFloor = 0.8;
// By realm: of hell, of hunger, of beasts, of demons, of men and of heaven.
constexpr const char* monsters[realms] = {"XiaoYao", "XiaoYao", "YeLang", "ZhaiZhu", "ShanZei", "TianBing"};

const Remembers remembered[] = {
    {"tower_layer", 1, 4}, {"tower_floor", 0, 2}, {"tower_best", 0, 2}, {"tower_hidden", 0, 1}};
const Daily resets("tower_resets", 0);

const json& entryOf(Call& call, int floor) {
    return tableRow("map_tower", call.num("tower_layer")).at(std::clamp(floor, 1, floors));
}

Monster monsterOn(Call& call, int floor) {
    const int realm = std::clamp(call.num("tower_layer"), 1, realms);
    return {monsters[realm - 1], textOf(entryOf(call, floor), "monster_name")};
}

int resetPrice(Call& call) {
    return ingotsPerReset * call.num("tower_resets");
}

bool isTooWeak(Call& call) {
    return call.num("level") < entryLevels[std::clamp(call.num("tower_layer"), 1, realms) - 1];
}

void tellProgress(Call& call) {
    call.reply({{"cur_layer", call["tower_layer"]},
                {"cur_sequence", call["tower_floor"]},
                {"max_sequence", call["tower_best"]},
                {"have_hide_sequence", call["tower_hidden"]},
                {"remain_reset_times", resetsADay - call.num("tower_resets")},
                {"reset_price", resetPrice(call)},
                {"free_soul_bag", souls::freeCells(call)}});
}

// It is sold at once where the request says so: up to blue ones, or all.
void keepOrSell(Call& call, const json& soul) {
    constexpr int blue = 1;
    if (call.num(souls::qualityOf(soul) <= blue ? "sale_quality_1" : "sale_quality_2") != 0)
        return call.add("coins", numOf(souls::kindOfSoul(soul), "saleprice"));
    souls::addSoul(call, numOf(soul, "soul_id"), 1, souls::freeCell(call));
}

// Every second floor has a soul.
json award(Call& call, int floor) {
    const json& entry = entryOf(call, floor);
    const int soul = floor % 2 == 1 && souls::freeCells(call) > 0 ? numOf(entry["dropitem"][0], "soul_id") : 0;
    if (soul != 0) keepOrSell(call, {{"soul_id", soul}});
    call.add("experience", numOf(entry, "award_experience"));
    return {{"award_experience", numOf(entry, "award_experience")},
            {"award_soul", soul},
            {"free_soul_bag", souls::freeCells(call)}};
}

void pass(Call& call, int floor) {
    call["tower_floor"] = floor % floors;
    call["tower_best"] = std::max(call.num("tower_best"), floor);
    if (floor < floors || call.num("tower_layer") == realms) return;
    call.add("tower_layer", 1);
    call["tower_best"] = 0;
}

void challenge(Call& call) {
    constexpr int fame = 20, coins = 1000;
    const int floor = call.num("sequence");
    if (floor == 0 ? call.num("tower_hidden") == 0 : floor > call.num("tower_floor") + 1)
        return call.result(noSuchFloor);
    if (isTooWeak(call)) return call.result(levelTooLow);
    const json report = fight(call, monstersFor(call, 1, {monsterOn(call, floor)}));
    const json battle = {{"war_result", json::array({report})}, {"free_soul_bag", souls::freeCells(call)}};
    if (!isWon(report)) return call.reply(battle);

    call.add("fame", fame);
    call.add("coins", coins);
    call.reply(with(with(battle, award(call, floor)), {{"is_pass", 1}, {"award_fame", fame}, {"award_coin", coins}}));
    if (floor == 0)
        call["tower_hidden"] = 0;
    else
        pass(call, floor);
}

void reset(Call& call) {
    if (call.num("tower_resets") >= resetsADay) return call.result(noResetsLeft);
    if (!pay(call, "ingot", resetPrice(call), tooFewIngots)) return;
    call.add("tower_resets", 1);
    call["tower_floor"] = 0;
    call["tower_hidden"] = call.num("tower_resets") % 2;
    call.reply({{"have_hide_sequence", call["tower_hidden"]}, {"next_reset_price", resetPrice(call)}});
}

void climb(Call& call) {
    constexpr char report[] = "tower.notify_auto_challenge_report";
    if (souls::freeCells(call) == 0) return call.push(report, {{"result", soulBagFull}});
    const int floor = call.num("tower_floor") + 1;
    if (floor < call.num("tower_best")) call.later(secondsPerFloor, climb, "tower");
    call.push(report, with(award(call, floor), {{"sequence", floor}}));
    pass(call, floor);
}

void startClimbing(Call& call) {
    if (call.num("tower_floor") >= call.num("tower_best")) return call.result(noSuchFloor);
    if (isTooWeak(call)) return call.result(levelTooLow);
    call.result(done);
    call.later(secondsPerFloor, climb, "tower");
}

void stopClimbing(Call& call) {
    call.cancel("tower");
}

const Answers answers = {{"tower.get_tower_info", tellProgress},
                         {"tower.start_challenge", challenge},
                         {"tower.reset_layer", reset},
                         {"tower.start_auto_challenge", startClimbing},
                         {"tower.stop_auto_challenge", stopClimbing}};
}  // namespace
