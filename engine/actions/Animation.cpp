/*
 * Holds frames and the seconds for each. Null frames are dropped at construction, so a list of
 * nothing but nulls ends up empty.
 */
#include "engine/actions/Animation.h"

namespace engine {

Animation::Animation(std::vector<Ref<SpriteFrame>> frames, float delay) : frames_(std::move(frames)), delay_(delay) {
    std::erase_if(frames_, [](const Ref<SpriteFrame>& frame) { return !frame; });
}

Animation* Animation::create(std::vector<Ref<SpriteFrame>> frames, float delay) {
    return autoreleased(new Animation(std::move(frames), delay));
}

}  // namespace engine
