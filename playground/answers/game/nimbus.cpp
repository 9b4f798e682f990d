// The demon hunt. Every second strike is lucky, and multiplies the next.
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
constexpr int tooFewIngots = 2, noTries = 4;
constexpr int triesClaimed = 5, ingotTriesADay = 10, soulsAStrike = 20;

const Daily today[] = {{"nimbus_waiting", 1}, {"nimbus_times", 0, 3}, {"nimbus_ingot_times", ingotTriesADay}};
const Remembers remembered[] = {{"nimbus_strikes", 0}, {"nimbus_buff", 1}};

int priceOf(Call& call) {
    return 10 + 2 * (ingotTriesADay - call.num("nimbus_ingot_times"));
}

json stateOf(Call& call) {
    return {{"nimbus_num", call["lingqi"]},
            {"normal_gather_num", call["nimbus_times"]},
            {"ingot_gather_num", call["nimbus_ingot_times"]},
            {"buff_times", call["nimbus_buff"]}};
}

void strike(Call& call) {
    const bool forIngots = call.num("type") == 1;
    const char* tries = forIngots ? "nimbus_ingot_times" : "nimbus_times";
    if (call.num(tries) <= 0) return call.result(noTries);
    if (forIngots && !pay(call, "ingot", priceOf(call), tooFewIngots)) return;
    call.add(tries, -1);
    call.add("nimbus_strikes", 1);
    const bool isLucky = call.num("nimbus_strikes") % 2 == 0;
    const int souls = soulsAStrike * call.num("nimbus_buff") * (isLucky ? 2 : 1);
    call.add("lingqi", souls);
    call["nimbus_buff"] = isLucky ? 3 : 1;
    call.reply(
        with(stateOf(call), {{"is_lucky", int(isLucky)}, {"award_nimbus", souls}, {"need_ingot_next", priceOf(call)}}));
}

void claimTries(Call& call) {
    if (call["nimbus_waiting"] == 0) return call.result(1);
    call["nimbus_waiting"] = 0;
    call.add("nimbus_times", triesClaimed);
    call.reply({{"times", triesClaimed}});
}

const Answers answers = {
    {"nimbus.nimbus_info",
     [](Call& call) {
         call.reply(with(stateOf(call), {{"need_ingot", priceOf(call)}}));
     }},
    {"nimbus.gather_nimbus", strike},
    {"nimbus.notify_get",
     [](Call& call) {
         call.reply({{"state", call["nimbus_waiting"]}});
     }},
    {"nimbus.get_nimbus_times", claimTries},
};
}  // namespace
