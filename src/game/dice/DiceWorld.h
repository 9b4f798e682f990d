// Six dice in a bowl as moving bodies. Places are pixels from the area's lower left corner.
#pragma once

#include "engine/geometry/Point.h"
#include "engine/geometry/Size.h"
#include "game/dice/DiceFaces.h"

#include <memory>

class b2Body;
class b2World;

namespace Zelvan {

class DiceWorld {
public:
    DiceWorld(const Size& area, const Point& bowl);
    ~DiceWorld();

    void setGravity(bool on);
    // Kicks each die in a random direction, with a strength from the least up to the least plus the spread.
    void kick(float spread);
    void step(float seconds);

    void put(int die, const Point& place);
    Point placeOf(int die) const;
    float rotationOf(int die) const;  // degrees clockwise

private:
    b2Body* addBody(bool moves, const Point& place);
    void addBorders(const Size& area);

    std::unique_ptr<b2World> world_;
    std::array<b2Body*, diceCount> dice_{};
};

}  // namespace Zelvan
