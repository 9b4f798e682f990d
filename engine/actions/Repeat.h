// Runs an action so many times, without losing time between the rounds.
#pragma once

#include "engine/actions/Sequence.h"

#include <algorithm>

namespace engine {

class Repeat : public Sequence {
public:
    Repeat(IntervalAction* round, int times) : Sequence(std::vector(std::size_t(std::max(times, 0)), round)) {}
    static Repeat* create(IntervalAction* round, int times) { return autoreleased(new Repeat(round, times)); }
};

}  // namespace engine
