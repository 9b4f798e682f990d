/*
 * Draws one of two scenes under a black sheet that thickens up to half time and thins out after
 * it. Director adds to the time gone, and takes the next scene out once isOver holds.
 */
#include "engine/nodes/FadeTransition.h"

#include "engine/drawing/Draw.h"
#include "engine/platform/View.h"

#include <algorithm>
#include <cmath>

namespace engine {

FadeTransition::FadeTransition(float seconds, Scene* next) : next_(next), seconds_(seconds) {}

FadeTransition* FadeTransition::create(float seconds, Scene* next) {
    return autoreleased(new FadeTransition(seconds, next));
}

bool FadeTransition::isOver() const {
    // The margin allows for summed steps that end just short of the duration.
    return gone_ + 1e-6 >= seconds_;
}

// The old scene until it is black, then the new one.
void FadeTransition::visit() {
    const float share = seconds_ > 0 ? std::min(float(gone_ / seconds_), 1.0f) : 1;
    const Ref<Scene> shown = share < 0.5f ? previous_ : next_;
    if (shown) shown->visit();
    // At a quarter of the time this is 0.5, alpha 127; at half time 1, alpha 255, which hides the
    // switch of scenes.
    const float blackness = 1 - std::abs(2 * share - 1);
    if (View::shared()->canDraw())
        Draw::rect(Rect({}, getContentSize()), {0, 0, 0, static_cast<unsigned char>(blackness * 255)});
}

}  // namespace engine
