// Slow at the end: t to the power of 1 / rate.
#pragma once

#include "engine/actions/changes/EaseIn.h"

namespace engine {

class EaseOut : public EaseIn {
public:
    EaseOut(IntervalAction* action, float rate) : EaseIn(action, rate > 0 ? 1 / rate : 0) {}
    static EaseOut* create(IntervalAction* action, float rate) { return autoreleased(new EaseOut(action, rate)); }
};

}  // namespace engine
