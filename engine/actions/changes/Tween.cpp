/*
 * Passes a value between two ends to the node, along with its key.
 */
#include "engine/actions/changes/Tween.h"

#include "engine/actions/changes/TweenTarget.h"
#include "engine/nodes/Node.h"

namespace engine {

Tween::Tween(float seconds, const char* key, float from, float to) : key_(key ? key : ""), from_(from), to_(to) {
    initWithDuration(seconds);
}

void Tween::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    // Null when the node is no TweenTarget; update then does nothing.
    tweened_ = dynamic_cast<TweenTarget*>(node);
}

void Tween::update(float t) {
    // Counted back from to_, so t = 1 gives it exactly.
    if (tweened_) tweened_->updateTweenAction(to_ - (to_ - from_) * (1 - t), key_.c_str());
}

void Tween::leaveTarget() {
    IntervalAction::leaveTarget();
    tweened_ = nullptr;
}

}  // namespace engine
