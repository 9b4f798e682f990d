// The treasure bowl.
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { tooFewIngots = 2, usedUp = 3 };
constexpr struct Bowl { int ingots, coins; } small{50, 500000}, big{200, 2200000};

// Counts down: use takes one off, and 0 means that no more are left.
const Daily times("agate_times", 3);

void list(Call& call) {
    call.reply({{"count", call["agate_times"]},
                {"small_ingot", small.ingots},
                {"small_coins", small.coins},
                {"big_ingot", big.ingots},
                {"big_coins", big.coins}});
}

// The count is tested before paying, so a refusal for usedUp costs no ingots. Only a paid use
// lowers the count and is raised as a chore, which the assistant counts. A type other than 0 means
// the big bowl.
void use(Call& call) {
    const Bowl& bowl = call.num("type") == 0 ? small : big;
    if (call["agate_times"] <= 0) return call.result(usedUp);
    if (!pay(call, "ingot", bowl.ingots, tooFewIngots)) return;
    call.add("agate_times", -1);
    call.raise("chore.done");
    call.add("coins", bowl.coins);
    call.reply({{"coins", bowl.coins}});
}

const Answers answers = {{"agate.agate_list", list}, {"agate.agate_use", use}};

const Amends chore("player.get_game_assistant_info",
                   [](Call& call, json& fields) { fields["agate_times"] = call["agate_times"]; });
}  // namespace
