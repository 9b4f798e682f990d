// The rules by which the bag is tidied.
#pragma once

#include <vector>

namespace Zelvan {

// The contents of one grid.
struct ItemStack {
    int gridId = 0, itemId = 0, number = 0, playerItemId = 0, goldOilId = 0, upgradeLevel = 0, price = 0;
    int typeId = 0, most = 0;  // from the item table; `most` fit into one grid
};

// Of each item at most one partial stack remains. Emptied ones stay in the list, for the server to remove.
void mergeStacks(std::vector<ItemStack>& stacks);

// By kind and item, into the grids from 1 on. Emptied stacks get free grids at the bag's end.
void sortStacks(std::vector<ItemStack>& stacks);

}  // namespace Zelvan
