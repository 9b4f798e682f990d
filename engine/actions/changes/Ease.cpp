/*
 * Keeps time over the length of the inner action and passes the bent t to its update, not its
 * step. Start and leave are passed on unchanged.
 */
#include "engine/actions/changes/Ease.h"

namespace engine {

Ease::Ease(IntervalAction* action) : action_(action) {
    initWithDuration(action ? action->getDuration() : 0);
}

void Ease::prepare(Node* node) {
    if (action_) action_->prepare(node);
}

void Ease::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    if (action_) action_->startWithTarget(node);
}

void Ease::update(float t) {
    if (action_) action_->update(paced(t));
}

void Ease::leaveTarget() {
    IntervalAction::leaveTarget();
    if (action_) action_->leaveTarget();
}

}  // namespace engine
