/*
 * Runs a BagView inside a small shop panel and checks which grid it reports when items are moved,
 * sold or sent again. A faked server reply reaches the shop, which hands it to the bag, and
 * gestures on the cells come back to the shop as grid numbers to sell.
 */
#include "game/bag/BagView.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "game/items/BagActions.h"
#include "protocol/Module_Item.h"
#include "tests/support/ItemDatabase.h"
#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

using namespace Zelvan;

namespace {
struct Shop : ZVContentPlaneBase, ItemBuyer {
    void loadUIFace() override {
        auto* pages = place(ZVFlipPlane::object(), bottomLeft, 400, 50, this);
        pages->setContentSize({478, 510});
        bag = make<BagView>(pages, ZV_UIIndicator::object(), BagView::inShop);
    }
    void playerSellItem(short gridId) override { sold.push_back(gridId); }
    // Replies come to the panel and not to the bag, so without this hand-over the grids would stay
    // empty.
    void asyncProcessData(Dictionary* reply, int tag) override {
        if (tag == reply::item::get_player_pack_item_list_propShop) bag->setItems(reply);
    }

    Ref<BagView> bag;
    std::vector<int> sold;
};

struct BagInShop : testing::Test {
    BagInShop() {
        registerPanel<Shop>(panel::propShop);
        shop = town.open<Shop>();
        // The shop must be open by now, since it is the one that passes the list on.
        fill(77);
    }

    void fill(int playerItemId) {
        GivenList items;
        items.add({{"pack_item_info", {{"grid_id", 1}, {"item_id", 1}, {"player_item_id", playerItemId}}}});
        town.reply("item.get_player_pack_item_list", {{"infos", items}});
    }

    // Declared before the town, so the item row exists before the shop opens and outlasts it.
    const ItemDatabase items{"CREATE TABLE item(id, plist); INSERT INTO item VALUES(1, 'test_herb');"};
    TestTown town;
    Shop* shop;
};
}  // namespace

TEST_F(BagInShop, SellsFromTheGridWhereTheItemLiesNow) {
    ItemCell *first = shop->bag->getRoleBagGridWithGridId(1), *other = shop->bag->getRoleBagGridWithGridId(8);
    town.drag(first, other);
    // Grid 1 is empty after the drag, so this sells nothing and 8 stays the single entry.
    town.doubleTap(first);
    town.doubleTap(other);
    EXPECT_EQ(shop->sold, std::vector{8});
    for (const int grid : {0, -5, 101}) EXPECT_EQ(shop->bag->getRoleBagGridWithGridId(grid), nullptr);
}

TEST_F(BagInShop, ATipActsOnItsItemAlsoAfterTheBagHasComeAnew) {
    town.tap(shop->bag->getRoleBagGridWithGridId(1));
    town.wait(0.5f);
    const auto where = recordOf({{"grid_id", 1}});
    for (const int item : {77, 78}) {
        shop->bag->reload();
        fill(item);
        // The grid is 1 both times, so it can't decide alone: the cell is found while item 77 lies
        // there, and no longer once 78 has taken its place.
        EXPECT_EQ(shop->bag->cellOfTip(where.get()) != nullptr, item == 77);
    }
}
