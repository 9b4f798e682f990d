// Slow at first: t to the power of the rate. Rate 0 is at the end at once.
#pragma once

#include "engine/actions/changes/Ease.h"

namespace engine {

class EaseIn : public Ease {
public:
    EaseIn(IntervalAction* action, float rate) : Ease(action), rate_(rate) {}
    static EaseIn* create(IntervalAction* action, float rate) { return autoreleased(new EaseIn(action, rate)); }

private:
    float paced(float t) const override;
    float rate_;
};

}  // namespace engine
