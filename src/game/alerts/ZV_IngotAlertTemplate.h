// The question before ingots are spent, which the player may switch off for each action. Panels ask it with askSpend
// (UI/Hints.h).
#pragma once

#include "game/alerts/ZV_AlertOKWndTemplate.h"

namespace Zelvan {

class ZVOption;

class ZV_IngotAlertTemplate : public ZV_AlertOKWndTemplate {
public:
    // The tag names the action. Nothing happens while another of these questions is open.
    static void showIngotAlert(const std::string& message, CallAction* ok, const std::string& tag);
    static void showIngotAlert(const std::string& message, CallAction* ok, CallAction* cancel, const std::string& tag);
    static void forgetTicks();  // the next role may be another person's

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onExit() override;

private:
    void onTouchCheckBox();

    ZVOption* tickBox_ = nullptr;  // child
    bool asksNoMore_ = false;
};

}  // namespace Zelvan
