/*
 * Each step sets the target's position anew from that of the followed node. That node is held
 * weakly; once it is gone or not running, step returns dt, which ends the action.
 */
#include "engine/actions/Follow.h"

#include "engine/nodes/Director.h"
#include "engine/nodes/Node.h"

#include <algorithm>

namespace engine {

namespace {
// An area smaller than the window stands in its middle.
float place(float wanted, float areaStart, float areaEnd, float window) {
    // A window of 480 and an area from 0 to 1000 allow -520 to 0: a wanted 140 becomes 0.
    const float lowest = window - areaEnd, highest = -areaStart;
    return lowest <= highest ? std::clamp(wanted, lowest, highest) : (lowest + highest) / 2;
}
}  // namespace

Follow::Follow(Node* followed, const Rect& area) : followed_(followed), area_(area) {}

float Follow::step(float dt) {
    const Ref<Node> followed = followed_.lock();
    if (!followed || !followed->isRunning()) return dt;
    const Size window = Director::getWindowSize();
    const Point at = followed->getPosition();
    target_->setPosition(place(window.width / 2 - at.x, area_.minX(), area_.maxX(), window.width),
                         place(window.height / 2 - at.y, area_.minY(), area_.maxY(), window.height));
    return goesOn;
}

}  // namespace engine
