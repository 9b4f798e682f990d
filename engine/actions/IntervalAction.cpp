/*
 * Turns elapsed time into t for update. step returns goesOn while time remains, else the unused
 * part of dt, which containers pass on.
 */
#include "engine/actions/IntervalAction.h"

#include <algorithm>

namespace engine {

namespace {
// Frames of 0.1 s must make 0.3 s in three steps, whatever floats say.
constexpr double almost = 1e-6;
}  // namespace

bool IntervalAction::initWithDuration(float seconds) {
    duration_ = std::max(seconds, 0.0f);
    return true;
}

void IntervalAction::startWithTarget(Node* node) {
    Action::startWithTarget(node);
    elapsed_ = 0;
}

float IntervalAction::step(float dt) {
    elapsed_ += dt;
    const double left = elapsed_ - duration_;
    const bool done = left + almost >= 0;
    // With duration 0 the first step is already done, so nothing is divided by 0.
    update(done ? 1 : float(elapsed_ / duration_));
    return done ? float(std::max(left, 0.0)) : goesOn;
}

void IntervalAction::stepTo(float t) {
    const double dt = std::max(double(t) * duration_ - elapsed_, 0.0);
    // Counted here because the step of Sequence, Spawn and Speed leaves elapsed_ alone.
    elapsed_ += dt;
    step(float(dt));
}

}  // namespace engine
