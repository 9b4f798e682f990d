/*
 * Raises glibc's malloc thresholds, then allocates, touches and frees 24 pieces of 1 MB, so that
 * the heap keeps their pages. Where mallopt is missing or refuses, nothing is allocated.
 */
#include "engine/platform/Memory.h"

#include <malloc.h>

#include <memory>
#include <vector>

namespace engine {

namespace {
constexpr int megabyte = 1 << 20;
constexpr int reserveMegabytes = 24;
constexpr int smallestPage = 4096;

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
    std::vector<std::unique_ptr<char[]>> pieces(reserveMegabytes);
    for (auto& piece : pieces) {
        piece = std::make_unique_for_overwrite<char[]>(megabyte);
        // One write every 4096 bytes, 256 a piece; volatile keeps the compiler from dropping them.
        for (int at = 0; at < megabyte; at += smallestPage) static_cast<volatile char*>(piece.get())[at] = 0;
    }
}

}  // namespace engine
