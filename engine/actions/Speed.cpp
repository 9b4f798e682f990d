/*
 * Multiplies the time given to another action by the rate and divides what that leaves over by it
 * again.
 */
#include "engine/actions/Speed.h"

#include <cmath>

namespace engine {

// An infinite rate or NaN also becomes 1.
Speed::Speed(Action* action, float rate) : action_(action), rate_(rate > 0 && std::isfinite(rate) ? rate : 1) {
    if (const auto* timed = dynamic_cast<IntervalAction*>(action)) initWithDuration(timed->getDuration() / rate_);
}

void Speed::prepare(Node* node) {
    if (action_) action_->prepare(node);
}

void Speed::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    if (action_) action_->startWithTarget(node);
}

float Speed::step(float dt) {
    if (!action_) return dt;
    // At rate 2 a dt of 0.1 is given as 0.2; if 0.05 is left, 0.025 goes back.
    const float given = dt * rate_, left = action_->step(given);
    if (left < 0) return goesOn;
    return left < given ? left / rate_ : dt;  // exactly dt, by which a loop knows a round that took no time
}

void Speed::leaveTarget() {
    IntervalAction::leaveTarget();
    if (action_) action_->leaveTarget();
}

}  // namespace engine
