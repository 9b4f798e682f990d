// The mysterious merchant: his shelf, which gets a new good now and then, and his counter of six.
#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

#include <algorithm>

using namespace server;

namespace {
constexpr int jadeToken = 14, materialType = 10003;

// A good at the item table's price.
json bundleOf(int item) {
    const json& row = rowOf("item", item);
    const int stack = numOf(row, "max_repeat_num");
    const int count = numOf(row, "type_id") != materialType ? 1 : stack > 100 ? stack / 10 : stack;
    return {{"item_count", count}, {"coin_price", count * numOf(row, "price")}};
}

namespace shelf {
enum { bought = 2, noSuchGood = 4, noRoom = 6, tooFewCoins = 7, tooFewIngots = 8, tooFewTokens = 9 };
constexpr int renewalSeconds = 120;
constexpr std::size_t places = 10;
constexpr std::pair<int, int> stock[] = {{801, 1}, {301, 0}, {13, 2}, {311, 3}, {402, 0}, {505, 4},
                                         {304, 0}, {901, 5}, {12, 6}, {310, 0}, {212, 0}, {9, 7}};  // item, store id

json good(std::size_t number, bool isNew) {
    const auto [item, storeId] = stock[number % std::size(stock)];
    return {{"item_id", item}, {"lucky_store_id", storeId}, {"is_fresh", !isNew}, {"buy_flag", 1}};
}

json firstGoods() {
    json goods = json::array();
    while (goods.size() < places) goods.push_back(good(goods.size(), goods.size() < 3));
    return goods;
}

const Remembers goods("lucky_store_goods", firstGoods()), arrivals("lucky_store_arrivals", places);
const Remembers nextDue("lucky_store_due", 0);  // when the next good comes

// As the game does it: the others move on as far as the first gap.
json takeIn(Call& call) {
    json& all = call["lucky_store_goods"];
    const auto gap = std::find_if(all.begin(), all.end(), [](const json& one) { return one["buy_flag"] == 0; });
    if (gap != all.end()) all.erase(gap);
    const json fresh = good(std::size_t(call.num("lucky_store_arrivals")), true);
    call.add("lucky_store_arrivals", 1);
    all.insert(all.begin(), fresh);
    if (all.size() > places) all.erase(places);
    return fresh;
}

void renew(Call& call) {
    call["lucky_store_due"] = call.now() + renewalSeconds;
    call.push("lucky_store.notify_auto_refresh_lucky_store",
              {{"refresh_seconds", renewalSeconds}, {"item_list", json::array({takeIn(call)})}});
    call.later(renewalSeconds, renew, "lucky_store");
}

void list(Call& call) {
    if (const int due = call.num("lucky_store_due"); due <= call.now()) {
        const int missed = due == 0 ? 0 : (call.now() - due) / renewalSeconds + 1;
        for (int i = 0; i < std::min(missed, int(places)); ++i) takeIn(call);
        call["lucky_store_due"] = call.now() + renewalSeconds;
    }
    const int seconds = call.num("lucky_store_due") - call.now();
    call.reply({{"refresh_seconds", seconds}, {"item_list", call["lucky_store_goods"]}});
    call.later(seconds, renew, "lucky_store");
}

json priceOf(int item, int storeId) {
    for (const json& entry : table("map_lucky_store"))
        if (numOf(entry, "id") == storeId) return entry;
    return bundleOf(item);
}

void buy(Call& call) {
    const int item = call.num("item_id"), storeId = call.num("lucky_store_id");
    json& all = call["lucky_store_goods"];
    const auto wanted = std::find_if(all.begin(), all.end(), [&](const json& one) {
        return one["item_id"] == item && one["lucky_store_id"] == storeId && one["buy_flag"] == 1;
    });
    if (wanted == all.end()) return call.result(noSuchGood);

    Bag bag(call);
    const json price = priceOf(item, storeId);
    const int tokens = numOf(price, "yupai_price");
    if (!bag.hasRoomFor(item, numOf(price, "item_count"))) return call.result(noRoom);
    if (tokens > 0 && !bag.remove(jadeToken, tokens)) return call.result(tooFewTokens);
    if (!pay(call, "coins", numOf(price, "coin_price"), tooFewCoins)) return;
    if (!pay(call, "ingot", numOf(price, "ingot_price"), tooFewIngots)) return;
    bag.add(item, numOf(price, "item_count"));
    (*wanted)["buy_flag"] = 0;
    call.result(bought);
}
}  // namespace shelf

namespace counter {
enum { done = 0, tooFewIngots = 5, noRoom = 18, mayNotRefresh = 28, tooFewCoins = 32, noSuchGood = 34 };
constexpr int renewalHours = 2, renewalSeconds = renewalHours * 3600, refreshIngots = 20, vipLevelToRefresh = 3;
constexpr int stock[] = {301, 305, 402, 310, 212, 147, 302, 307, 412, 311, 215, 152};

const Remembers refreshes("lucky_shop_refreshes", 0), sold("lucky_shop_sold", json::array()),
    records("lucky_shop_records", {{{"timestamp", 1}, {"player_name", "云中客"}, {"item_id", 311}},
                                   {{"timestamp", 2}, {"player_name", "小荷"}, {"item_id", 402}}});

// What was sold is there again at the next renewal.
json saleOf(Call& call, int item) {
    return {item, call.num("lucky_shop_refreshes") + call.now() / renewalSeconds};
}

json goods(Call& call) {
    json all = json::array();
    for (int slot = 0; slot < 6; ++slot) {
        const int item = stock[call.num("lucky_shop_refreshes") % 2 * 6 + slot];
        all.push_back({{"item_id", item}, {"can_buy", int(!holds(call["lucky_shop_sold"], saleOf(call, item)))}});
    }
    return all;
}

void list(Call& call) {
    call.reply({{"refresh_hour", renewalHours},
                {"refresh_seconds", renewalSeconds - call.now() % renewalSeconds},
                {"refresh_ingot", refreshIngots},
                {"item_list", goods(call)}});
}

void buy(Call& call) {
    Bag bag(call);
    const int item = call.num("item_id");
    if (!holds(goods(call), {{"item_id", item}, {"can_buy", 1}})) return call.result(noSuchGood);
    if (!bag.hasRoomFor(item, numOf(bundleOf(item), "item_count"))) return call.result(noRoom);
    if (!pay(call, "coins", numOf(bundleOf(item), "coin_price"), tooFewCoins)) return;
    bag.add(item, numOf(bundleOf(item), "item_count"));
    call["lucky_shop_sold"].push_back(saleOf(call, item));
    call["lucky_shop_records"].push_back(
        {{"timestamp", call.now()}, {"player_name", call["nickname"]}, {"item_id", item}});
    call.result(done);
}

void refresh(Call& call) {
    if (call["vip_level"] < vipLevelToRefresh) return call.result(mayNotRefresh);
    if (!pay(call, "ingot", refreshIngots, tooFewIngots)) return;
    call.add("lucky_shop_refreshes", 1);
    call.result(done);
    call.push("notify.update_lucky_shop_item", {{"value", 1}});
}
}  // namespace counter

const Answers answers = {
    {"lucky_store.lucky_store_online", [](Call& call) { call.reply(); }},
    {"lucky_store.get_lucky_store_item_list", shelf::list},
    {"lucky_store.buy_lucky_store_item", shelf::buy},
    {"lucky_store.close_lucky_store_panel", [](Call& call) { call.cancel("lucky_store"); }},
    {"item.lucky_shop_item_list", counter::list},
    {"item.lucky_shop_record_list",
     [](Call& call) {
         call.reply({{"record_list", call["lucky_shop_records"]}});
     }},
    {"item.buy_lucky_shop_item", counter::buy},
    {"item.refresh_lucky_shop", counter::refresh},
};
}  // namespace
