// The peach orchard: a battle with Wang Mu for each peach.
#include "playground/answers/shared/Battles.h"
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Roles.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
// Lets the player fight for peaches, with monkeys at his side that he has bought for ingots. A won
// battle brings 20000 experience and uses up one peach; a lost one brings none and leaves the
// count alone. The other two answers only report what is left, how many roles are placed, and how
// many monkeys he has and may still buy.
enum { done = 0, noPeaches = 1, refused = 2 };
constexpr int monkeyPrice = 50, mostMonkeys = 2, peachExperience = 20000;

const Daily peaches("peaches_left", 5, 5);
const Remembers monkeys("peach_monkeys", 0, 0);

void pick(Call& call) {
    if (call.num("peaches_left") <= 0) return call.result(noPeaches);
    // Makes as many equal helpers as were bought, none for 0. The name hides the outer "monkeys"
    // within this function.
    const std::vector<Monster> monkeys(call.num("peach_monkeys"), {"QiTianDaSheng", "齐天大圣"});
    const json report = fight(call, monstersFor(call, 1, {{"WangMuNiangNiang", "王母娘娘"}}), monkeys);
    const int experience = isWon(report) ? peachExperience : 0;
    if (isWon(report)) call.add("peaches_left", -1);
    // Raised after a defeat as well, so whoever follows it hears of every battle.
    call.raise("chore.done");
    gainExperience(call, experience);
    call.reply({{"exp", experience}, {"war_result", json::array({report})}});
}

void buyMonkey(Call& call) {
    // Checked before paying, so a third monkey costs nothing; the answer is the same as for too
    // few ingots.
    if (call.num("peach_monkeys") >= mostMonkeys) return call.result(refused);
    if (!pay(call, "ingot", monkeyPrice, refused)) return;
    call.add("peach_monkeys", 1);
    call.result(done);
}

void tellTree(Call& call) {
    call.reply({{"peach_lv", 1}, {"peach_num", call["peaches_left"]}});
}

void tellTeam(Call& call) {
    int fighters = 0;
    // Only roles with a place other than 0 count as fighters; each comparison adds 0 or 1.
    for (const json& role : rolesOf(call.player)) fighters += numOf(role, "place") != 0;
    call.reply({{"player_count", fighters},
                {"have_monkey_num", call["peach_monkeys"]},
                {"can_buy_count", mostMonkeys - call.num("peach_monkeys")}});
}

const Answers answers = {{"get_peach.get_peach", pick},
                         {"get_peach.buy_monkeys", buyMonkey},
                         {"get_peach.peach_info", tellTree},
                         {"get_peach.player_info", tellTeam}};

// Adds the peaches left to an answer given elsewhere, under the name "peach_times".
const Amends chore("player.get_game_assistant_info",
                   [](Call& call, json& fields) { fields["peach_times"] = call["peaches_left"]; });
}  // namespace
