// What the mysterious merchant asks for his goods.
#pragma once

#include "core/Names.h"

#include <optional>

namespace Zelvan {

// Materials come in bundles, all else singly.
int bundleSize(int itemId);

// Of a good on the shelf. It is paid in one currency.
struct ShelfPrice {
    enum Currency { coins, ingots, jadeTokens };
    Currency currency = ingots;
    long long amount = 0;
    int count = 1;  // how many items it is for
};

// Store id 0: the item table's price. Nothing when the store's table lacks the good: the server would charge a price
// that the player hasn't seen.
std::optional<ShelfPrice> shelfPrice(int itemId, int storeId);

}  // namespace Zelvan
