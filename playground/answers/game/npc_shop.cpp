// The merchants of the towns: their goods, and what the player sold them.
#include "playground/answers/shared/Bag.h"
#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Souls.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

using namespace server;

namespace {
enum {
    emptyGrid = 11,
    boundToSoul = 12,
    noRoom = 18,
    cannotBeSold = 29,
    notSoldHere = 30,
    tooPoor = 32,
    noSuchGood = 34,
    tooFewCards = 35
};
constexpr int smith = 5, cardMerchant = 22;
constexpr int jadeToken = 14;
constexpr int mount = 1094;  // the game sends newcomers for it: they get its price on their first day

const Remembers sold("shop_sold", json::array()), sales("shop_sales", 0);

const std::map<int, int> ingotPrices = {{9, 20}, {13, 50}, {502, 80}, {505, 100}, {mount, 30}};
const std::map<int, int> cardPrices = {{105, 30}, {114, 30}, {119, 30}, {134, 20}, {143, 20}, {311, 2}};

json goodsOf(int npc) {
    if (npc == smith) return {103, 111, 116, 121, 126, 102, 131, 151, 136, 146, 101, 141};
    if (npc == cardMerchant) return {311, 105, 114, 119, 134, 143};
    return {7, 9, 301, 304, 13, 302, 303, 502, 505, mount};
}

json termsOf(int item) {
    if (ingotPrices.contains(item)) return {{"item_id", item}, {"ingot", ingotPrices.at(item)}};
    const json terms = {{"item_id", item}, {"price", numOf(rowOf("item", item), "price")}};
    if (!cardPrices.contains(item)) return terms;
    return with(terms, {{"require_card_id", jadeToken}, {"require_card_number", cardPrices.at(item)}});
}

void listGoods(Call& call) {
    json goods = json::array();
    for (const json& item : goodsOf(call.num("town_npc_id"))) goods.push_back({{"item_id", item}});
    call.reply({{"item_list", goods}});
}

void listTerms(Call& call) {
    json terms = json::array();
    for (const json& item : call.value("item_ids")) terms.push_back(termsOf(item));
    call.reply({{"infos", terms}});
}

// False when it has refused.
bool charge(Call& call, Bag& bag, const json& terms) {
    if (call.num("town_npc_id") == cardMerchant) {
        const bool isPaid = bag.remove(jadeToken, numOf(terms, "require_card_number"));
        if (!isPaid) call.result(tooFewCards);
        return isPaid;
    }
    return pay(call, "ingot", numOf(terms, "ingot"), tooPoor) && pay(call, "coins", numOf(terms, "price"), tooPoor);
}

void buy(Call& call) {
    Bag bag(call);
    const int item = call.num("item_id");
    if (!holds(goodsOf(call.num("town_npc_id")), item)) return call.result(noSuchGood);
    if (!bag.hasRoomFor(item)) return call.result(noRoom);
    if (!charge(call, bag, termsOf(item))) return;
    bag.add(item);
    call.reply({{"updated_grids_list", bag.changedGrids()}});
}

json asOffers(const json& pieces) {
    return only(pieces, {"recycle_item_id", "item_id", "price", "gold_oil_id", "upgrade_level"});
}

void sell(Call& call) {
    Bag bag(call);
    json* piece = bag.at(call.num("grid_id"));
    if (!piece) return call.result(emptyGrid);
    if (souls::holdsSoul(call, *piece)) return call.result(boundToSoul);
    const int price = numOf(packItem(*piece), "price") * numOf(*piece, "number");
    if (price == 0) return call.result(cannotBeSold);

    call.add("shop_sales", 1);
    const json sale = with(*piece, {{"recycle_item_id", call["shop_sales"]}, {"price", price}});
    call["shop_sold"].push_back(sale);
    bag.take(*piece, numOf(*piece, "number"));
    call.add("coins", price);
    call.reply(
        {{"updated_recycle_item_list", asOffers(json::array({sale}))}, {"updated_grid_list", bag.changedGrids()}});
}

// The very piece comes back, with all that other modules keep in it.
void buyBack(Call& call) {
    Bag bag(call);
    const json* found = findIn(call["shop_sold"], "recycle_item_id", call.num("recycle_id"));
    if (!found) return call.result(notSoldHere);
    const json sale = *found;
    if (bag.freeGrids() == 0) return call.result(noRoom);
    if (!pay(call, "coins", numOf(sale, "price"), tooPoor)) return;

    json piece = with(sale, {{"grid_id", bag.firstFreeGrid()}});
    for (const char* ofTheSale : {"recycle_item_id", "price"}) piece.erase(ofTheSale);
    bag.pieces().push_back(piece);
    removeFrom(call["shop_sold"], "recycle_item_id", call.num("recycle_id"));
    call.reply(
        {{"updated_recycle_item_list", asOffers(json::array({sale}))}, {"updated_grid_list", bag.changedGrids()}});
}

const Answers answers = {
    {"item.get_npc_item_list", listGoods},
    {"item.get_item_basical_infos", listTerms},
    {"item.get_npc_recycle_item_list",
     [](Call& call) {
         call.reply({{"npc_recycle_items", asOffers(call["shop_sold"])}});
     }},
    {"item.player_buy_npc_item", buy},
    {"item.player_sell_item", sell},
    {"item.player_buy_back_item", buyBack},
};
}  // namespace
