/*
 * Hands the touches of a widget in the role layer on to that layer, which decides whether one is
 * taken; without a layer none is.
 */
#include "scene/figures/ZVSpriteTouch.h"

#include "core/nodes/ZVEngineExtends.h"
#include "engine/platform/Clock.h"
#include "scene/SceneAccess.h"
#include "scene/walking/ZVRoleLayer.h"

#include <cstdlib>

namespace Zelvan {

namespace {
constexpr int beforeTheGround = -1;
constexpr long long sameTouchMicroseconds = 500;
}  // namespace

void ZVSpriteTouch::setCanTouch(SPRITE_TOUCH_TYPE_ type) {
    touchType_ = type;
    if (type == touchNothing) return removeTouch();
    setTouchPriority(beforeTheGround);
    setSwallowsTouches(true);
    setEnableTouch(true);
}

bool ZVSpriteTouch::touchBegan(Touch* touch) {
    const long long now = Clock::microseconds();
    // abs() matters when the clock is set back: a plain difference would be negative and refuse
    // touches until the old time is reached again.
    if (!ZVEngineExtends::Node_VisibleOnScreen(this) || std::abs(now - lastTouch_) < sameTouchMicroseconds)
        return false;
    lastTouch_ = now;
    ZVRoleLayer* layer = roleLayer();
    return layer && layer->touchFuncBegan(touch, this);
}

void ZVSpriteTouch::touchEnded(Touch* touch) {
    if (ZVRoleLayer* layer = roleLayer()) layer->touchFuncEnded(touch, this);
}

void ZVSpriteTouch::touchCancelled(Touch*) {
    beTouchedOut();
}

}  // namespace Zelvan
