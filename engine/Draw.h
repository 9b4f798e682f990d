// Plain shapes in the space of the node that is being drawn.
#pragma once

#include "engine/Color4.h"
#include "engine/Rect.h"
#include "engine/Transform.h"

namespace engine {

struct BlendFunc;
struct Quad;
class ShaderProgram;
class Texture;

class Draw {
public:
    static void rect(const Rect& area, const Color4& color);
    static void outline(const Rect& area, const Color4& color);
    // Collected with its neighbours into as few calls as possible. Programs get the corners in window space.
    static void quad(const Quad& corners, Texture* texture, const BlendFunc& blend, ShaderProgram* program = nullptr);
    // Sends what was collected. GL's own functions do it for whoever calls OpenGL directly.
    static void flush();

    // From the drawn node's space to the window. A node's visit sets it and puts the old one back.
    static const Transform& transform() { return transform_; }
    static void setTransform(const Transform& toWindow) { transform_ = toWindow; }

    static void clear();   // black; begins a frame
    static void reload();  // after a lost context

private:
    inline static Transform transform_;
};

}  // namespace engine
