/*
 * Moves both scale factors in a straight line from what the node had at the start.
 */
#include "engine/actions/changes/ScaleTo.h"

#include "engine/nodes/Node.h"

namespace engine {

ScaleTo::ScaleTo(float seconds, float x, float y) : toX_(x), toY_(y) {
    initWithDuration(seconds);
}

void ScaleTo::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    fromX_ = node->getScaleX();
    fromY_ = node->getScaleY();
}

void ScaleTo::update(float t) {
    if (!target_) return;
    // At the end the target itself is taken, since rounding could miss it.
    const float x = t == 1 ? toX_ : fromX_ + (toX_ - fromX_) * t;
    const float y = t == 1 ? toY_ : fromY_ + (toY_ - fromY_) * t;
    target_->setScale(x);  // widgets listen to this one
    if (x != y) target_->setScaleY(y);
}

}  // namespace engine
