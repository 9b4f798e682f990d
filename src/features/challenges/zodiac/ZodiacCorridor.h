// The barriers of one heaven in perspective, each but the farthest between two towers. Only the nearest takes touches.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <vector>

namespace Zelvan {

class ZVButton;

class ZodiacCorridor : public ZVUIBase {
public:
    // It stands at the foot of the screen's middle. A touch on a barrier goes to the target, under this tag.
    ZodiacCorridor(ZVTouchSelector* target, int tag) : target_(target), tag_(tag) {}

    // After a victory the nearest barrier falls. A new heaven's are built at once, from the next barrier (1 to 5) on;
    // so are those that a battle unseen has left.
    void advance(bool hasWon, int nextBarrier);

private:
    struct Barrier {
        ZVButton* gate;                    // children
        ZVUIBase *leftTower, *rightTower;  // null at the farthest
    };

    void push_barrier(bool single);
    void pop_barrier();
    void refresh_barrier_and_animate(bool animate);
    void post_refresh(bool animated);

    ZVTouchSelector* const target_;
    const int tag_;
    std::vector<Barrier> barriers_;  // the farthest first
};

}  // namespace Zelvan
