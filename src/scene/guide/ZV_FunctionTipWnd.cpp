#include "scene/guide/ZV_FunctionTipWnd.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "engine/actions/CallAction.h"
#include "scene/guide/ZVGuide.h"
#include "scene/hud/ZV_UITipGuide.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr int knownTouched = 1;
constexpr float pictureTop = 85, pictureWidth = 883, pictureHeight = 453, buttonY = 25;
constexpr const char* deployPicture = "功能引导_布阵拖拽";  // leads on to the panel that it shows
}  // namespace

ZV_FunctionTipWnd::ZV_FunctionTipWnd() = default;

ZV_FunctionTipWnd::~ZV_FunctionTipWnd() {
    if (!findPanel(panel::functionTipWnd)) ZVGuide::_instance()->guideVisible(true);  // else the next one is up
}

void ZV_FunctionTipWnd::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setWndTitle("ui_common", "引导窗口文字.png");
    const Size face = getContentSize();
    frame_ = place(createBackground("ui_bg_921_546", "背景_921_546.png"), topCenter, face.width / 2,
                   face.height - pictureTop, this, layer::background);
    fitNode(frame_, pictureWidth, pictureHeight);
    place(bigButton("我知道了", this, knownTouched), bottomCenter, face.width / 2, buttonY, this)->setNeedsReading();
    scalePanel(this);
}

void ZV_FunctionTipWnd::setTipImage(const std::string& name) {
    picture_ = name;
    if (!frame_) return;
    removeChild(image_);
    image_ = createBackground(name, onlyFrameOf(name));
    if (!image_) image_ = createBackground(name, "png_output_" + name + ".jpg");
    place(image_, topCenter, frame_->getX(), frame_->getY(), this);
}

void ZV_FunctionTipWnd::setWindowClosedHandler(CallAction* closed) {
    if (closed) closed_ = closed;
}

void ZV_FunctionTipWnd::appearDidFinish() {
    ZVGuide::_instance()->guideVisible(false);  // its mark would stand in the way
}

void ZV_FunctionTipWnd::ZVOnTouch(Object*, int tag) {
    if (tag == knownTouched || tag == closeTouched) confirm();
}

void ZV_FunctionTipWnd::onCloseWindows(Object*) {
    confirm();
}

void ZV_FunctionTipWnd::confirm() {
    if (ZVUIController* controller = openController()) {
        if (picture_ == deployPicture) openWithBackdrop(panel::deploy);
        controller->closeWithUIType(getUIType(), 0);
    }
    if (const Ref<CallAction> closed = std::exchange(closed_, nullptr)) closed->execute();
    ZV_UITipGuide::flyIn(std::exchange(menuType_, 0));
}

}  // namespace Zelvan
