// Measures one way of doing a work against another in the same run, so that the figure means the same on any machine.
#pragma once

#include <algorithm>
#include <chrono>
#include <cstdio>

namespace bench {

template <class Work>
double secondsFor(Work& work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// Prints NAME RATIO LIMIT. Both sides in turn and the minimum of each: one after the other, the same code differs by
// half.
template <class Ours, class Reference>
void compare(const char* name, double limit, Ours ours, Reference reference, int rounds = 30) {
    double best = 1e9, referenceBest = 1e9;
    for (int round = 0; round < rounds; ++round) {
        best = std::min(best, secondsFor(ours));
        referenceBest = std::min(referenceBest, secondsFor(reference));
    }
    std::printf("%s %.2f %.2f\n", name, best / referenceBest, limit);
}

// The compiler must take the value for needed.
template <class T>
void keep(const T& value) {
    asm volatile("" : : "g"(&value) : "memory");
}

}  // namespace bench
