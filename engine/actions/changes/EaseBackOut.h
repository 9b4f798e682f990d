// Shoots a little past the end and comes back.
#pragma once

#include "engine/actions/changes/Ease.h"

namespace engine {

class EaseBackOut : public Ease {
public:
    explicit EaseBackOut(IntervalAction* action) : Ease(action) {}
    static EaseBackOut* create(IntervalAction* action) { return autoreleased(new EaseBackOut(action)); }

private:
    float paced(float t) const override;
};

}  // namespace engine
