#include "engine/platform/ProcessEnd.h"

#include <cstdio>
#include <cstdlib>

// What Java loads calls this, and not the C library, to have a static object destroyed at the end: the linker sees to
// it (engine/CMakeLists.txt). Java runs such exit handlers on a thread of its own.
extern "C" int __wrap___cxa_atexit(void (*)(void*), void*, void*) {
    return 0;
}

namespace engine {

void endProcess(int status) {
    std::fflush(nullptr);
    std::_Exit(status);
}

}  // namespace engine
