/*
 * Runs its steps in order, feeding the time one leaves over to the next. now_ is the step whose
 * turn it is, and begun_ tells whether it was started.
 */
#include "engine/actions/Sequence.h"

#include "engine/actions/Spawn.h"

namespace engine {

Sequence::Sequence(const std::vector<IntervalAction*>& steps) {
    float seconds = 0;
    for (IntervalAction* step : steps) {
        if (!step) continue;
        steps_.emplace_back(step);
        seconds += step->getDuration();
    }
    initWithDuration(seconds);
}

Sequence* Sequence::create(const Array* steps) {
    return create(actionsOf(steps));
}

void Sequence::prepare(Node* node) {
    for (const Ref<IntervalAction>& step : steps_) {
        step->prepare(node);
        // What comes after the first step with a length is not due yet, so it is not prepared.
        if (step->getDuration() > 0) return;
    }
}

void Sequence::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    now_ = 0;
    begun_ = false;
}

float Sequence::step(float dt) {
    while (target_ && now_ < steps_.size()) {
        IntervalAction* step = steps_[now_].get();
        // Started only when its turn comes: it then finds the node as the earlier steps left it,
        // and Repeat can list the same action many times.
        if (!std::exchange(begun_, true)) step->startWithTarget(target_);
        dt = step->step(dt);
        if (dt < 0 || !target_) return goesOn;
        step->leaveTarget();
        ++now_;
        begun_ = false;
    }
    return target_ ? dt : goesOn;
}

void Sequence::leaveTarget() {
    IntervalAction::leaveTarget();
    if (now_ < steps_.size()) steps_[now_]->leaveTarget();
}

}  // namespace engine
