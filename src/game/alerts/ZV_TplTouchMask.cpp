#include "game/alerts/ZV_TplTouchMask.h"

#include "UI/Layers.h"
#include "engine/nodes/Director.h"

namespace Zelvan {

ZV_TplTouchMask::ZV_TplTouchMask() {
    changeTouchPriority(touchBase::window);
    setEnableTouch(true);
}

void ZV_TplTouchMask::setScale(float scale) {
    TipTemplate::setScale(scale);
    update_toucharea();
}

void ZV_TplTouchMask::setContentSize(const Size& size) {
    TipTemplate::setContentSize(size);
    update_toucharea();
}

// The tip window stands in the middle of the screen.
void ZV_TplTouchMask::update_toucharea() {
    const float scale = getScale() != 0 ? getScale() : 1;
    const Size screen = Director::getWindowSize(), face = getContentSize();
    const Size area(screen.width / scale, screen.height / scale);
    setTouchArea({Point(face.width - area.width, face.height - area.height) * 0.5f, area});
}

}  // namespace Zelvan
