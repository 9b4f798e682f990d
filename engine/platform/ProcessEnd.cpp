#include "engine/platform/ProcessEnd.h"

#include <cstdio>
#include <cstdlib>

// Every program calls this, and not the C library, to have a static object destroyed at the end: the linker sees to it
// (engine/CMakeLists.txt). Threads and what hangs on GL or the sound device may outlast any such object.
extern "C" int __wrap___cxa_atexit(void (*)(void*), void*, void*) {
    return 0;
}

namespace engine {

void endProcess(int status) {
    std::fflush(nullptr);
    std::_Exit(status);
}

}  // namespace engine
