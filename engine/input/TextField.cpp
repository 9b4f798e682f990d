/*
 * Holds the text that the player types and routes keyboard reports to a single field. The receive
 * functions find that field through attached and pass the edit to insertText or deleteBackward,
 * where the delegate may refuse it before setString stores it. Notices of the moving keyboard go
 * to served instead. Where Java shows or hides no keyboard, pretendKeyboard queues such notices
 * itself.
 */
#include "engine/input/TextField.h"

#include "engine/input/Input.h"
#include "engine/input/TextFieldDelegate.h"
#include "engine/nodes/Director.h"
#include "engine/platform/Jni.h"

#include <algorithm>
#include <string_view>

namespace engine {

namespace {
constexpr float keyboardShare = 0.45f, keyboardSeconds = 0.25f;  // the pretended keyboard of a desktop
// The order is fixed: these values are the phases that Input::keyboard passes on as plain ints.
enum Notice { willShow, didShow, willHide, didHide };

// A field that let go of the keyboard is still told that it hides.
TextField* attached = nullptr;
// Stays set after a detach, because the hide notices come in a later delivery. Neither pointer
// owns its field; the destructor clears both.
TextField* served = nullptr;

bool isInsideCharacter(char byte) {
    // In UTF-8 the bytes after a character's first have the form 10xxxxxx.
    return (byte & 0xC0) == 0x80;
}

// The bytes to take away so that no character is cut.
int wholeCharacters(const std::string& text, int bytes) {
    // Clamps bytes to the text's length, then moves the cut left to the start of a character. For
    // "aé", 3 bytes, and a request of 1, left goes from 2 to 1 and the result is 2.
    std::size_t left = text.size() - std::min(text.size(), std::size_t(std::max(0, bytes)));
    while (left > 0 && left < text.size() && isInsideCharacter(text[left])) left--;
    return int(text.size() - left);
}

// False where Java has no keyboard. The text goes as bytes, which the journal doesn't spell out.
bool showPhoneKeyboard(std::string_view text) {
    return Jni::call<bool>("Activity", "showKeyboard", "([B)Z", Bytes(text.begin(), text.end())).value_or(false);
}

bool hidePhoneKeyboard() {
    return Jni::call<bool>("Activity", "hideKeyboard", "()Z").value_or(false);
}

void pretendKeyboard(bool up) {
    const Size window = Director::getWindowSize();
    const float height = window.height * keyboardShare;
    // The hidden box lies just below the window: at a window height of 400 it is 180 high and sits
    // at y = -180.
    const float hidden = -height, shown = 0;
    const float places[] = {0, up ? hidden : shown, window.width, height, 0, up ? shown : hidden, window.width, height};
    Input::keyboard(up ? willShow : willHide, places, keyboardSeconds);
    Input::keyboard(up ? didShow : didHide, places, keyboardSeconds);
}
}  // namespace

TextField::TextField(const std::string& placeholder, const std::string& font, float size)
    : Label(placeholder, font, size), placeholder_(placeholder) {}

TextField::~TextField() {
    if (attached == this) attached = nullptr;
    if (served == this) served = nullptr;
}

TextField* TextField::create(const std::string& placeholder, const std::string& font, float size) {
    return autoreleased(new TextField(placeholder, font, size));
}

void TextField::setPlaceholder(const std::string& text) {
    placeholder_ = text;
    show();
}

void TextField::setString(const std::string& text) {
    content_ = text;
    // Counts the bytes that start a character: "aé" gives 3 - 1 = 2.
    charCount_ = int(content_.size() - std::size_t(std::count_if(content_.begin(), content_.end(), isInsideCharacter)));
    show();
}

void TextField::show() {
    // Must name Label's version: the override would store the placeholder as content and call show
    // again without end.
    Label::setString(content_.empty() ? placeholder_ : content_);
}

TextField* TextField::getAttached() {
    return attached;
}

bool TextField::attachToKeyboard() {
    if (attached == this) {
        showPhoneKeyboard(getContentText());  // the player may have put it away with the phone's own key
        return true;
    }
    // The old field lets go before this one's delegate is asked, so a refusal here leaves the old
    // one detached.
    if (attached && !attached->detachFromKeyboard()) return false;
    if (delegate_ && delegate_->onAttach(this)) return false;
    attached = served = this;
    if (!showPhoneKeyboard(getContentText())) pretendKeyboard(true);
    return true;
}

bool TextField::detachFromKeyboard() {
    if (attached != this) return false;
    if (delegate_ && delegate_->onDetach(this)) return false;
    attached = nullptr;
    if (!hidePhoneKeyboard()) pretendKeyboard(false);
    return true;
}

void TextField::onExit() {
    detachFromKeyboard();
    if (attached == this) attached = nullptr;  // whatever its delegate wants
    Label::onExit();
}

void TextField::insertText(const char* text, int bytes) {
    if (delegate_ && delegate_->onInsert(this, text, bytes)) return;
    // Replaces the whole text, to which receiveKey has already appended the new piece.
    setString({text, std::size_t(bytes)});
}

void TextField::deleteBackward(int bytes) {
    if (delegate_ && delegate_->onDelete(this, bytes)) return;
    setString(content_.substr(0, content_.size() - std::size_t(wholeCharacters(content_, bytes))));
}

void TextField::receiveText(const std::string& whole) {
    // The Ref keeps the field alive if a delegate lets go of it during the edit.
    const Ref<TextField> field = attached;
    if (!field) return;
    // An emptied field becomes a delete of its full length, so the delegate is asked through
    // onDelete.
    if (whole.empty()) return receiveErase(int(std::string(field->getContentText()).size()));
    field->insertText(whole.c_str(), int(whole.size()));
}

void TextField::receiveErase(int bytes) {
    const Ref<TextField> field = attached;
    // Rounded before the call so that the delegate hears the real number of bytes: a backspace
    // over "é" reports 2, not 1.
    if (field) field->deleteBackward(wholeCharacters(field->getContentText(), bytes));
}

void TextField::receiveKey(const std::string& piece) {
    // An empty piece on an empty field would otherwise turn into an erase.
    if (attached && !piece.empty()) receiveText(attached->getContentText() + piece);
}

void TextField::receiveBackspace() {
    receiveErase(1);
}

void TextField::receiveNotice(int phase, const KeyboardInfo& info) {
    const Ref<TextField> field = served;
    if (!field || !field->isRunning()) return;
    // Other phases match no case and are ignored.
    switch (phase) {
        case willShow: return field->keyboardWillShow(info);
        case didShow: return field->keyboardDidShow(info);
        case willHide: return field->keyboardWillHide(info);
        case didHide: return field->keyboardDidHide(info);
    }
}

void TextField::forgetAttached() {
    attached = served = nullptr;
}

}  // namespace engine
