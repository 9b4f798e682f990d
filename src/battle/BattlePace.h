// How fast and how large a battle stage shows its battle. The stages implement it; what plays on them follows.
#pragma once

namespace Zelvan {

class BattlePace {
public:
    virtual float getSpeed() const = 0;  // multiplies durations: smaller is faster
    virtual float getScaleRatio() const = 0;

protected:
    ~BattlePace() = default;
};

// Of the open stage; 1 without one.
float battleSpeed();
float battleScale();

}  // namespace Zelvan
