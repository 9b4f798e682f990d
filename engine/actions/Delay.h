// Waits: a step of sequences.
#pragma once

#include "engine/actions/IntervalAction.h"

namespace engine {

class Delay : public IntervalAction {
public:
    explicit Delay(float seconds) { initWithDuration(seconds); }
    static Delay* create(float seconds) { return autoreleased(new Delay(seconds)); }
};

}  // namespace engine
