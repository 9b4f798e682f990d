// The money rune. Each use costs two ingots more than the one before.
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { usedUp = 1, tooFewIngots = 2 };
enum { autoOn = 3, autoOff = 4 };
constexpr int coinsAUse = 20000, fullBatch = 10, autoBelow = 5000000;

const Daily today[] = {{"rune_times", 5, 30}, {"rune_used", 0}};
const Remembers automatic("rune_auto", autoOff);

int priceOf(Call& call, int uses) {
    return uses * (2 * call.num("rune_used") + uses + 1);
}

int batchOf(Call& call) {
    return std::min(call.num("rune_times"), fullBatch);
}

json offer(Call& call, int uses) {
    return {{"ingot", priceOf(call, uses)}, {"coins", uses * coinsAUse}, {"count", call["rune_times"]}};
}

void grant(Call& call, int uses) {
    call.add("rune_times", -uses);
    call.add("rune_used", uses);
    call.add("coins", uses * coinsAUse);
}

void use(Call& call, int uses) {
    if (call["rune_times"] <= 0) return call.result(usedUp);
    if (!pay(call, "ingot", priceOf(call, uses), tooFewIngots)) return;
    grant(call, uses);
    call.raise("chore.done");
    call.reply(with(offer(call, 1), {{"coins", uses * coinsAUse}, {"newcoins", coinsAUse}}));
}

void setAuto(Call& call) {
    call["rune_auto"] = call.num("is_auto_rune");
    call.reply();
    const bool isDue = call["rune_auto"] == autoOn && call["coins"] < autoBelow;
    if (!isDue || call["rune_times"] <= 0 || call["ingot"] < priceOf(call, 1)) return;
    call.add("ingot", -priceOf(call, 1));
    grant(call, 1);
    call.push("rune.rune_list", offer(call, 1));
}

const Answers answers = {
    {"rune.rune_list", [](Call& call) { call.reply(offer(call, 1)); }},
    {"rune.rune_use", [](Call& call) { use(call, 1); }},
    {"rune.batch_rune_list", [](Call& call) { call.reply(offer(call, batchOf(call))); }},
    {"rune.batch_rune_use", [](Call& call) { use(call, batchOf(call)); }},
    {"rune.auto_rune_info",
     [](Call& call) {
         call.reply({{"is_auto_rune", call["rune_auto"]}});
     }},
    {"rune.set_auto_rune", setAuto},
};
const Amends chore("player.get_game_assistant_info",
                   [](Call& call, json& fields) { fields["ingot_rune_chance"] = call["rune_times"]; });
}  // namespace
