// Moves its node to a place in its parent in so many arcs, each that high above the straight way.
#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/geometry/Point.h"

namespace engine {

class JumpTo : public IntervalAction {
public:
    JumpTo(float seconds, const Point& to, float height, int jumps);
    static JumpTo* create(float seconds, const Point& to, float height, int jumps) {
        return autoreleased(new JumpTo(seconds, to, height, jumps));
    }

    void startWithTarget(Node* node) override;
    void update(float t) override;

private:
    Point from_, to_;
    float height_;
    int jumps_;
};

}  // namespace engine
