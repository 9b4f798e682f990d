// The tidied bag, as the server takes it.
#pragma once

#include "core/Names.h"
#include "engine/objects/Ref.h"

#include <map>

namespace engine {
class Dictionary;
}

namespace Zelvan {

// The list of item.classify_pack. Null for an empty bag or one with an item that the item table lacks.
Object* classify_item(const std::map<int, Ref<Dictionary>>& items);

}  // namespace Zelvan
