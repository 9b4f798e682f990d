/*
 * Adds a share of the distance to a start place that update corrects as it goes, so several movers
 * of one node add up.
 */
#include "engine/actions/changes/MoveBy.h"

#include "engine/nodes/Node.h"

namespace engine {

MoveBy::MoveBy(float seconds, const Point& by) : by_(by) {
    initWithDuration(seconds);
}

void MoveBy::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    last_ = node->getPosition();
    fromX_ = last_.x;
    fromY_ = last_.y;
}

void MoveBy::update(float t) {
    if (!target_) return;
    const Point& now = target_->getPosition();
    // If last_.x was 10 and the node now stands at 13, the start shifts by 3.
    fromX_ += double(now.x) - last_.x;
    fromY_ += double(now.y) - last_.y;
    last_ = {float(fromX_ + double(by_.x) * t), float(fromY_ + double(by_.y) * t)};
    target_->setPosition(last_);
}

MoveBy* MoveBy::reverse() {
    return create(duration_, by_ * -1);
}

}  // namespace engine
