// A line of text that the player types: a touch on it opens the keyboard, one beside it closes it.
#pragma once

#include "UI/text/ZVKeyBoardSelector.h"
#include "core/Names.h"
#include "engine/input/TextField.h"
#include "engine/input/TextFieldDelegate.h"
#include "engine/input/TouchDelegate.h"

namespace Zelvan {

class ZVTextField : public TextField, public TouchDelegate, public TextFieldDelegate {
public:
    // The caller is not held: it is the panel around the field. Null without one.
    static ZVTextField* textFieldWithPlaceHolder(ZVKeyBoardSelector* caller, const std::string& placeholder,
                                                 const std::string& font, float size);

    std::string getText() const { return withoutEnterKey(content_); }
    void setText(const std::string& text);
    void setString(const std::string& text) override { setText(text); }
    void setString(const std::string& display, const std::string& content);  // shows something else than it holds
    void setIsPsw(bool password) { password_ = password; }                   // shows stars
    void setWordLimit(int bytes) { limit_ = bytes; }  // of UTF-8; longer texts are refused with a hint
    void setTips(Label* tips) { tips_ = tips; }       // a label over the field, hidden while there is text
    void setTextAlignment(int alignment) { setHorizontalAlignment(alignment); }

    // Touches. The area shares the field's anchor. The priority is the dispatcher's own, at first behind every open
    // panel: a panel puts its field just before itself, setTouchPriority(getTouchPriority() - 1).
    void setDesignedSize(const Size& size) { designedSize_ = size; }
    Rect getRect() const;
    bool isInTextField(Touch* touch);
    void setTouchPriority(int priority);
    int getTouchPriority() const { return touchPriority_; }
    void setEnableTouch(bool enabled);
    void setSwallowsTouches(bool swallows);

    // Without the keyboard a touch shows the message as a hint.
    void setEnableKeyBoard(bool enabled);
    bool getEnableKeyBoard() const { return keyboardEnabled_; }
    void setMsg(const std::string& message) { message_ = message; }
    void openIME();
    void closeIME();
    bool getIsKeyboardOpened() const { return isAttached(); }

    void setColor(const Color3& color) override;  // of the cursor
    void onEnter() override;
    void onExit() override;
    const char* getContentText() override { return content_.c_str(); }
    void keyboardWillShow(const KeyboardInfo& info) override;
    void keyboardDidHide(const KeyboardInfo& info) override;
    bool onAttach(TextField*) override;
    bool onDetach(TextField*) override;
    bool onInsert(TextField*, const char* text, int bytes) override;
    bool onDelete(TextField*, int bytes) override;
    bool touchBegan(Touch* touch) override;
    void touchEnded(Touch* touch) override;

    // Unused.
    bool getIsPsw() const { return password_; }
    int getWordLimit() const { return limit_; }
    const Size& getDesignedSize() const { return designedSize_; }

private:
    ZVTextField(ZVKeyBoardSelector* caller, const std::string& placeholder, const std::string& font, float size);
    static Sprite* makeCursor(float height);
    std::string withoutEnterKey(std::string text) const;
    void placeCursor();
    void registerTouches();

    ZVKeyBoardSelector* const caller_;
    Sprite* const cursor_;  // child
    Weak<Label> tips_;
    std::string content_, message_;  // content_ is what the phone's keyboard holds
    Size designedSize_;
    int touchPriority_ = -255, limit_ = 30;
    bool touchEnabled_ = true, swallowsTouches_ = true, keyboardEnabled_ = true, password_ = false;
};

}  // namespace Zelvan
