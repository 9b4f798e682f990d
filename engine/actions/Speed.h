// Runs any action, calls and endless ones too, at another pace: at rate 2 it lasts half as long. Without a rate above
// 0 it runs at its own.
#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/objects/Ref.h"

namespace engine {

class Speed : public IntervalAction {
public:
    Speed(Action* action, float rate);
    static Speed* create(Action* action, float rate) { return autoreleased(new Speed(action, rate)); }

    void prepare(Node* node) override;
    void startWithTarget(Node* node) override;
    float step(float dt) override;
    void update(float t) override { stepTo(t); }
    void leaveTarget() override;

private:
    Ref<Action> action_;
    float rate_;
};

}  // namespace engine
