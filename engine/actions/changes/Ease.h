// The base of actions that bend the pace of another one.
#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/objects/Ref.h"

namespace engine {

class Ease : public IntervalAction {
public:
    explicit Ease(IntervalAction* action);

    void prepare(Node* node) override;
    void startWithTarget(Node* node) override;
    void update(float t) override;
    void leaveTarget() override;

protected:
    virtual float paced(float t) const = 0;

private:
    Ref<IntervalAction> action_;
};

}  // namespace engine
