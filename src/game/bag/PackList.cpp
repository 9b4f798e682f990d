#include "game/bag/PackList.h"

#include "core/Callbacks.h"
#include "core/Values.h"
#include "protocol/Module_Item.h"

namespace Zelvan {

std::vector<Dictionary*> packItemsOf(Object* list) {
    std::vector<Dictionary*> items;
    for (const Entry& entry : entriesOf(list))
        if (Dictionary* item = dictOf(entry.value, "pack_item_info")) items.push_back(item);
    return items;
}

void requestPackList() {
    Module_Item::_instance()->sendGet_player_pack_item_list();
}

void requestPackListSoon(Node* page) {
    constexpr float seconds = 0.2f;
    constexpr int timer = 1;
    after(page, seconds, requestPackList, timer);
}

}  // namespace Zelvan
