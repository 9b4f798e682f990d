/*
 * Steps its round and, when that ends, starts it again in the same frame with the time left. It
 * reports goesOn every time, so it ends only from outside.
 */
#include "engine/actions/RepeatForever.h"

namespace engine {

namespace {
// Rounds that take no time would else never let the frame end.
constexpr int mostEmptyRounds = 3;
}  // namespace

RepeatForever::RepeatForever(IntervalAction* round) : round_(round) {
    setKind(kind::repeatForever);
    if (round) initWithDuration(round->getDuration());
}

void RepeatForever::prepare(Node* node) {
    if (round_) round_->prepare(node);
}

void RepeatForever::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    begun_ = false;
}

float RepeatForever::step(float dt) {
    for (int empty = 0; round_ && target_ && empty < mostEmptyRounds;) {
        if (!std::exchange(begun_, true)) round_->startWithTarget(target_);
        const float left = round_->step(dt);
        if (left < 0 || !target_) break;
        begun_ = false;
        // A round that hands back all of dt took no time and counts as empty; one that used some
        // sets the count back to 0.
        empty = left < dt ? 0 : empty + 1;
        dt = left;
    }
    return goesOn;
}

void RepeatForever::leaveTarget() {
    IntervalAction::leaveTarget();
    if (round_) round_->leaveTarget();
}

}  // namespace engine
