#include "game/bag/ZV_SortBag.h"

#include "UI/Hints.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "game/bag/BagTidy.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

namespace {
constexpr struct {
    const char* name;
    int ItemStack::*member;
} fields[] = {
    {"grid_id", &ItemStack::gridId},        {"item_id", &ItemStack::itemId},
    {"number", &ItemStack::number},         {"player_item_id", &ItemStack::playerItemId},
    {"gold_oil_id", &ItemStack::goldOilId}, {"upgrade_level", &ItemStack::upgradeLevel},
    {"price", &ItemStack::price},
};

ItemStack stackOf(Dictionary* item, Dictionary* row) {
    ItemStack stack{.typeId = numOf(row, "type_id"), .most = numOf(row, "max_repeat_num")};
    for (const auto& [name, member] : fields) stack.*member = numOf(item, name);
    return stack;
}

Object* listOf(const std::vector<ItemStack>& stacks) {
    Dictionary* list = Dictionary::create();
    for (const ItemStack& stack : stacks) {
        Dictionary* item = Dictionary::create();
        for (const auto& [name, member] : fields) item->set(box(stack.*member), name);
        list->set(box(item), list->count());
    }
    return box(list);
}
}  // namespace

Object* classify_item(const std::map<int, Ref<Dictionary>>& items) {
    std::vector<ItemStack> stacks;
    for (const auto& [grid, item] : items) {
        Dictionary* row = itemRow(numOf(item.get(), "item_id"));
        if (!row) {
            showHint("背包整理失败");
            return nullptr;
        }
        stacks.push_back(stackOf(item.get(), row));
    }
    if (stacks.empty()) return nullptr;
    mergeStacks(stacks);
    sortStacks(stacks);
    return listOf(stacks);
}

}  // namespace Zelvan
