/*
 * Holds two generators that don't touch each other: a repeatable one with a single state for the
 * process, and one per thread that starts from a random seed.
 */
#include "engine/platform/Random.h"

#include <cstdint>
#include <random>

namespace engine {

namespace {
std::uint64_t state = 0;
thread_local std::minstd_rand generator{std::random_device{}()};
}  // namespace

void Random::seed(long n) {
    state = (static_cast<std::uint64_t>(static_cast<std::uint32_t>(n)) << 16) + 0x330E;
}

long Random::next() {
    state = (state * 0x5DEECE66D + 0xB) & ((std::uint64_t(1) << 48) - 1);
    // Drops the low 17 of 48 bits, which leaves 31.
    return static_cast<long>(state >> 17);
}

long Random::any() {
    return std::uniform_int_distribution<long>(0, 0x7FFFFFFF)(generator);
}

void Random::seedAny(unsigned n) {
    generator.seed(n);
}

}  // namespace engine
