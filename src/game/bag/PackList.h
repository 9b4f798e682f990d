// The server's lists of items: the bag, what a role wears, the grids that have changed.
#pragma once

#include "core/Names.h"

#include <vector>

namespace engine {
class Dictionary;
class Node;
class Object;
}  // namespace engine

namespace Zelvan {

std::vector<Dictionary*> packItemsOf(Object* list);  // the "pack_item_info" of each entry

// The reply reaches every panel that shows the bag.
void requestPackList();
void requestPackListSoon(Node* page);  // once, for all the cells that change on it just now

}  // namespace Zelvan
