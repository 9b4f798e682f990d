/*
 * Changes opacity in a straight line from its value at the start. A node that is no ColorNode is
 * left as it is.
 */
#include "engine/actions/changes/FadeTo.h"

#include "engine/nodes/ColorNode.h"
#include "engine/nodes/Node.h"

#include <algorithm>

namespace engine {

FadeTo::FadeTo(float seconds, unsigned char opacity) : to_(opacity) {
    initWithDuration(seconds);
}

void FadeTo::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    faded_ = dynamic_cast<ColorNode*>(node);
    if (faded_) from_ = faded_->getOpacity();
}

void FadeTo::update(float t) {
    // EaseBackOut can pass a t above 1; the clamp keeps the result within an unsigned char.
    if (faded_) faded_->setOpacity(static_cast<unsigned char>(std::clamp(from_ + (to_ - from_) * t, 0.0f, 255.0f)));
}

void FadeTo::leaveTarget() {
    IntervalAction::leaveTarget();
    faded_ = nullptr;
}

}  // namespace engine
