// Memory for small objects. Boxes and dictionaries come and go by the thousand with every reply; blocks of one size
// that were given back are used again, each thread from its own store.
#pragma once

#include <cstddef>

namespace engine {

class ObjectMemory {
public:
    static void* take(std::size_t size);
    static void giveBack(void* block, std::size_t size);
};

}  // namespace engine
