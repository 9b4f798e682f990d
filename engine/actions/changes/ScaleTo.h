// Scales its node to a factor.
#pragma once

#include "engine/actions/IntervalAction.h"

namespace engine {

class ScaleTo : public IntervalAction {
public:
    ScaleTo(float seconds, float factor);
    static ScaleTo* create(float seconds, float factor) { return autoreleased(new ScaleTo(seconds, factor)); }

    void startWithTarget(Node* node) override;
    void update(float t) override;

private:
    float fromX_ = 1, fromY_ = 1, to_;
};

}  // namespace engine
