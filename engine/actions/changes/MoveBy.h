// Moves its node by a distance, on top of what others do to its place meanwhile.
#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/geometry/Point.h"

namespace engine {

class MoveBy : public IntervalAction {
public:
    MoveBy(float seconds, const Point& by);
    static MoveBy* create(float seconds, const Point& by) { return autoreleased(new MoveBy(seconds, by)); }

    void startWithTarget(Node* node) override;
    void update(float t) override;
    MoveBy* reverse() override;

private:
    Point by_, last_;
    // Doubles, so that there-and-back for ever does not drift.
    double fromX_ = 0, fromY_ = 0;
};

}  // namespace engine
