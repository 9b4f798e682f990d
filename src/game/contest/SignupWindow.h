// Where one signs up for a contest: its numbered rules, the champion's gift, the player's state and the button.
// Constants: "bg_y", "text_x", "desc_y", "desc_award_s", "apply_y" and, if the lines need room, "desc_s".
#pragma once

#include "game/contest/ContestWindow.h"

namespace Zelvan {

class ZV_UITextSprite;

class SignupWindow : public ContestWindow {
public:
    void ZVOnTouch(Object* data, int tag) override;

protected:
    void buildFace(const SheetPicture& title, const SheetPicture& inset);
    void showRules(const std::string& heading, float headingSize, const std::vector<std::string>& lines);
    void showAward(bool shown);
    void set_status(const std::string& text, const Color3& colour);
    void showApplyButton(bool shown);

    virtual void event_apply() = 0;
    virtual void event_link(Node* link) = 0;

private:
    static constexpr int applyTouched = 20;

    // Children.
    ZV_UITextSprite *rules_ = nullptr, *award_ = nullptr, *status_ = nullptr;
    ZV_UILink* gift_ = nullptr;
    ZVButton* apply_ = nullptr;
};

}  // namespace Zelvan
