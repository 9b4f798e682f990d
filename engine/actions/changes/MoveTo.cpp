/*
 * Moves the target straight from its place at the start. At t 1 it sets to_ itself, so rounding
 * leaves no gap.
 */
#include "engine/actions/changes/MoveTo.h"

#include "engine/nodes/Node.h"

namespace engine {

MoveTo::MoveTo(float seconds, const Point& to) : to_(to) {
    initWithDuration(seconds);
}

void MoveTo::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    from_ = node->getPosition();
}

void MoveTo::update(float t) {
    if (target_) target_->setPosition(t == 1 ? to_ : from_ + (to_ - from_) * t);
}

}  // namespace engine
