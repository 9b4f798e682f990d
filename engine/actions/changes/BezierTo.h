// Moves its node along a cubic curve. The two control points and the end are places in its parent.
#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/geometry/Point.h"

namespace engine {

class BezierTo : public IntervalAction {
public:
    BezierTo(float seconds, const Point& first, const Point& second, const Point& to);
    static BezierTo* create(float seconds, const Point& first, const Point& second, const Point& to) {
        return autoreleased(new BezierTo(seconds, first, second, to));
    }

    void startWithTarget(Node* node) override;
    void update(float t) override;

private:
    Point from_, first_, second_, to_;
};

}  // namespace engine
