#include "engine/actions/changes/ScaleTo.h"

#include "engine/nodes/Node.h"

namespace engine {

ScaleTo::ScaleTo(float seconds, float factor) : to_(factor) {
    initWithDuration(seconds);
}

void ScaleTo::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    fromX_ = node->getScaleX();
    fromY_ = node->getScaleY();
}

void ScaleTo::update(float t) {
    if (!target_) return;
    const float x = t == 1 ? to_ : fromX_ + (to_ - fromX_) * t;
    const float y = t == 1 ? to_ : fromY_ + (to_ - fromY_) * t;
    target_->setScale(x);  // widgets listen to this one
    if (x != y) target_->setScaleY(y);
}

}  // namespace engine
