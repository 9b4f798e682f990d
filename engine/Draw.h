// Plain shapes in the space of the node that is being drawn.
#pragma once

#include "engine/Color4.h"
#include "engine/Rect.h"
#include "engine/Transform.h"

namespace engine {

struct BlendFunc;
struct Quad;
class Texture;

class Draw {
public:
    static void rect(const Rect& area, const Color4& color);
    static void outline(const Rect& area, const Color4& color);
    // Collected with its neighbours into as few calls as possible.
    static void quad(const Quad& corners, Texture* texture, const BlendFunc& blend);
    // Sends what was collected. Before any GL call of one's own.
    static void flush();
    // From the drawn node's space to the window.
    static const Transform& transform();
    static void reload();  // after a lost context
};

}  // namespace engine
