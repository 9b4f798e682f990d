// Calling the faction's feast from the activity board, once a day.
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { called = 30, tooFewIngots = 33, calledBefore = 63 };
constexpr int price = 900, fameForIt = 1000;

const Remembers remembered("feast_called", 0);

void tell(Call& call) {
    const bool isCalled = call.num("feast_called") != 0;
    call.reply({{"is_join", call.num("feast_joined") ? 0 : 1},
                {"rem_count", isCalled ? 0 : 1},
                {"rem_time", isCalled ? call.num("feast_seconds") : 0}});
}

void callFeast(Call& call) {
    if (call.num("feast_called")) return call.result(calledBefore);
    if (!pay(call, "ingot", price, tooFewIngots)) return;
    call["feast_called"] = 1;
    call.add("fame", fameForIt);
    call.result(called);
}

const Answers answers = {{"faction.call_eat_info", tell}, {"faction.call_eat", callFeast}};
}  // namespace
