// A line that the player types into. What is typed is never logged.
#pragma once

#include "engine/input/KeyboardInfo.h"
#include "engine/text/Label.h"

namespace engine {

class TextFieldDelegate;

class TextField : public Label {
public:
    TextField(const std::string& placeholder, const std::string& font, float size);
    ~TextField() override;
    static TextField* create(const std::string& placeholder, const std::string& font, float size);

    void setPlaceholder(const std::string& text);  // shown while the text is empty
    const std::string& getPlaceholder() const { return placeholder_; }
    void setDelegate(TextFieldDelegate* delegate) { delegate_ = delegate; }
    TextFieldDelegate* getDelegate() const { return delegate_; }
    int getCharCount() const { return charCount_; }  // whole characters, without the placeholder's
    void setCharCount(int count) { charCount_ = count; }
    void setString(const std::string& text) override;
    const std::string& getString() const { return content_; }

    // The field that is attached receives what is typed. False when the delegate refused.
    virtual bool attachToKeyboard();
    virtual bool detachFromKeyboard();
    bool isAttached() const { return getAttached() == this; }
    static TextField* getAttached();
    virtual const char* getContentText() { return content_.c_str(); }  // what the input method starts from

    // An edit arrives as one insert with the whole new text; a delete only for a backspace or an emptied field.
    virtual void insertText(const char* text, int bytes);
    virtual void deleteBackward(int bytes);

    virtual void keyboardWillShow(const KeyboardInfo&) {}
    virtual void keyboardDidShow(const KeyboardInfo&) {}
    virtual void keyboardWillHide(const KeyboardInfo&) {}
    virtual void keyboardDidHide(const KeyboardInfo&) {}

    void onExit() override;

private:
    friend class Input;

    // What the keyboard reports, passed on to the field that it serves.
    static void receiveText(const std::string& whole);
    static void receiveErase(int bytes);
    static void receiveKey(const std::string& piece);  // a desktop's key: the piece goes behind the text
    static void receiveBackspace();
    static void receiveNotice(int phase, const KeyboardInfo& info);  // 0 will show, 1 did show, 2 will hide, 3 did hide
    static void forgetAttached();                                    // without a call

    void show();

    std::string placeholder_, content_;
    int charCount_ = 0;
    TextFieldDelegate* delegate_ = nullptr;
};

}  // namespace engine
