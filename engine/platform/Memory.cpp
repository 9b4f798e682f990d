#include "engine/platform/Memory.h"

#include <malloc.h>

#include <string>
#include <vector>

namespace engine {

namespace {
constexpr int megabyte = 1 << 20;
constexpr int reserveMegabytes = 24;

bool keepFreedMemory() {
#ifdef __GLIBC__
    return mallopt(M_MMAP_THRESHOLD, 32 * megabyte) == 1 && mallopt(M_TRIM_THRESHOLD, 64 * megabyte) == 1 &&
           mallopt(M_TOP_PAD, 64 * megabyte) == 1;
#else
    return false;
#endif
}
}  // namespace

void reserveMemory() {
    static const bool isKept = keepFreedMemory();
    if (!isKept) return;
    std::vector<std::string> pieces(reserveMegabytes);
    for (std::string& piece : pieces) piece.resize(megabyte);
}

}  // namespace engine
