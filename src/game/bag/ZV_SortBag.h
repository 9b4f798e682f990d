// Who has the bag tidied, and is told its new order.
#pragma once

#include "core/Names.h"
#include "engine/objects/Object.h"

#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZV_SortBag : public Object {
protected:
    // Merges these items here and sorts them on the worker. False, and no callback, for an empty bag or one with an
    // item that the item table lacks.
    bool classify_item(const std::vector<Dictionary*>& items);

    // On the main thread, unless this object has gone meanwhile. The list is that of item.classify_pack.
    virtual void classify_callback(Object* newPackItemList) = 0;
};

}  // namespace Zelvan
