// Two sparks that run around a node to draw the eye to it. A node has one such decoration at a time.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Point.h"
#include "engine/geometry/Size.h"

namespace engine {
class Node;
}

namespace Zelvan {

class ZVParticleAround {
public:
    static void addRoundCircle(Node* node, float insetX, float insetY);
    static void addRoundCircle(Node* node, const Point& centre, const Size& size);
    static void addBoxedCircle(Node* node, const Point& centre, const Size& size);
    static void addTopBottomLineCircle(Node* node, float insetX, float insetY);
    static void removeParticleAround(Node* node);
};

}  // namespace Zelvan
