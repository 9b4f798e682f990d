// Runs an action again and again, without losing time between the rounds.
#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/objects/Ref.h"

namespace engine {

class RepeatForever : public IntervalAction {
public:
    explicit RepeatForever(IntervalAction* round);
    static RepeatForever* create(IntervalAction* round) { return autoreleased(new RepeatForever(round)); }

    void prepare(Node* node) override;
    void startWithTarget(Node* node) override;
    float step(float dt) override;
    void leaveTarget() override;

private:
    Ref<IntervalAction> round_;
    bool begun_ = false;
};

}  // namespace engine
