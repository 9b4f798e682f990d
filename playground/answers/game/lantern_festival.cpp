// The lantern festival. The lantern stops on each figure in turn.
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
constexpr int spun = 6, tooFewIngots = 8, price = 50;
constexpr double secondsBetweenOthers = 7;

constexpr struct Prize {
    int type, count;
    const char* figure;
} prizes[] = {{0, 50000, "coins"}, {3, 20, "state_point"}, {4, 10, "xiu_wei"},
              {5, 200, "lingqi"},  {11, 200000, "coins"},  {10, 100, "state_point"}};

const Remembers isOpen("lanterns_open", 1);
const Remembers spins("lantern_spins", 0);
const Daily freeSpins("lantern_free_spins", 1);

json awardOf(const Prize& prize) {
    return {{"type", prize.type}, {"count", prize.count}};
}

void report(Call& call, const json& winner, const Prize& prize) {
    call.push("lantern_festival.get_award_report",
              {{"player_id", winner["id"]}, {"nickname", winner["nickname"]}, {"award_info", awardOf(prize)}});
}

void letAnotherWin(Call& call) {
    const std::vector<json*> people = call.residents();
    report(call, *people.at(call.now() % people.size()), prizes[call.now() % std::size(prizes)]);
    call.later(secondsBetweenOthers, letAnotherWin, "lantern");
}

void spin(Call& call) {
    const int index = call.num("lantern_spins") % int(std::size(prizes));
    if (call["lantern_free_spins"] == 0 && !pay(call, "ingot", price, tooFewIngots)) return;
    call["lantern_free_spins"] = 0;
    const Prize& prize = prizes[index];
    call.add("lantern_spins", 1);
    call.add(prize.figure, prize.count);
    call.reply({{"result", spun}, {"award_info", with(awardOf(prize), {{"level", index + 1}})}});
    report(call, call.player, prize);
    call.push("notify.notify_lantern_festival_award", {{"player_id", call["id"]},
                                                       {"nickname", call["nickname"]},
                                                       {"present_type", prize.type},
                                                       {"count", prize.count}});
}

const Answers answers = {
    {"lantern_festival.get_status",
     [](Call& call) {
         call.reply({{"is_open", call["lanterns_open"]}});
     }},
    {"lantern_festival.info",
     [](Call& call) {
         call.reply({{"get_ingot", price}, {"free_get_count", call["lantern_free_spins"]}});
     }},
    {"lantern_festival.get_award", spin},
    {"lantern_festival.join_lantern_festival", letAnotherWin},
    {"lantern_festival.exit_lantern_festival", [](Call& call) { call.cancel("lantern"); }},
};
}  // namespace
