/*
 * Checks how the stacks of a bag are merged and then put in order. Stacks are built by hand, go
 * through mergeStacks before sortStacks, and come out as one line of text, so that a single
 * comparison covers grid, item and number.
 */
#include "game/bag/BagTidy.h"

#include <gtest/gtest.h>

#include <set>
#include <string>

using namespace Zelvan;

namespace {
// "grid:item x number", in the new order.
std::string tidied(std::vector<ItemStack> stacks) {
    for (int id = 0; ItemStack & stack : stacks) stack.playerItemId = ++id;
    mergeStacks(stacks);
    sortStacks(stacks);
    std::string text;
    for (const ItemStack& stack : stacks)
        text += std::to_string(stack.gridId) + ":" + char(stack.itemId) + "x" + std::to_string(stack.number) + " ";
    return text;
}

ItemStack herbs(int number) {
    return {.itemId = 'H', .number = number, .typeId = 3, .most = 99};
}

const ItemStack sword{.itemId = 'S', .number = 1, .typeId = 2, .most = 1};
}  // namespace

TEST(BagTidy, LeavesOnePartialStackOfEachItemAndSortsByKind) {
    EXPECT_EQ(tidied({herbs(60), sword, herbs(60)}), "1:Sx1 2:Hx21 3:Hx99 ");
    // 180 herbs make 99 and 81. The emptied third stack stays in the list with number 0 and takes
    // a grid counted down from 99.
    EXPECT_EQ(tidied({herbs(60), sword, herbs(60), herbs(60)}), "1:Sx1 2:Hx81 3:Hx99 99:Hx0 ");
    EXPECT_EQ(tidied({herbs(98), herbs(1), herbs(5), herbs(5)}), "1:Hx99 99:Hx0 2:Hx10 98:Hx0 ");
    EXPECT_EQ(tidied({sword, sword}), "1:Sx1 2:Sx1 ");
}

TEST(BagTidy, GivesNoGridOfAFullBagTwice) {
    std::vector<ItemStack> stacks(97, sword);
    stacks.insert(stacks.end(), {herbs(5), herbs(0), herbs(0)});
    // The swords and the five herbs take 98 grids, so empty stacks counted down from 99 would meet
    // them at 98.
    sortStacks(stacks);
    std::set<int> grids;
    for (const ItemStack& stack : stacks) grids.insert(stack.gridId);
    EXPECT_EQ(grids.size(), 100u);
    EXPECT_EQ(*grids.rbegin(), 100);
}
