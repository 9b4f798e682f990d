#include "features/cross_server_realm/escort/road/EscortFigure.h"

#include "UI/Build.h"
#include "core/Clock.h"
#include "core/Screen.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/actions/changes/MoveTo.h"

#include <cmath>

namespace Zelvan {

using namespace escort;

namespace {
constexpr float leapSeconds = 1;
}

EscortFigure::EscortFigure(const EscortRecord& record) : record_(record) {
    if (record.grade != noGrade) setFrame(sheet, envoyPicture(record.grade), envoyPicture(record.grade, "", "发光"));
    setSwallowsTouches(true);
    setTag(record.tag);
    setScale(uiScale());
}

long long EscortFigure::secondsLeft() const {
    return record_.arrivalTime - serverNow();
}

float EscortFigure::speed() const {
    const long long left = secondsLeft();
    return left > 0 ? (roadEnd_ - getX()) / float(left) : 0;
}

void EscortFigure::setOut(Node* road, float highestLane) {
    const Size way = road->getContentSize(), size = getContentSize();
    roadEnd_ = way.width - size.width / 2;
    const float lane = float(laneOf(record_.startTime, highestLane, size.height));
    const long long left = secondsLeft();
    place(this, bottomCenter, startX(roadEnd_, record_.distance, left), lane, road, int(way.height - lane));
    run(MoveTo::create(float(left), {roadEnd_, lane}));
}

void EscortFigure::hurry(int newArrivalTime) {
    const double saved = double(record_.arrivalTime) - newArrivalTime;
    record_.arrivalTime = newArrivalTime;
    stopAllActions();
    auto* leap = MoveBy::create(leapSeconds, {float(std::trunc(double(roadEnd_) / record_.distance * saved)), 0});
    const long long left = secondsLeft();
    if (left > 0)
        run(Sequence::create({leap, MoveTo::create(float(left), {roadEnd_, getY()})}));
    else
        run(leap);
}

}  // namespace Zelvan
