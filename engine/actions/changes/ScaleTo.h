// Scales its node to a factor, or to one for each axis.
#pragma once

#include "engine/actions/IntervalAction.h"

namespace engine {

class ScaleTo : public IntervalAction {
public:
    ScaleTo(float seconds, float factor) : ScaleTo(seconds, factor, factor) {}
    ScaleTo(float seconds, float x, float y);
    static ScaleTo* create(float seconds, float factor) { return autoreleased(new ScaleTo(seconds, factor)); }
    static ScaleTo* create(float seconds, float x, float y) { return autoreleased(new ScaleTo(seconds, x, y)); }

    void startWithTarget(Node* node) override;
    void update(float t) override;

private:
    float fromX_ = 1, fromY_ = 1, toX_, toY_;
};

}  // namespace engine
