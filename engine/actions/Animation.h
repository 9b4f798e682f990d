// The pictures of a movement and their pace. All of it may be changed for the next use.
#pragma once

#include "engine/drawing/SpriteFrame.h"
#include "engine/geometry/Size.h"
#include "engine/objects/Ref.h"

#include <vector>

namespace engine {

class Animation : public Object {
public:
    explicit Animation(std::vector<Ref<SpriteFrame>> frames = {}, float delay = 0);
    static Animation* create(std::vector<Ref<SpriteFrame>> frames, float delay);

    std::vector<Ref<SpriteFrame>>& frames() { return frames_; }
    const std::vector<Ref<SpriteFrame>>& frames() const { return frames_; }
    float getDelay() const { return delay_; }  // per frame
    void setDelay(float seconds) { delay_ = seconds; }
    // At the end of each pass the frame shown before comes back; else the last one stays.
    bool isRestoring() const { return restoring_; }
    void setRestoring(bool restoring) { restoring_ = restoring; }
    SpriteFrame* firstFrame() const { return frames_.empty() ? nullptr : frames_.front().get(); }
    SpriteFrame* lastFrame() const { return frames_.empty() ? nullptr : frames_.back().get(); }

private:
    std::vector<Ref<SpriteFrame>> frames_;
    float delay_;
    bool restoring_ = false;
};

}  // namespace engine
