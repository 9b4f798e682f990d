// One half of the dragon, before or behind the gauge. It flashes when it takes another shape.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "engine/actions/changes/TweenTarget.h"

namespace Zelvan {

class ZVUIPetAction : public ZVUIBase, public TweenTarget {
public:
    // Of a picture that has a sheet to itself. The first one is there at once.
    void show(const std::string& picture);

    void updateTweenAction(float value, const char*) override { setBrightness(value); }

private:
    std::string shown_;
};

}  // namespace Zelvan
