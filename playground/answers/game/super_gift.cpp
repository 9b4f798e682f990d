// The gift packs that wait for the player: the notices list them, the items hand them out.
#include "playground/answers/shared/Bag.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
// Beside what the list tells, a pack has what it holds: "coins", "ingot", "fame", "power", and perhaps one "item_id".
const Remembers gifts("super_gifts", json::array(),
                      json::array({{{"player_gift_id", 1},
                                    {"type", 13},
                                    {"message", "欢迎回来，这是您的[回归礼包]"},
                                    {"coins", 100000},
                                    {"ingot", 50}}}));

void list(Call& call) {
    call.reply({{"player_gift_list", only(call["super_gifts"], {"player_gift_id", "type", "message"})}});
}

void handOut(Call& call) {
    enum { taken = 0, unknown = 1, bagFull = 4 };
    const json* gift = findIn(call["super_gifts"], "player_gift_id", call.num("player_gift_id"));
    if (!gift) return call.result(unknown);
    json reward = json::object();
    if (const int item = numOf(*gift, "item_id")) {
        if (!Bag(call).add(item)) return call.result(bagFull);
        reward["items"] = json::array({{{"item_id", item}}});
    }
    for (const char* figure : {"coins", "ingot", "fame", "power"}) {
        reward[figure] = numOf(*gift, figure);
        call.add(figure, reward[figure]);
    }
    removeFrom(call["super_gifts"], "player_gift_id", call.num("player_gift_id"));
    call.result(taken);
    call.push("item.notify_super_gift_items", reward);
}

const Answers answers = {
    {"notify.update_player_super_gift", list},
    {"item.player_get_super_gift", handOut},
};
}  // namespace
