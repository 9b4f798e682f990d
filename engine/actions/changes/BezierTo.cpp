/*
 * Moves the target on a curve that begins where the node stands at the start.
 */
#include "engine/actions/changes/BezierTo.h"

#include "engine/nodes/Node.h"

namespace engine {

BezierTo::BezierTo(float seconds, const Point& first, const Point& second, const Point& to)
    : first_(first), second_(second), to_(to) {
    initWithDuration(seconds);
}

void BezierTo::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    from_ = node->getPosition();
}

void BezierTo::update(float t) {
    if (!target_) return;
    const float rest = 1 - t;
    // The four weights add up to 1: halfway they are 1/8, 3/8, 3/8 and 1/8, and at t 1 only to_
    // counts.
    target_->setPosition(from_ * (rest * rest * rest) + first_ * (3 * rest * rest * t) + second_ * (3 * rest * t * t) +
                         to_ * (t * t * t));
}

}  // namespace engine
