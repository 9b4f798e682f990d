// A question with two buttons. Panels ask it with askOk (UI/Hints.h).
#pragma once

#include "game/alerts/ZV_TplTouchMask.h"

#include <string>

namespace Zelvan {

class ZVButton;
class ZV_UITextSprite;

class ZV_AlertOKWndTemplate : public ZV_TplTouchMask {
public:
    // In place of any tip or question, which then gets no answer. Empty labels are the usual ones.
    static void showOKAlert(const std::string& message, CallAction* ok, CallAction* cancel = nullptr);
    static void showOKAlert(const std::string& message, CallAction* ok, const std::string& okLabel, CallAction* cancel,
                            const std::string& cancelLabel);

    ZVButton* getOKBtn() const { return ok_; }
    ZVButton* getCancelBtn() const { return cancel_; }

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

protected:
    void makeRoom(float height);  // between the message and the buttons

private:
    void keepTrue(float);
    ZVButton* addButton(const char* labelKey, const char* usualLabel, int tag, const Point& anchor);
    void onTouchOK();
    void onTouchCancel();
    void answer(const char* actionKey);

    // Children.
    ZV_UITextSprite* message_ = nullptr;
    ZVButton *ok_ = nullptr, *cancel_ = nullptr;
    std::string said_;
};

}  // namespace Zelvan
