// One escort on the road, walking towards its end.
#pragma once

#include "UI/controls/ZVButton.h"
#include "features/cross_server_realm/escort/EscortRules.h"

namespace Zelvan {

class EscortFigure : public ZVButton {
public:
    explicit EscortFigure(const escort::EscortRecord& record);

    const escort::EscortRecord& getRecord() const { return record_; }
    long long secondsLeft() const;
    float speed() const;  // that brings it from where it stands to the end in time

    void setOut(Node* road, float highestLane);
    void hurry(int newArrivalTime);  // a leap for the time saved, then the rest of the way

private:
    escort::EscortRecord record_;
    float roadEnd_ = 0;
};

}  // namespace Zelvan
