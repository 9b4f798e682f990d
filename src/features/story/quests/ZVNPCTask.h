// A row of an NPC's window: a quest with its state, something he does, or the player's answer.
#pragma once

#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

class ZVButton;
class ZV_UITextSprite;

class ZVNPCTask : public ZVUIBase {
public:
    static ZVNPCTask* objectWithTask(const std::string& title);

    virtual ZVButton* getBg() const { return button_; }
    using ZVUIBase::setTouchArea;
    void setTouchArea(float width, float spacing);  // of the button; half the gap above and below is its own

    void config() override;
    void initControls() override;

private:
    ZVNPCTask();
    void initWithTask(const std::string& title);

    ZVButton* const button_;  // children
    ZV_UITextSprite* const text_;
};

}  // namespace Zelvan
