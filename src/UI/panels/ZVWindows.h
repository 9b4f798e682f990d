// A modal window in the middle of the screen, with a title and a close button. No touch gets past it.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVButton;

class ZVWindows : public ZVContentPlaneBase {
public:
    static constexpr int closeTouched = 1000;

    ZVWindows();

    ZVButton* getCloseButton() const { return closeButton_; }
    ZVButton* getTitle() const { return title_; }
    void setWndTitle(const std::string& sheet, const std::string& frame);
    void setTitle(const std::string& sheet, const std::string& frame) { setWndTitle(sheet, frame); }
    // A touch beside the window closes it.
    void setCloseOnOutsideTouch(bool closes) { closesOutside_ = closes; }
    bool closesOnOutsideTouch() const { return closesOutside_; }

    // The close button was touched; closes the controller's current panel.
    virtual void onCloseWindows(Object* data);

    void config() override;
    void loadUIFace() override;
    ZVUIBase* setBackground(const std::string& sheet, const std::string& frame) override;
    IntervalAction* appearAnimate(UIAnimateTag_ tag) override;  // centred, and as wide as the screen for touches
    void ZVOnTouch(Object* data, int tag) override;
    void touchEnded(Touch* touch) override;

private:
    ZVButton *closeButton_, *title_;  // children
    bool closesOutside_ = false, closing_ = false;
};

}  // namespace Zelvan
