#include "UI/Build.h"

#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UILink.h"
#include "core/Callbacks.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/input/KeyboardInfo.h"
#include "engine/text/Label.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char font[] = "Courier New";
constexpr float captionSize = 21;

ZVButton* bound(ZVButton* button, const std::string& caption, ZVTouchSelector* target, int tag, Object* data) {
    if (!caption.empty()) button->setString(caption, captionSize);
    button->bindOnTouchWithTarget(target, data, tag);
    return button;
}

ZV_UILink* linkOf(const std::string& text, const Color3& color, bool underline, std::function<void()> touched,
                  float fontSize) {
    ZV_UILink* link = ZV_UILink::object();
    link->setFontSize(fontSize);
    link->addText(text, color, underline);
    link->generate();
    link->setBlock(callClosure(std::move(touched)));
    return link;
}
}  // namespace

// Placing

void placeNode(Node* node, const Point& anchor, const Point& at, Node* parent, int zOrder) {
    if (!node || !parent) return;
    node->setAnchorPoint(anchor);
    node->setPosition(at);
    parent->addChild(node, zOrder);
}

Label* place(Label* node, const Point& anchor, float x, float y, Node* parent, int zOrder) {
    return place<Label>(node, anchor, x, y, parent, zOrder);
}

ZVButton* place(ZVButton* node, const Point& anchor, float x, float y, Node* parent, int zOrder) {
    return place<ZVButton>(node, anchor, x, y, parent, zOrder);
}

float rowOf(const std::vector<Node*>& nodes, float start, float gap) {
    float end = start, next = start;
    for (Node* node : nodes) {
        if (!node || !node->isVisible()) continue;
        const float width = node->boundingBox().size.width;
        node->setX(next + node->getAnchorPoint().x * width);
        end = next + width;
        next = end + gap;
    }
    return end;
}

Point gridPlace(int i, int perLine, const Point& origin, const Point& step, GridOrder order) {
    perLine = std::max(perLine, 1);
    const int line = i / perLine, inLine = i % perLine;
    const bool runsBack = order == GridOrder::Serpentine && line % 2 == 1;
    const int place = runsBack ? perLine - 1 - inLine : inLine;
    const bool isColumn = order == GridOrder::ColumnFirst;
    return origin + Point(step.x * float(isColumn ? line : place), step.y * float(isColumn ? place : line));
}

void fitNode(Node* node, float width, float height) {
    if (!node) return;
    const Size size = node->getContentSize();
    if (size.width <= 0 || size.height <= 0) return;
    node->setScaleX(width / size.width);
    node->setScaleY(height / size.height);
}

// Making

ZVUIBase* picture(const std::string& sheet, const std::string& frame) {
    ZVUIBase* widget = ZVUIBase::object();
    widget->set_frame(sheet, frame);
    return widget;
}

SpriteFrame* pictureFrame(const std::string& name) {
    return sheetFrame(name, onlyFrameOf(name));
}

Label* label(const std::string& text, float fontSize, const Color3& color) {
    Label* made = Label::create(text, font, fontSize);
    made->setColor(color);
    return made;
}

ZVButton* smallButton(const std::string& caption, ZVTouchSelector* target, int tag, Object* data) {
    ZVButton* button = ZVButton::object();
    button->setFrame("ui_common", "人物界面小按钮.png", "人物界面小按钮sel.png");
    return bound(button, caption, target, tag, data);
}

ZVButton* bigButton(const std::string& caption, ZVTouchSelector* target, int tag, Object* data) {
    ZVButton* button = ZVButton::object();
    button->setFrame("ui_common", "人物界面大按钮.png", "人物界面大按钮sel.png");
    return bound(button, caption, target, tag, data);
}

ZVButton* spendButton(const std::string& caption, ZVTouchSelector* target, int tag, Object* data) {
    ZVButton* button = ZVButton::object();
    button->setFrame("ui_common", "小消费按钮104_47.png", "小消费按钮发光104_47.png");
    return bound(button, caption, target, tag, data);
}

ZVButton* backButton(ZVTouchSelector* target, int tag) {
    ZVButton* button = pictureButton("ui_menu", "战斗_返回.png", target, tag);
    button->setNeedsReading();
    return button;
}

ZVButton* pictureButton(const std::string& sheet, const std::string& frame, const std::string& pressedFrame,
                        ZVTouchSelector* target, int tag, Object* data) {
    ZVButton* button = ZVButton::object();
    button->setFrame(sheet, frame, pressedFrame);
    return bound(button, "", target, tag, data);
}

ZVButton* pictureButton(const std::string& sheet, const std::string& frame, ZVTouchSelector* target, int tag,
                        Object* data) {
    return pictureButton(sheet, frame, "", target, tag, data);
}

ZVButton* blankButton(const Size& size, ZVTouchSelector* target, int tag, Object* data) {
    ZVButton* button = ZVButton::object();
    button->setContentSize(size);
    button->setTouchSize(size);
    return bound(button, "", target, tag, data);
}

ZV_UILink* textLink(const std::string& text, const Color3& color, std::function<void()> touched, float fontSize) {
    return linkOf(text, color, false, std::move(touched), fontSize);
}

ZV_UILink* underlinedLink(const std::string& text, const Color3& color, std::function<void()> touched, float fontSize) {
    return linkOf(text, color, true, std::move(touched), fontSize);
}

// Changing

void growTouchArea(ZVButton* button, float factor) {
    if (button) button->setTouchScale(factor, factor);
}

void touchWithCaption(ZVButton* mark, const Node* caption) {
    const float end = mark->toLocal(caption->toWorld({caption->getContentSize().width, 0})).x;
    mark->setTouchSize({end, mark->getContentSize().height});
}

void selectOnly(const std::vector<ZVButton*>& buttons, ZVButton* chosen) {
    for (ZVButton* button : buttons)
        if (button && button->getStateNormal() == (button == chosen)) button->switchState();
}

void floatText(Node* parent, const Point& at, const std::string& text, const Color3& color, float rise, float seconds) {
    if (!parent->isRunning()) return showHint(text, successIcon);
    Label* words = place(outlinedLabel(text, captionSize, color), center, at.x, at.y, parent);
    words->run(MoveBy::create(seconds, {0, rise}));
    words->run(FadeOut::create(seconds));
    after(words, seconds, [words] { words->removeFromParent(); });
}

void liftAboveKeyboard(ZVUIBase* window, Node* field, const KeyboardInfo& info, float homeY) {
    if (!window || !field || !window->getParent()) return;
    const float keyboard = info.end.maxY();
    if (keyboard == 0) return window->setY(homeY);
    const Node* parent = window->getParent();
    const float bottom = parent->toLocal(field->toWorld(Point())).y;
    window->setY(window->getY() + parent->toLocal(Point(0, keyboard)).y - bottom);
}

}  // namespace Zelvan
