// Leads a node along an ellipse, from the angle at which it stands. Positive degrees turn clockwise.
#pragma once

#include "core/Names.h"
#include "engine/actions/IntervalAction.h"
#include "engine/geometry/Point.h"
#include "engine/geometry/Size.h"

namespace Zelvan {

class ZVRotateAround : public IntervalAction {
public:
    static ZVRotateAround* create(float duration, const Point& centre, const Size& size, float degrees);
    bool initWithDuration(float duration, const Point& centre, const Size& size, float degrees);

    void startWithTarget(Node* node) override;
    void update(float t) override;
    IntervalAction* reverse() override;

private:
    Point centre_;
    float startAngle_ = 0, angleChange_ = 0;
    Size size_;
};

}  // namespace Zelvan
