// Flowers. Everyone has had some from the residents already; a player sends three bouquets a day.
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
enum { sent = 0, nobody = 1, maySend = 3, sentEnough = 4, tooFewIngots = 5, tooFewCoins = 6, toHimself = 7 };
constexpr int hour = 3600;

constexpr struct Bouquet {
    int flowers, fame;
    const char* money;
    int price, refusal;
} bouquets[] = {
    {1, 10, "coins", 1000, tooFewCoins}, {9, 20, "ingot", 9, tooFewIngots}, {99, 520, "ingot", 99, tooFewIngots}};

const Daily times("flower_times", 3);
const Remembers log("flower_log", json::array());

const Bouquet& bouquetOf(const json& gift) {
    return bouquets[std::clamp(numOf(gift, "flower_type"), 1, 3) - 1];
}

json giftFrom(const json& sender, int type, int time) {
    return with(only(sender, {"role_id", "nickname"}), {{"flower_type", type}, {"send_time", time}});
}

json giftsOf(Call& call, const json& person) {
    json gifts = person["flower_log"];
    int nth = 0;
    for (const json* sender : call.residents()) {
        const int chance = numOf(person, "id") * 7 + numOf(*sender, "id") * numOf(person, "level");
        if (sender == &person || ++nth > 4 + numOf(person, "id") % 5) continue;
        gifts.push_back(giftFrom(*sender, (chance + nth * nth / 2) % 3 + 1, call.now() - nth * nth * 4 * hour));
    }
    return gifts;
}

int totalOf(const json& gifts) {
    int total = 0;
    for (const json& gift : gifts) total += bouquetOf(gift).flowers;
    return total;
}

void tellAbout(Call& call) {
    const json* person = call.person(call.num("player_id"));
    if (!person) return call.result(nobody);
    const json gifts = giftsOf(call, *person);
    call.reply(
        with(only(*person, {"role_id", "nickname"}), {{"total_flower_count", totalOf(gifts)},
                                                      {"is_can_send", call["flower_times"] > 0 ? maySend : sentEnough},
                                                      {"send_flower_log_list", gifts}}));
}

void send(Call& call) {
    json* receiver = call.person(call.num("player_id"));
    const Bouquet& bouquet = bouquetOf(call.request);
    if (!receiver) return call.result(nobody);
    if (receiver == &call.player) return call.result(toHimself);
    if (call["flower_times"] <= 0) return call.result(sentEnough);
    if (!pay(call, bouquet.money, bouquet.price, bouquet.refusal)) return;
    call.add("flower_times", -1);
    call.raise("chore.done");
    call.add("fame", bouquet.fame);
    (*receiver)["flower_log"].push_back(giftFrom(call.player, call.num("flower_type"), call.now()));
    call.result(sent);
    if (bouquet.flowers < 99) return;
    call.tellAll("notify.send_flower",
                 {{"send_player_nickname", call["nickname"]}, {"receive_player_nickname", (*receiver)["nickname"]}});
}

void rank(Call& call) {
    json list = json::array();
    for (const auto& people : {call.players(), call.residents()})
        for (const json* person : people)
            list.push_back(
                with(only(*person, {"role_id", "nickname"}), {{"flower_count", totalOf(giftsOf(call, *person))}}));
    call.reply({{"ranking_list", list}});
}

const Answers answers = {{"send_flower.player_send_flower_info", tellAbout},
                         {"send_flower.send_player_flower", send},
                         {"send_flower.send_flower_ranking", rank}};
const Amends chore("player.get_game_assistant_info",
                   [](Call& call, json& fields) { fields["send_flower_chance"] = call["flower_times"]; });
}  // namespace
