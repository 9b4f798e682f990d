// Measures one way of doing a work against another in the same run, so that the figure means the same on any machine.
#pragma once

#include <algorithm>
#include <cstdio>
#include <ctime>

namespace bench {

// Of this process alone, so that a busy machine changes little.
template <class Work>
double secondsFor(Work& work) {
    const std::clock_t start = std::clock();
    work();
    return double(std::clock() - start) / CLOCKS_PER_SEC;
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
