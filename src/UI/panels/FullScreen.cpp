#include "UI/panels/FullScreen.h"

#include "UI/Build.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "UI/panels/ZVWindows.h"
#include "core/Screen.h"

namespace Zelvan {

void shrinkToScreen(ZVUIBase* content) {
    const float room = ZVUIBase::getVirtualContentSize().width;
    if (content->getWidth() > room) content->setScale(room / content->getContentSize().width);
}

float heightBeside(const ZVUIBase* content, float y) {
    return content->getY() - (content->getY() - y) * content->getScale();
}

void fillScreen(ZVContentPlaneBase* panel, ZVContentPlaneBase* bar, ZVContentPlaneBase* content) {
    const Size screen = ZVUIBase::getVirtualContentSize();
    panel->setContentSize(screen);
    panel->setAnchorPoint(bottomLeft);
    panel->addContent(bar);
    panel->addContent(content);
    content->setAnchorPoint(topCenter);
    shrinkToScreen(content);
    content->setPosition(screen.width / 2, screen.height - bar->getHeight());
    scalePanel(panel);
}

void fillScreenWithPicture(ZVContentPlaneBase* panel, const char* sheet, const char* frame) {
    const auto [width, height] = ZVUIBase::getVirtualContentSize();
    panel->setContentSize({width, height});
    fitNode(place(picture(sheet, frame), center, width / 2, height / 2, panel, layer::background), width, height);
    scalePanel(panel);
}

Size wideFace() {
    const Size screen = ZVUIBase::getVirtualContentSize();
    return screen.width < designWidth ? Size(designWidth, screen.height * designWidth / screen.width) : screen;
}

void scaleWideFace(ZVContentPlaneBase* panel) {
    scalePanel(panel);
    panel->setScale(panel->getScale() * ZVUIBase::getVirtualContentSize().width / wideFace().width);
}

Size faceBelowBar() {
    return {wideFace().width, ZVUIBase::getVirtualContentSize().height};
}

void scaleBelowBar(ZVContentPlaneBase* panel, ZVUIBase* bar) {
    const Size face = panel->getContentSize();
    const float growth = face.width / ZVUIBase::getVirtualContentSize().width;
    const float seam = face.height - bar->getContentSize().height;
    scaleWideFace(panel);
    panel->setAnchorPoint({0, seam * (1 - growth) / face.height});  // the seam stays where it is on the screen
    bar->setScale(growth);
    bar->setY(seam + bar->getHeight());
}

ZVButton* crossButton(ZVTouchSelector* target, int tag) {
    ZVButton* button = pictureButton("ui_common", "关闭.png", target, tag);
    button->setCloses();
    return button;
}

ZVButton* leaveButton(ZVTouchSelector* target, int tag) {
    ZVButton* button = pictureButton("ui_rollcake", "吉星高照_离开_正常.png", "吉星高照_离开_高亮.png", target, tag);
    button->setNeedsReading();
    return button;
}

void showCloseButton(ZVWindows* window, const char* sheet, const char* frame, const char* pressedFrame, float margin) {
    ZVButton* button = window->getCloseButton();
    button->setFrame(sheet, frame, pressedFrame);
    button->setAnchorPoint(topRight);
    button->setPosition(window->getContentSize().width - margin, window->getContentSize().height - margin);
    growTouchArea(button);
}

}  // namespace Zelvan
