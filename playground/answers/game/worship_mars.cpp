// Worship of the war god.
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { burnt, noSuchIncense, usedUp, tooFewIngots, vipTooLow, tooLittleSkill, blessingsChanged };
constexpr int othersInLog = 4;

constexpr struct Incense {
    const char* currency;
    int price, refusal, vipLevel, blessings, fame;
} incenses[] = {{"skill", 100, tooLittleSkill, 0, 120, 10},
                {"ingot", 30, tooFewIngots, 1, 240, 100},
                {"ingot", 90, tooFewIngots, 2, 720, 1000}};

// "incense_times" are those that he has left today.
const Daily today[] = {{"incense_times", 1}, {"worship_log", json::array()}};
const Remembers blessings("worship_blessings", 0, 5);

json lineOf(const json& person, int id, int time) {
    return {{"nickname", person["nickname"]}, {"offerings_id", id}, {"value", 10 * id * id}, {"time", time}};
}

void tellStatue(Call& call) {
    json log = call["worship_log"];
    int others = 0, experience = 0;
    for (const json* person : call.residents())
        if (++others <= othersInLog) log.push_back(lineOf(*person, others % 3 + 1, call.now() - 2500 * others));
    for (const json& line : log) experience += numOf(line, "value");
    call.reply({{"mars_level", 3},
                {"mars_exp", experience},
                {"require_exp", 2000},
                {"incense_times", call["worship_log"].size()},
                {"total_count", int(call["worship_log"].size()) + call.num("incense_times")},
                {"incense_log", log}});
}

void burn(Call& call) {
    const int id = call.num("offerings_id");
    if (id < 1 || id > std::ssize(incenses)) return call.result(noSuchIncense);
    const Incense& incense = incenses[id - 1];
    if (call.num("incense_times") <= 0) return call.result(usedUp);
    if (call.num("vip_level") < incense.vipLevel) return call.result(vipTooLow);
    if (!pay(call, incense.currency, incense.price, incense.refusal)) return;
    call.add("incense_times", -1);
    call.add("fame", incense.fame);
    call["worship_blessings"] = incense.blessings;
    call["worship_log"].push_back(lineOf(call.player, id, call.now()));
    call.raise("chore.done");
    call.result(burnt);
    call.push("worship_mars.blessing_times_and_exp_add_notify",
              {{"result", blessingsChanged}, {"value", incense.blessings}});
}

const Answers answers = {
    {"worship_mars.mars_info", tellStatue},
    {"worship_mars.incense", burn},
    {"worship_mars.get_blessing_times_and_exp_add",
     [](Call& call) {
         call.reply({{"times", call["worship_blessings"]}, {"exp_add", 20}});
     }},
    {"worship_mars.get_remain_incense_times",
     [](Call& call) {
         call.reply({{"remain_incense_times", call["incense_times"]}});
     }},
};

const Amends chore("player.get_game_assistant_info",
                   [](Call& call, json& fields) { fields["worship_mars_times"] = call["incense_times"]; });
}  // namespace
