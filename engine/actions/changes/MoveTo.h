// Moves its node to a place in its parent.
#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/geometry/Point.h"

namespace engine {

class MoveTo : public IntervalAction {
public:
    MoveTo(float seconds, const Point& to);
    static MoveTo* create(float seconds, const Point& to) { return autoreleased(new MoveTo(seconds, to)); }

    void startWithTarget(Node* node) override;
    void update(float t) override;

private:
    Point from_, to_;
};

}  // namespace engine
