/*
 * Adds a parabola for each jump to a straight move from the place at the start.
 */
#include "engine/actions/changes/JumpTo.h"

#include "engine/nodes/Node.h"

#include <cmath>

namespace engine {

JumpTo::JumpTo(float seconds, const Point& to, float height, int jumps) : to_(to), height_(height), jumps_(jumps) {
    initWithDuration(seconds);
}

void JumpTo::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    from_ = node->getPosition();
}

void JumpTo::update(float t) {
    if (!target_) return;
    const float inArc = std::fmod(t * float(jumps_), 1.0f);
    // With 2 jumps, t 0.25 gives inArc 0.5, and 4 * 0.5 * 0.5 makes the full height.
    const Point lift(0, 4 * height_ * inArc * (1 - inArc));
    target_->setPosition(t == 1 ? to_ : from_ + (to_ - from_) * t + lift);
}

}  // namespace engine
