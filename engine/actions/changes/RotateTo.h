// Turns its node to an angle, the short way round.
#pragma once

#include "engine/actions/IntervalAction.h"

namespace engine {

class RotateTo : public IntervalAction {
public:
    RotateTo(float seconds, float degreesClockwise);
    static RotateTo* create(float seconds, float degreesClockwise) {
        return autoreleased(new RotateTo(seconds, degreesClockwise));
    }

    void startWithTarget(Node* node) override;
    void update(float t) override;

private:
    float from_ = 0, way_ = 0, to_;
};

}  // namespace engine
