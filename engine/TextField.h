// A line that the player types into. What is typed is never logged.
#pragma once

#include "engine/Color3.h"
#include "engine/KeyboardInfo.h"
#include "engine/Label.h"

namespace engine {

class TextFieldDelegate;

class TextField : public Label {
public:
    TextField(const std::string& placeholder, const std::string& font, float size);
    ~TextField() override;
    static TextField* create(const std::string& placeholder, const std::string& font, float size);

    void setPlaceholder(const std::string& text);
    const std::string& getPlaceholder() const { return placeholder_; }
    void setDelegate(TextFieldDelegate* delegate) { delegate_ = delegate; }
    TextFieldDelegate* getDelegate() const { return delegate_; }
    int getCharCount() const;
    void setString(const std::string& text) override;

    virtual bool attachToKeyboard();
    virtual bool detachFromKeyboard();
    bool isAttached() const;
    virtual const char* getContentText();  // what the input method starts from

    // An edit arrives as one insert with the whole new text; a delete only for a backspace or an emptied field.
    virtual void insertText(const char* text, int bytes);
    virtual void deleteBackward(int bytes);

    virtual void keyboardWillShow(const KeyboardInfo&) {}
    virtual void keyboardDidShow(const KeyboardInfo&) {}
    virtual void keyboardWillHide(const KeyboardInfo&) {}
    virtual void keyboardDidHide(const KeyboardInfo&) {}

    void onExit() override;

private:
    void show();

    std::string placeholder_, content_;
    TextFieldDelegate* delegate_ = nullptr;
};

}  // namespace engine
