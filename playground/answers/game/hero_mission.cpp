// Dungeons for heroes: each can be cleared or swept once a day, until he buys another go at those of its town.
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Missions.h"
#include "playground/answers/shared/Sweeps.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

using namespace server;

namespace {
// Tracks which hero missions are spent today, sells further goes and sweeps missions one after
// another. A cleared hero mission enters "hero_missions_spent", which bars it from the sweep and
// shows it as closed in the list, until a purchase takes out the ids of its town. A sweep is a
// chain of delayed calls: start sets off the first, and sweepOn does one mission and then
// schedules itself again. All of them bear the tag "running", by which stop cancels the one that
// waits.
constexpr char running[] = "hero sweep";
constexpr int purchasesADay = 3, price = 50, firstTown = 1;

const Daily remembered[] = {{"hero_missions_spent", json::array()}, {"hero_buy_times", purchasesADay}};

void list(Call& call) {
    json missions = json::array();
    for (const int id : openMissions(call, call.num("town_id"), true)) {
        const int rank = rankOf(call, id);
        missions.push_back({{"mission_id", id},
                            {"is_can_challenge", int(!holds(call["hero_missions_spent"], id))},
                            {"is_finished", int(rank != 0)},
                            {"rank", rank}});
    }
    call.reply({{"all_buy_times", purchasesADay},
                {"remain_buy_times", call["hero_buy_times"]},
                {"buy_price", price},
                {"mission_list", missions}});
}

void tellTown(Call& call) {
    const int town = call.num("town_id");
    // A town without hero missions is answered with town 1.
    call.reply({{"town_id", missionsOf(town, true).empty() ? firstTown : town}});
}

void buy(Call& call) {
    enum { bought = 3, tooFewIngots = 4, noneLeft = 5 };
    // Comes before the payment, so that no ingots are taken once the day's three purchases are
    // used up.
    if (call["hero_buy_times"] == 0) return call.result(noneLeft);
    if (!pay(call, "ingot", price, tooFewIngots)) return;
    call.add("hero_buy_times", -1);
    // Only the ids of the town asked for become free again; other towns' stay spent.
    for (const int id : missionsOf(call.num("town_id"), true))
        std::erase(call["hero_missions_spent"].get_ref<json::array_t&>(), id);
    call.result(bought);
}

void spend(Call& call) {
    const int id = call.num("mission_id");
    // The event may concern an ordinary mission, so the table decides whether the id belongs in
    // the list.
    if (numOf(tableRow("missionid2townid", id), "is_hero")) call["hero_missions_spent"].push_back(id);
}

// Yields the town's first mission that was cleared at some time and is not spent today, or 0 for
// none. Ids must therefore never be 0.
int nextToSweep(Call& call) {
    for (const int id : missionsOf(call.num("town_id"), true))
        if (holds(call["missions_cleared"], id) && !holds(call["hero_missions_spent"], id)) return id;
    return 0;
}

// Sweeps a single mission, or tells why the chain ends; after an end nothing more is scheduled.
// The mission is chosen anew at each step, so one spent meanwhile is passed over.
void sweepOn(Call& call) {
    enum { bagIsFull = 6, tooTired = 7, oneSwept = 9, allSwept = 10 };
    const auto end = [&](int why) { call.push("hero_mission.notify", {{"notify_type", why}}); };
    const int mission = nextToSweep(call);
    const bool sells = call.num("is_auto_sale_item") != 0;
    if (mission == 0) return end(allSwept);
    // A full bag does not matter when the loot is sold at once.
    if (!sells && isBagFull(call)) return end(bagIsFull);
    // Comes last of the checks because it takes power, which a finished sweep or a full bag must
    // not cost.
    if (!spendPower(call)) return end(tooTired);

    const json report = sweepFight(call, lootOf(mission), sells);
    const json award = with(sweepAward(call, mission, sells), {{"mission_id", mission}});
    call.push(
        "hero_mission.notify",
        {{"notify_type", oneSwept}, {"report_data", json::array({report})}, {"rank_award", json::array({award})}});
    call.later(sweepSeconds, sweepOn, running);
}

void start(Call& call) {
    enum { started = 3, bagIsFull = 6, nothingToSweep = 8 };
    // A full bag is reported first, even if there is nothing to sweep either.
    const int result = isBagFull(call) ? bagIsFull : nextToSweep(call) == 0 ? nothingToSweep : started;
    call.reply({{"resule", result}});
    if (result == started) call.later(sweepSeconds, sweepOn, running);
}

// Cancels the step still waiting; what earlier steps have brought is kept, and no notify_type is
// pushed.
void stop(Call& call) {
    call.cancel(running);
    call.reply();
}

const Answers answers = {
    {"hero_mission.get_hero_mission_list", list}, {"hero_mission.get_current_town", tellTown},
    {"hero_mission.buy_hero_challenge", buy},     {"hero_mission.start_practice", start},
    {"hero_mission.stop_practice", stop},
};
const Follows cleared("mission.cleared", spend);
}  // namespace
