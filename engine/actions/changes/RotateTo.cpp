/*
 * Turns the target to an angle by the shorter way round.
 */
#include "engine/actions/changes/RotateTo.h"

#include "engine/nodes/Node.h"

#include <cmath>

namespace engine {

RotateTo::RotateTo(float seconds, float degreesClockwise) : to_(degreesClockwise) {
    initWithDuration(seconds);
}

void RotateTo::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    from_ = node->getRotation();
    // From 350 to 10 this is 20, not -340; update ends on to_, so the angle reads 10, not 370.
    way_ = std::remainder(to_ - from_, 360.0f);
}

void RotateTo::update(float t) {
    if (target_) target_->setRotation(t == 1 ? to_ : from_ + way_ * t);
}

}  // namespace engine
