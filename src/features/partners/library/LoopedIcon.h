// A picture in the library that is animated most of the time: a point of the chart, a skill.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace engine {
class Animation;
}

namespace Zelvan {

class LoopedIcon : public ZVUIBase {
public:
    static LoopedIcon* object() { return autoreleased(new LoopedIcon); }

    void loop(Animation* animation, float scale, bool grey = false);  // without one nothing changes
    void showStill(SpriteFrame* frame, float scale);                  // null: nothing
    void showNotOpen();
};

}  // namespace Zelvan
