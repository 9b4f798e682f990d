/*
 * Makes actions and turns their shared animation into a cycle of the right length.
 */
#include "scene/figures/STAction.h"

#include "engine/actions/Animate.h"

namespace Zelvan {

STAction* STAction::object() {
    return autoreleased(new STAction);
}

Animate* STAction::cycle(bool restore) const {
    if (!animation_ || animation_->frames().empty()) return nullptr;
    // Set before each use, since the animation is shared and another action may have left its own
    // values. A cycle of 1 s with 8 frames gives 0.125 s a frame.
    animation_->setRestoring(restore);
    animation_->setDelay(duration_ / float(animation_->frames().size()));
    return Animate::create(animation_.get());
}

}  // namespace Zelvan
