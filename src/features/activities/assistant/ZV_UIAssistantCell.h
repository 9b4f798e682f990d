// A row of the daily chores: what is left of one, and the button that leads to it.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <functional>

namespace Zelvan {

class ZVButton;
class ZV_UITextSprite;

class ZV_UIAssistantCell : public ZVUIBase {
public:
    ZV_UIAssistantCell();
    static ZV_UIAssistantCell* object();

    ZVButton* getBgButton() const { return background_; }  // the whole row
    void setText(const std::string& text, const Color3& colour);
    void setButton(const std::string& caption, bool spendsIngots, std::function<void()> action);
    void showButton(bool shown);
    void showBg(bool highlighted);

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object*, int) override { event_button(); }

private:
    void event_button();

    // Children.
    ZVButton *background_ = nullptr, *button_ = nullptr;
    ZVUIBase* highlight_ = nullptr;
    ZV_UITextSprite* text_ = nullptr;

    std::function<void()> action_;
};

}  // namespace Zelvan
