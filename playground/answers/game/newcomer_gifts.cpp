// What the notice of the new server promises: ingots for each day on which a newcomer logs in, three days long.
#include "playground/server/Answers.h"

using namespace server;

namespace {
constexpr int days = 3, ingots = 30;

const Remembers end("newcomer_gifts_end", 0);
const Daily gift("newcomer_gift", ingots);

void give(Call& call) {
    if (call.now() >= call.num("newcomer_gifts_end")) return;
    call.add("ingot", call.num("newcomer_gift"));
    call.add("money_to_next_vip_level", -call.num("newcomer_gift"));
    call["newcomer_gift"] = 0;
}

void welcome(Call& call) {
    call["newcomer_gifts_end"] = call.todayAt(days * 24);
    give(call);
}

const Follows created("player.created", welcome), login("player.login", give);
}  // namespace
