/*
 * Picks a frame from the running time and shows it on a sprite. startWithTarget finds the sprite
 * and notes the frame to bring back, update chooses by t, and leaveTarget lets go of both. On a
 * node that is no Sprite the time passes and nothing is shown.
 */
#include "engine/actions/Animate.h"

#include "engine/actions/Animation.h"
#include "engine/nodes/Sprite.h"

#include <algorithm>

namespace engine {

Animate::Animate(const Animation& animation, float total)
    : frames_(animation.frames()), restoring_(animation.isRestoring()) {
    initWithDuration(total > 0 ? total : animation.getDelay() * float(frames_.size()));
}

Animate* Animate::create(Animation* animation, float total) {
    if (!animation || animation->frames().empty()) return nullptr;
    return autoreleased(new Animate(*animation, total));
}

void Animate::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    sprite_ = dynamic_cast<Sprite*>(node);
    shown_ = -1;
    before_ = sprite_ && restoring_ ? sprite_->getDisplayFrame() : nullptr;
}

void Animate::update(float t) {
    if (!sprite_ || frames_.empty()) return;
    if (t >= 1 && restoring_) return sprite_->setDisplayFrame(before_.get());
    constexpr float almost = 1e-4f;  // a frame whose time has come is not left for the next step
    const int last = int(frames_.size()) - 1;
    // With 4 frames, t 0.5 gives 2.0001 and so frame 2; t 1 gives 4 and is clamped to 3.
    const int now = std::clamp(int(t * float(frames_.size()) + almost), 0, last);
    if (now == shown_) return;
    shown_ = now;
    sprite_->setDisplayFrame(frames_[now].get());
}

void Animate::leaveTarget() {
    IntervalAction::leaveTarget();
    sprite_ = nullptr;
    before_ = nullptr;
}

}  // namespace engine
