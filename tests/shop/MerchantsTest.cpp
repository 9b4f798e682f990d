#include "engine/input/Input.h"
#include "features/shop/merchant/MerchantPrices.h"
#include "features/shop/merchant/ZV_UILuckyShop.h"
#include "features/shop/merchant/ZV_UILuckyShop_New.h"
#include "features/shop/npc/ZV_UIPropShop.h"
#include "protocol/Requests.h"
#include "tests/support/ItemDatabase.h"
#include "tests/support/MemoryTables.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>
#include <algorithm>

using namespace Zelvan;

namespace {
// Items 1 to 20 are 货1 to 货20 for 10 copper; 31 and 32 are materials.
struct Market : testing::Test {
    const ItemDatabase items{R"(
        CREATE TABLE item(id, name, plist DEFAULT 'test_herb', price DEFAULT 10, type_id, max_repeat_num);
        WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 20)
        INSERT INTO item(id, name) SELECT i, '货' || i FROM n;
        INSERT INTO item(id, name, price, type_id, max_repeat_num)
        VALUES(31, '矿', 4, 10003, 250), (32, '金', 2000000000, 10003, 100);)"};
    MemoryTables tables;
    TestTown town;

    int sentCount(const std::string& request) {
        return int(
            std::ranges::count_if(town.sent(), [&](const std::string& one) { return one.starts_with(request); }));
    }
};

GivenList soldItems(int first, int last) {
    GivenList list;
    for (int id = first; id <= last; ++id)
        list.add({{"shop_recycle_item_info", {{"recycle_item_id", 100 + id}, {"item_id", id}}}});
    return list;
}

GivenList shelfGoods(int first, int last, int storeId = 0) {
    GivenList list;
    for (int id = first; id <= last; ++id) list.add({{"item_id", id}, {"lucky_store_id", storeId}, {"buy_flag", 1}});
    return list;
}

// The text of each place, along the shelf.
std::string shelfOf(const TestTown& town, Node* window) {
    std::map<std::pair<float, float>, std::string> names;
    for (Node* cell : window->getChildren()) {
        const bool isUpper = cell->getY() > 400;
        if (dynamic_cast<ZVContentPlaneBase*>(cell) && cell->isVisible())
            for (const std::string& text : town.texts(cell))
                if (text.starts_with("货") || text == "已售出")
                    names[{-cell->getY(), isUpper ? cell->getX() : -cell->getX()}] =
                        text == "已售出" ? "-" : text.substr(3);
    }
    std::string all;
    for (const auto& [place, name] : names) all += name + " ";
    return all;
}

Point shelfButton(Node* window, int place) {
    return window->toWorld({147 + 161.75f * float(place), 324});
}
}  // namespace

TEST_F(Market, ALongGoodsListIsPricedWhenAnyOfItIsKnown) {
    town.open<ZV_UIPropShop>();
    EXPECT_FALSE(town.shows("这里还没有东西可以卖给你"));
    town.reply("item.get_npc_recycle_item_list", {{"npc_recycle_items", soldItems(1, 1)}});
    GivenList goods;
    for (int id = 1000000; id < 1000500; ++id) goods.add({{"npc_shop_item_info", {{"item_id", id}}}});
    town.reply("item.get_npc_item_list", {{"item_list", goods}});
    EXPECT_EQ(sentCount("item.get_item_basical_infos"), 0);

    goods.add({{"npc_shop_item_info", {{"item_id", 1}}}});
    town.reply("item.get_npc_item_list", {{"item_list", goods}});
    EXPECT_EQ(sentCount("item.get_item_basical_infos"), 1);
    EXPECT_FALSE(town.shows("这里还没有东西可以卖给你"));
}

TEST_F(Market, NoShopShowsTheGoodsOfTheOneOpenedBefore) {
    const auto tellPrice = [this](int item) {
        town.reply("item.get_item_basical_infos", {{"infos", {{{"item_basical_info", {{"item_id", item}}}}}}});
    };
    const auto tellGoods = [this](int item) {
        town.reply("item.get_npc_item_list", {{"item_list", {{{"npc_shop_item_info", {{"item_id", item}}}}}}});
    };
    town.open<ZV_UIPropShop>({{"npc_id", 1}});
    town.wait(11);  // and is asked for its goods again
    tellGoods(1);
    town.close();
    town.open<ZV_UIPropShop>({{"npc_id", 2}});
    tellGoods(1);
    tellPrice(1);
    EXPECT_FALSE(town.shows("货1"));
    tellGoods(2);
    tellPrice(2);
    EXPECT_TRUE(town.shows("货2"));
}

TEST_F(Market, BuyBackPagesFollowEverySaleAndPurchase) {
    town.open<ZV_UIPropShop>();
    town.reply("item.get_npc_recycle_item_list", {{"npc_recycle_items", soldItems(1, 10)}});
    town.reply("item.player_sell_item", {{"updated_recycle_item_list", soldItems(11, 11)}});
    town.wait(0.3f);
    town.tap("购回");
    EXPECT_EQ(town.sent().back(), "item.player_buy_back_item recycle_id=111 grid_id=0");

    // The third page goes, and its item moves up to the second, which nobody has looked at.
    town.reply("item.player_buy_back_item", {{"updated_recycle_item_list", soldItems(2, 2)}});
    town.wait(0.3f);
    EXPECT_TRUE(town.shows("货7"));
    EXPECT_TRUE(town.shows("货11"));
    EXPECT_FALSE(town.shows("货6"));
}

TEST_F(Market, ATipSellsNoOtherItemThanItsOwn) {
    const auto tellBag = [this](int playerItemId) {
        GivenList items;
        items.add({{"pack_item_info", {{"grid_id", 1}, {"item_id", 1}, {"player_item_id", playerItemId}}}});
        town.reply("item.get_player_pack_item_list", {{"infos", items}});
        awaitNoQuestion();
    };
    town.open<ZV_UIPropShop>();
    for (const bool isTidied : {false, true}) {
        tellBag(7);
        town.tap("test_herb");
        town.wait(0.5f);
        town.tap("出售");
        if (isTidied) {
            town.reply("item.classify_pack");
            tellBag(8);
        }
        town.tap("确定");
        EXPECT_EQ(sentCount("item.player_sell_item"), isTidied ? 0 : 1);
        town.reply("item.player_sell_item", {{"result", 11}});
        town.wait(4);
    }
}

TEST_F(Market, EachQuickTapBuysOneMoreOfWhatStacks) {
    for (const auto& [item, bought] : {std::pair(1, 1), std::pair(31, 2)}) {
        town.open<ZV_UIPropShop>();
        town.reply("item.get_npc_item_list", {{"item_list", {{{"npc_shop_item_info", {{"item_id", item}}}}}}});
        town.reply("item.get_item_basical_infos",
                   {{"infos", {{{"item_basical_info", {{"item_id", item}, {"price", 10}}}}}}});
        awaitNoQuestion();
        town.wait(2);  // he reads what the shop has
        town.sent();
        int purchases = 0;
        for (int taps = 0; taps < 2; ++taps) {
            Input::tap(340, 200);
            town.wait(0.05f);
            purchases += sentCount("item.player_buy_npc_item");
            town.reply("item.player_buy_npc_item");
        }
        EXPECT_EQ(purchases, bought) << item;
        town.close();
    }
}

TEST_F(Market, ASecondTapBuysNothingMore) {
    constexpr Point firstButton(340, 440);
    town.open<ZV_UIPropShop>();
    town.reply("item.get_npc_item_list", {{"item_list", {{{"npc_shop_item_info", {{"item_id", 1}}}}}}});
    town.reply("item.get_item_basical_infos", {{"infos", {{{"item_basical_info", {{"item_id", 1}, {"price", 10}}}}}}});
    awaitNoQuestion();
    for (int taps = 0; taps < 2; ++taps) town.tapAt(firstButton);
    EXPECT_EQ(sentCount("item.player_buy_npc_item"), 1);

    town.tap("回购");
    town.reply("item.get_npc_recycle_item_list", {{"npc_recycle_items", soldItems(1, 2)}});
    town.wait(2);
    town.tapAt(firstButton);
    town.reply("item.player_buy_back_item", {{"updated_recycle_item_list", soldItems(1, 1)}});
    town.tapAt(firstButton);
    EXPECT_EQ(sentCount("item.player_buy_back_item"), 1);
}

TEST_F(Market, ShelfPricesComeFromTheStoresTableOrTheItems) {
    tables.give("map_lucky_store.json", R"([
        {"id": "1", "item_id": "1", "coin_price": "5", "yupai_price": "2", "item_count": "7"},
        {"id": "2", "item_id": "1", "coin_price": "5", "ingot_price": "9"}, {"id": "3", "item_id": "1"}])");
    const struct {
        int item, storeId;
        ShelfPrice price;
    } cases[] = {{1, 1, {ShelfPrice::jadeTokens, 2, 7}},
                 {1, 2, {ShelfPrice::coins, 5, 0}},
                 {1, 3, {ShelfPrice::ingots, 0, 0}},
                 {31, 0, {ShelfPrice::coins, 100, 25}},
                 {32, 0, {ShelfPrice::coins, 200000000000, 100}}};
    for (const auto& [item, storeId, wanted] : cases) {
        const ShelfPrice price = shelfPrice(item, storeId).value();
        EXPECT_EQ(std::tie(price.currency, price.amount, price.count),
                  std::tie(wanted.currency, wanted.amount, wanted.count));
    }

    town.open<ZV_UILuckyShop_New>();
    town.reply("lucky_store.get_lucky_store_item_list", {{"item_list", shelfGoods(2, 2, 1)}});
    EXPECT_TRUE(town.shows("货2"));
    EXPECT_FALSE(town.shows("购买"));
}

TEST_F(Market, NewGoodsPushTheShelfAsFarAsItsGapsAndRepliesFindTheirGood) {
    auto* window = town.open<ZV_UILuckyShop_New>();
    town.reply("lucky_store.get_lucky_store_item_list", {{"item_list", shelfGoods(1, 12)}});
    awaitNoQuestion();
    for (const int place : {2, 2, 4}) town.tapAt(shelfButton(window, place));
    EXPECT_EQ(sentCount("lucky_store.buy"), 2);
    town.reply("lucky_store.buy_lucky_store_item", {{"result", 2}});
    EXPECT_EQ(shelfOf(town, window), "1 2 - 4 5 6 7 8 9 10 ");

    town.reply("lucky_store.notify_auto_refresh_lucky_store", {{"item_list", shelfGoods(13, 14)}});
    town.wait(0.5f);
    town.tapAt(shelfButton(window, 1));
    EXPECT_EQ(sentCount("lucky_store.buy"), 0) << "he has yet to read what has slid under his finger";
    town.reply("lucky_store.buy_lucky_store_item", {{"result", 2}});
    town.reply("lucky_store.buy_lucky_store_item", {{"result", 2}});
    town.wait(0.6f);
    EXPECT_EQ(shelfOf(town, window), "13 14 1 2 4 - 6 7 8 9 ");
    town.reply("lucky_store.get_lucky_store_item_list", {{"item_list", shelfGoods(15, 16)}});
    EXPECT_EQ(shelfOf(town, window), "15 16 - - - - - - - - ") << "asked for again after a lost connection";

    const Weak<ZV_UILuckyShop_New> closed(window);
    town.close();
    EXPECT_FALSE(closed.lock());
    EXPECT_EQ(town.sent().back(), "lucky_store.close_lucky_store_panel");
}

TEST_F(Market, TheCounterPricesBundlesAndDoesNotFloodTheServer) {
    town.open<ZV_UILuckyShop>();
    town.reply("item.lucky_shop_item_list",
               {{"refresh_seconds", 0}, {"item_list", {{{"item_id", 32}, {"can_buy", 1}}, {{"item_id", 99}}}}});
    town.reply("item.get_item_basical_infos",
               {{"infos", {{{"item_basical_info", {{"item_id", 32}, {"price", 2000000000}}}}}}});
    EXPECT_TRUE(town.shows("铜钱 200000000000"));
    EXPECT_FALSE(town.shows("已购买"));
    town.sent();
    town.wait(4);
    EXPECT_EQ(sentCount("item.lucky_shop_item_list"), 0);
    town.wait(10);
    EXPECT_EQ(sentCount("item.lucky_shop_item_list"), 1);
}
