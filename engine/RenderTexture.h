// Draws nodes into a picture: begin(), node->visit(), end(). Works outside of drawing and ignores clipping.
#pragma once

#include "engine/Sprite.h"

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
    struct Saved;
    Saved* saved_ = nullptr;
    unsigned frameBuffer_ = 0;
};

}  // namespace engine
