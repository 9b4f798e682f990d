/*
 * Moves a node along an ellipse by turning progress into an angle. The start angle is read from
 * the node's position when the action starts, so the node must be placed before that.
 */
#include "core/nodes/ZVRotateAround.h"

#include "engine/nodes/Node.h"

#include <cmath>

namespace Zelvan {

namespace {
constexpr float radians = -0.017453292f;  // in a degree; clockwise is positive for callers
}

ZVRotateAround* ZVRotateAround::create(float duration, const Point& centre, const Size& size, float turn) {
    auto* action = autoreleased(new ZVRotateAround);
    action->initWithDuration(duration, centre, size, turn);
    return action;
}

bool ZVRotateAround::initWithDuration(float duration, const Point& centre, const Size& size, float turn) {
    centre_ = centre;
    size_ = size;
    angleChange_ = turn * radians;
    return IntervalAction::initWithDuration(duration);
}

void ZVRotateAround::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    const Point away = node->getPosition() - centre_;
    // Only the direction from the centre counts; the first update puts the node onto the ellipse,
    // however far away it stood.
    startAngle_ = std::atan2(away.y, away.x);
}

void ZVRotateAround::update(float t) {
    const float angle = startAngle_ + angleChange_ * t;
    if (Node* node = getTarget())
        node->setPosition(centre_ + Point(std::cos(angle) * size_.width / 2, std::sin(angle) * size_.height / 2));
}

IntervalAction* ZVRotateAround::reverse() {
    // Back to degrees, as create expects them: 90 was stored as about -1.57 and becomes -90 here.
    return create(getDuration(), centre_, size_, -angleChange_ / radians);
}

}  // namespace Zelvan
