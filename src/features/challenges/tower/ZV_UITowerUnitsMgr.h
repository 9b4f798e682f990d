// The window through which the tower's ladder is seen. No finger moves it: it follows the figure.
#pragma once

#include "UI/lists/ZVScroll.h"

namespace Zelvan {

class ZV_UITowerUnitsMgr : public ZVScroll {
public:
    static constexpr Size window{365, 546};

    void reset();                             // the first floor at the bottom
    void moveUintsTo(int dy, float seconds);  // upwards by so much, no farther than the ladder's top

private:
    void slide(float y, float seconds);

    float goalY_ = 0;  // a step may begin before the last one has ended
};

}  // namespace Zelvan
