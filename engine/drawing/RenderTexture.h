// Draws nodes into a picture: begin(), node->visit(), end(). Works outside of drawing and ignores clipping. What was
// drawn into it before stays.
#pragma once

#include "engine/nodes/Sprite.h"

namespace engine {

class Image;

class RenderTexture : public Sprite {
public:
    RenderTexture(int width, int height);
    ~RenderTexture() override;
    static RenderTexture* create(int width, int height);

    void begin();
    void end();
    Image* image() const;  // autoreleased

private:
    Ref<Texture> target_;
    Transform outer_, outerProjection_;
    int outerFrameBuffer_ = 0, outerViewport_[4] = {};
    unsigned frameBuffer_ = 0;
    int outerSkips_ = 0;
    bool drawing_ = false;
};

}  // namespace engine
