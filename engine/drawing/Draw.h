// Plain shapes in the space of the node that is being drawn.
#pragma once

#include "engine/geometry/Color4.h"
#include "engine/geometry/Rect.h"
#include "engine/geometry/Transform.h"

namespace engine {

struct BlendFunc;
struct Quad;
class ShaderProgram;
class Texture;

class Draw {
public:
    static void rect(const Rect& area, const Color4& color);
    static void outline(const Rect& area, const Color4& color);
    // Collected with its neighbours into as few calls as possible; the program sees the corners in window space.
    static void quad(const Quad& corners, Texture* texture, const BlendFunc& blend, ShaderProgram* program = nullptr);
    // One draw call of its own, for programs that work with places in the node's space.
    static void quadAlone(const Quad& corners, Texture* texture, const BlendFunc& blend, ShaderProgram* program);
    // Whether the quads from now on have hard pixels: for parts of a sheet that are stretched.
    static void setAliased(bool aliased) { aliased_ = aliased; }
    // Sends what was collected. GL's own functions do it for whoever calls OpenGL directly.
    static void flush();

    // From the drawn node's space to the window. A node's visit sets it and puts the old one back.
    static const Transform& transform() { return transform_; }
    static void setTransform(const Transform& toWindow) { transform_ = toWindow; }
    // From the window to OpenGL's own space, -1 to 1.
    static const Transform& projection() { return projection_; }

    // For what nobody sees: nothing reaches the window until each true has had its false. Pictures in memory are still
    // drawn.
    static void skipWindow(bool skip) { skips_ += skip ? 1 : -1; }

    static void clear();   // black; begins a frame
    static void reload();  // after a lost context: state, projection and the shapes' own data

private:
    friend class RenderTexture;
    // Pictures are drawn upside down, since their first row is the top one.
    static void setTarget(const Size& size, bool picture);

    inline static Transform transform_, projection_;
    inline static int skips_ = 0;
    inline static bool aliased_ = false;
};

}  // namespace engine
