#include "features/chat/window/ZV_UIKeyboardEip.h"

#include "UI/Build.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "engine/actions/CallAction.h"
#include "engine/nodes/Director.h"

namespace Zelvan {

namespace {
constexpr int beforeAllControls = -127;
}

ZV_UIKeyboardEip::ZV_UIKeyboardEip() : pages_(ZVFlipPlane::object()), dots_(ZV_UIIndicator::object()) {
    config();
    setContentSize({Director::getWindowSize().width, getFloatConfig("height")});
    initControls();
}

void ZV_UIKeyboardEip::config() {
    setConstants({{"height", 342}, {"flip_h", 268}, {"indi_y", 37}});
}

void ZV_UIKeyboardEip::initControls() {
    const Size face = getContentSize();
    pages_->setContentSize({face.width, getFloatConfig("flip_h")});
    pages_->bindFlipEvent(weakCall(this, &ZV_UIKeyboardEip::event_flip));
    pages_->changeTouchPriority(beforeAllControls);
    place(pages_, topCenter, face.width / 2, face.height, this);
    place(dots_, center, face.width / 2, getFloatConfig("indi_y"), this);
}

void ZV_UIKeyboardEip::event_flip() {
    if (pages_->getCurContent()) dots_->setCurIndicator(pages_->getCurFlipNum());
}

}  // namespace Zelvan
