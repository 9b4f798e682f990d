// The faction's feast, one a day: the player calls it from the activity board, or finds one when he comes to the hall.
#include "playground/answers/shared/Factions.h"
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

#include <algorithm>

using namespace server;

namespace {
enum { done = 30, tooFewIngots = 33, calledBefore = 63, feastOver = 65, joinedBefore = 67 };
constexpr int price = 900, seconds = 1800, host = 501, factionLevel = 5;

const Daily today[] = {{"feast_ends_at", 0}, {"feast_joined", 0}};

int secondsLeft(Call& call) {
    return std::max(call.num("feast_ends_at") - call.now(), 0);
}

void begin(Call& call) {
    call["feast_ends_at"] = call.now() + seconds;
}

void tellBoard(Call& call) {
    call.reply({{"is_join", int(call["feast_joined"] == 0)},
                {"rem_count", int(call["feast_ends_at"] == 0)},
                {"rem_time", secondsLeft(call)}});
}

void callFeast(Call& call) {
    if (call["feast_ends_at"] != 0) return call.result(calledBefore);
    if (!pay(call, "ingot", price, tooFewIngots)) return;
    begin(call);
    call.add("fame", 1000);
    call.result(done);
}

void tellHall(Call& call) {
    const json* faction = factionOf(call, call.player);
    if (!faction || numOf(*faction, "faction_level") < factionLevel) return call.reply();
    if (call["feast_ends_at"] == 0) begin(call);
    call.reply({{"player_id", host}, {"rem_time", secondsLeft(call)}});
}

void join(Call& call) {
    if (call["feast_joined"] != 0) return call.result(joinedBefore);
    if (secondsLeft(call) == 0) return call.result(feastOver);
    call["feast_joined"] = 1;
    call.add("power", 20);
    call.add("fame", 50);
    call.result(done);
}

const Answers answers = {{"faction.call_eat_info", tellBoard},
                         {"faction.call_eat", callFeast},
                         {"faction.call_eat_detailed_info", tellHall},
                         {"faction.join_eat", join}};
}  // namespace
