#include "UI/text/ZVTextField.h"

#include "UI/Hints.h"
#include "UI/panels/ZVUIController.h"
#include "core/ZVRegex.h"
#include "core/nodes/ZVEngineExtends.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/drawing/Image.h"
#include "engine/drawing/Texture.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/text/TextEnd.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float typedSize = 25.2f;  // whatever the placeholder's was
constexpr float cursorWidth = 4, cursorShare = 1.6f, blinkSeconds = 0.25f;
}  // namespace

ZVTextField* ZVTextField::textFieldWithPlaceHolder(ZVKeyBoardSelector* caller, const std::string& placeholder,
                                                   const std::string& font, float size) {
    return caller ? autoreleased(new ZVTextField(caller, placeholder, font, size)) : nullptr;
}

ZVTextField::ZVTextField(ZVKeyBoardSelector* caller, const std::string& placeholder, const std::string& font,
                         float size)
    : TextField(placeholder, font, size), caller_(caller), cursor_(makeCursor(float(int(size * cursorShare)))) {
    setDelegate(this);
    addChild(cursor_);
    placeCursor();
}

// A white pixel, stretched.
Sprite* ZVTextField::makeCursor(float height) {
    const auto pixel = make<Image>(1, 1, std::vector<unsigned char>(4, 255));
    Sprite* cursor = Sprite::create(make<Texture>(pixel.get()).get());
    cursor->setAnchorPoint({0, 0.5f});  // beside the last letter, not over it
    cursor->setPictureRect({0, 0, cursorWidth, height});
    cursor->setVisible(false);
    cursor->run(RepeatForever::create(Sequence::create({FadeOut::create(blinkSeconds), FadeIn::create(blinkSeconds)})));
    return cursor;
}

// Behind the text.
void ZVTextField::placeCursor() {
    if (content_.empty()) return cursor_->setPosition(0, getContentSize().height / 2);
    cursor_->setPosition(endOfText({.runs = {{Label::getString(), {}}},
                                    .size = getFontSize(),
                                    .alignment = getHorizontalAlignment(),
                                    .fixedWidth = getDimensions().width,
                                    .fixedHeight = getDimensions().height}));
}

void ZVTextField::setColor(const Color3& color) {
    cursor_->setColor(color);
}

void ZVTextField::setString(const std::string& display, const std::string& content) {
    content_ = content;
    setFontSize(typedSize);
    TextField::setString(content.empty() ? "" : display);
    setCharCount(ZVRegex::lengthOfStringUTF8(content));
    placeCursor();
    if (const Ref<Label> tips = tips_.lock()) tips->setVisible(content.empty());
}

void ZVTextField::setText(const std::string& text) {
    const std::string shown = withoutEnterKey(text);
    setString(password_ ? std::string(shown.size(), '*') : shown, text);
}

// It ends a text. Only a field with room for several lines keeps what it put between them.
std::string ZVTextField::withoutEnterKey(std::string text) const {
    if (getDimensions().width == 0) std::erase(text, '\n');
    return text.erase(text.find_last_not_of('\n') + 1);
}

// Touches

Rect ZVTextField::getRect() const {
    const Size size = getContentSize();
    const Point anchor = getAnchorPoint();
    return {{anchor.x * (size.width - designedSize_.width), anchor.y * (size.height - designedSize_.height)},
            designedSize_};
}

bool ZVTextField::isInTextField(Touch* touch) {
    return touch && ZVEngineExtends::Node_CheckTouch(this, getRect(), touch);
}

void ZVTextField::registerTouches() {
    if (!isRunning()) return;
    if (touchEnabled_)
        TouchDispatcher::add(this, touchPriority_, swallowsTouches_);
    else
        TouchDispatcher::remove(this);
}

void ZVTextField::setTouchPriority(int priority) {
    touchPriority_ = ZVUIController::touchPriorityIn(this, priority);
    registerTouches();
}

void ZVTextField::setEnableTouch(bool enabled) {
    touchEnabled_ = enabled;
    registerTouches();
}

void ZVTextField::setSwallowsTouches(bool swallows) {
    swallowsTouches_ = swallows;
    registerTouches();
}

void ZVTextField::onEnter() {
    TextField::onEnter();
    setTouchPriority(touchPriority_);
}

void ZVTextField::onExit() {
    TextField::onExit();
    TouchDispatcher::remove(this);
}

// While the keyboard is open every touch is the field's, since one beside it closes the keyboard.
bool ZVTextField::touchBegan(Touch* touch) {
    const bool inside = isInTextField(touch);
    if (inside && !keyboardEnabled_ && !message_.empty()) showHint(message_);
    return inside || getIsKeyboardOpened();
}

void ZVTextField::touchEnded(Touch* touch) {
    if (keyboardEnabled_ && isInTextField(touch))
        openIME();
    else
        closeIME();
}

// The keyboard

void ZVTextField::setEnableKeyBoard(bool enabled) {
    keyboardEnabled_ = enabled;
    closeIME();
}

void ZVTextField::openIME() {
    attachToKeyboard();
}

void ZVTextField::closeIME() {
    detachFromKeyboard();
}

bool ZVTextField::onAttach(TextField*) {
    placeCursor();
    cursor_->setVisible(true);
    return false;
}

bool ZVTextField::onDetach(TextField*) {
    cursor_->setVisible(false);
    return false;
}

bool ZVTextField::onInsert(TextField*, const char* text, int bytes) {
    if (bytes > limit_)
        showHint("超过规定的字数限制");
    else
        setText({text, std::size_t(bytes)});
    return true;
}

bool ZVTextField::onDelete(TextField*, int bytes) {
    const std::size_t erased = std::min(content_.size(), std::size_t(std::max(0, bytes)));
    setText(content_.substr(0, content_.size() - erased));
    return true;
}

void ZVTextField::keyboardWillShow(const KeyboardInfo& info) {
    if (getParent()) caller_->change_dialog_pos(info);
}

void ZVTextField::keyboardDidHide(const KeyboardInfo& info) {
    if (getParent()) caller_->change_dialog_pos(info);
}

}  // namespace Zelvan
