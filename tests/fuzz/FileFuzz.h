// Gives the bytes to a reader that takes a file's name.
#pragma once

#include "engine/objects/AutoreleasePool.h"
#include "tests/support/MemoryFiles.h"

#include <cstddef>
#include <cstdint>

template <class Reader>
int readAsFile(const std::uint8_t* data, std::size_t size, Reader read) {
    const MemoryFiles files({{"fuzz", {reinterpret_cast<const char*>(data), size}}});
    read("fuzz");
    engine::AutoreleasePool::main().clear();
    return 0;
}
