// An action of a known length. The game's own derive from it and override update.
#pragma once

#include "engine/actions/Action.h"

namespace engine {

class IntervalAction : public Action {
public:
    bool initWithDuration(float seconds);
    float getDuration() const { return duration_; }

    void startWithTarget(Node* node) override;
    virtual void update(float) {}  // from 0 to exactly 1
    virtual IntervalAction* reverse() { return nullptr; }
    float step(float dt) override;

protected:
    // For actions made of others, when somebody else paces them through update.
    void stepTo(float t);

    float duration_ = 0;
    double elapsed_ = 0;
};

}  // namespace engine
