// Chance that repeats with its seed.
#pragma once

#include <iterator>
#include <random>

namespace play {

class Dice {
public:
    explicit Dice(unsigned seed) : generator_(seed) {}

    std::size_t below(std::size_t count) { return generator_() % count; }
    bool oneIn(std::size_t count) { return below(count) == 0; }
    float between(float low, float high) { return std::uniform_real_distribution(low, high)(generator_); }
    template <class List>
    auto& oneOf(List& list) {
        return *std::next(std::begin(list), std::ptrdiff_t(below(std::size(list))));
    }

private:
    std::mt19937 generator_;
};

}  // namespace play
