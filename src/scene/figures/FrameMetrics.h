// Where feet, name and shadow are in the frames of an action: the "attrs" of an action file.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Point.h"
#include "engine/geometry/Size.h"

#include <optional>

namespace engine {
class Dictionary;
class Node;
}  // namespace engine

namespace Zelvan {

struct FrameMetrics {
    static std::optional<FrameMetrics> of(Dictionary* attrs);  // nothing without a size

    Point anchor(bool mirrored) const { return {mirrored ? 1 - feet.x : feet.x, feet.y}; }
    void layShadow(Node* shadow, float y) const;

    Size size;
    Point feet;  // as an anchor point
    float nameHeight = 0;
    Point shadowScale;
    std::optional<int> face;  // holds over the action's own
};

}  // namespace Zelvan
