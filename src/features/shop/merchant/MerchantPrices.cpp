#include "features/shop/merchant/MerchantPrices.h"

#include "core/Tables.h"
#include "core/Values.h"
#include "game/items/ItemTypes.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

namespace {
constexpr int largestWholeStack = 100;

// Jade tokens go before copper, and copper before ingots.
ShelfPrice priceIn(long long coins, long long ingots, long long jadeTokens, int count) {
    if (jadeTokens >= 1) return {ShelfPrice::jadeTokens, jadeTokens, count};
    if (coins >= 1) return {ShelfPrice::coins, coins, count};
    return {ShelfPrice::ingots, ingots, count};
}
}  // namespace

int bundleSize(int itemId) {
    Dictionary* row = itemRow(itemId);
    if (numOf(row, "type_id") != itemType::material) return 1;
    const int stack = numOf(row, "max_repeat_num");
    return stack > largestWholeStack ? stack / 10 : stack;
}

std::optional<ShelfPrice> shelfPrice(int itemId, int storeId) {
    if (storeId == 0) {
        const int count = bundleSize(itemId);
        return priceIn(static_cast<long long>(numOf(itemRow(itemId), "price")) * count, 0, 0, count);
    }
    for (const auto& [position, entry] : entriesOf(gameTable("map_lucky_store.json"))) {
        if (numOf(entry, "id") != storeId || numOf(entry, "item_id") != itemId) continue;
        return priceIn(numOf<long long>(entry, "coin_price"), numOf<long long>(entry, "ingot_price"),
                       numOf<long long>(entry, "yupai_price"), numOf(entry, "item_count"));
    }
    return {};
}

}  // namespace Zelvan
