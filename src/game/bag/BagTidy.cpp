#include "game/bag/BagTidy.h"

#include <algorithm>
#include <tuple>

namespace Zelvan {

namespace {
constexpr int lastGrid = 100;

bool isPartial(const ItemStack& stack) {
    return stack.number > 0 && stack.number < stack.most;
}

// One of the two ends up full or empty.
void pour(ItemStack& first, ItemStack& second) {
    const int room = first.most - first.number;
    if (second.number <= room) {
        first.number += second.number;
        second.number = 0;
    } else {
        first.number = second.number - room;
        second.number = first.most;
    }
}

bool _sort_classify(const ItemStack& a, const ItemStack& b) {
    return std::tie(a.typeId, a.itemId, a.most) < std::tie(b.typeId, b.itemId, b.most);
}
}  // namespace

void mergeStacks(std::vector<ItemStack>& stacks) {
    for (ItemStack& first : stacks)
        for (ItemStack& second : stacks)
            if (first.playerItemId != second.playerItemId && first.itemId == second.itemId && isPartial(first) &&
                isPartial(second))
                pour(first, second);
}

void sortStacks(std::vector<ItemStack>& stacks) {
    std::ranges::stable_sort(stacks, _sort_classify);
    int lastUsed = 0;
    for (ItemStack& stack : stacks)
        if (stack.number != 0) stack.gridId = ++lastUsed;

    // 99, 98 and so on; only a full bag needs the last grid too.
    int spare = lastGrid - 1;
    for (ItemStack& stack : stacks)
        if (stack.number == 0) stack.gridId = spare > lastUsed ? spare-- : lastGrid;
}

}  // namespace Zelvan
