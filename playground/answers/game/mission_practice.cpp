// The sweep of an ordinary dungeon: a fight at a time, until the stamina that he gave is spent.
#include "playground/answers/shared/Missions.h"
#include "playground/answers/shared/Sweeps.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
constexpr char running[] = "sweep";
constexpr int monstersInATeam = 2, loot = 201;

const Remembers fightsLeft("sweep_fights_left", 0);

void describe(Call& call) {
    json list = json::array();
    for (const json& monster : monstersOf(call.num("mission_id")))
        list.push_back({{"monster_id", monster["id"]}, {"level", call["level"]}, {"number", monstersInATeam}});
    call.reply({{"practice_info", {{"monster_list", list}}}});
}

void fightOn(Call& call) {
    enum { bagIsFull = 2, fought = 5, roundOver = 6 };
    const int mission = call.num("mission_id"), stages = int(monstersOf(mission).size());
    const bool sells = call.num("is_auto_sale_item") != 0;
    if (!sells && isBagFull(call)) return call.push("mission_practice.notify", {{"notify_type", bagIsFull}});

    call.add("sweep_fights_left", -1);
    const int left = call.num("sweep_fights_left"), stage = stages - left % stages;
    if (stage == 1) spendPower(call);
    const json report = with(sweepFight(call, stage == stages ? loot : 0, sells),
                             {{"war_monster_team_index", stage}, {"remain_war_times", left}});
    call.push("mission_practice.notify", {{"notify_type", fought}, {"report_data", json::array({report})}});
    if (stage == stages)
        call.push("mission_practice.notify",
                  {{"notify_type", roundOver}, {"rank_award", json::array({sweepAward(call, mission, sells)})}});
    if (left > 0) call.later(sweepSeconds, fightOn, running);
}

void start(Call& call) {
    enum { started = 0, tooTired = 1, bagIsFull = 2 };
    const int power = call.num("practice_time") != 0 ? call.num("practice_time") : allPower(call);
    const int fights = power / powerPerMission * int(monstersOf(call.num("mission_id")).size());
    if (fights <= 0 || power > allPower(call)) return call.result(tooTired);
    if (isBagFull(call)) return call.result(bagIsFull);
    call["sweep_fights_left"] = fights;
    call.reply({{"result", started}, {"war_times", fights}});
    call.later(sweepSeconds, fightOn, running);
}

void cancel(Call& call) {
    call.cancel(running);
    call.reply();
}

const Answers answers = {
    {"mission_practice.get_practice_info", describe},
    {"mission_practice.start_practice", start},
    {"mission_practice.cancel_practice", cancel},
    {"mission_practice.set_auto_sale_item", [](Call& call) { call.reply(); }},
    {"mission_practice.cancel_auto_sale_item", [](Call& call) { call.reply(); }},
};
}  // namespace
