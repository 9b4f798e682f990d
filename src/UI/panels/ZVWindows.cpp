#include "UI/panels/ZVWindows.h"

#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "core/Screen.h"
#include "engine/actions/Delay.h"
#include "engine/input/Touch.h"
#include "engine/nodes/Director.h"

namespace Zelvan {

namespace {
bool isOnTop(const Node* window) {
    const Node* current = findPanel(panel::controller);
    while (window && window != current) window = window->getParent();
    return window != nullptr;
}

// On a narrow screen the close button of a wide window would lie beyond the edge. What is wider than the design is a
// backdrop, and may be cut.
void fitAcross(ZVUIBase* window) {
    const float room = Director::getWindowSize().width, width = window->getContentSize().width;
    if (width <= designWidth && window->getWidth() > room) window->setScale(room / width);
}
}  // namespace

ZVWindows::ZVWindows() : closeButton_(ZVButton::object()), title_(ZVButton::object()) {
    config();
    closeButton_->setAnchorPoint({1, 0.5f});
    closeButton_->bindOnTouchWithTarget(this, nullptr, closeTouched);
    closeButton_->setCloses();
    addChild(closeButton_);
    title_->setEnableTouch(false);
    addChild(title_);
    changeTouchPriority(touchBase::window);
    setEnableTouch(true);
}

void ZVWindows::config() {
    ZVUIBase::config();
    setConstants({{"title_y", 44}, {"close_w", 70}, {"close_h", 50}, {"close_y", 44}});
}

void ZVWindows::loadUIFace() {
    const Size size(getFloatConfig("close_w"), getFloatConfig("close_h"));
    closeButton_->setContentSize(size);
    closeButton_->setTouchScale(2, 2);
}

ZVUIBase* ZVWindows::setBackground(const std::string& sheet, const std::string& frame) {
    ZVUIBase* background = ZVContentPlaneBase::setBackground(sheet, frame);
    const Size face = getContentSize();
    closeButton_->setPosition(face.width, face.height - getFloatConfig("close_y"));
    title_->setPosition(face.width / 2, face.height - getFloatConfig("title_y"));
    ZVWindows::loadUIFace();  // so that any window can be closed, whether its own face calls this or not
    return background;
}

void ZVWindows::setWndTitle(const std::string& sheet, const std::string& frame) {
    title_->setFrame(sheet, frame);
}

void ZVWindows::ZVOnTouch(Object*, int tag) {
    if (tag == closeTouched) onCloseWindows(nullptr);
}

void ZVWindows::onCloseWindows(Object*) {
    closePanelAround(this);
}

IntervalAction* ZVWindows::appearAnimate(UIAnimateTag_) {
    fitAcross(this);
    coverWindow(this);
    return Delay::create(0);
}

void ZVWindows::touchEnded(Touch* touch) {
    if (closing_ || !closesOutside_ || boundingBox().contains(touch->location())) return;
    if (!isOnTop(this)) return;  // a button that reaches over the edge has had this touch
    if (!mayAct(NextTap::closing)) return;
    closing_ = true;
    if (ZVUIController* controller = openController()) controller->doClose(this, false, 0);  // not one above it
}

}  // namespace Zelvan
