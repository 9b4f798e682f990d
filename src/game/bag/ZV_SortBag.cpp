#include "game/bag/ZV_SortBag.h"

#include "UI/Hints.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/ZVWorld.h"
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

bool ZV_SortBag::classify_item(const std::vector<Dictionary*>& items) {
    std::vector<ItemStack> stacks;
    for (Dictionary* item : items) {
        Dictionary* row = itemRow(numOf(item, "item_id"));
        if (!row) {
            showHint("背包整理失败");
            return false;
        }
        stacks.push_back(stackOf(item, row));
    }
    if (stacks.empty()) return false;

    mergeStacks(stacks);
    const auto sort = [stacks]() mutable {
        sortStacks(stacks);
        return stacks;
    };
    runOnWorker(nullptr, sort, [owner = Weak<ZV_SortBag>(this)](const std::vector<ItemStack>& sorted) {
        if (const Ref<ZV_SortBag> held = owner.lock()) held->classify_callback(listOf(sorted));
    });
    world()->updateBlockedJobs(1);
    return true;
}

}  // namespace Zelvan
