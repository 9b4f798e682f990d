// Chooses who inherits. It stands over the giver's card and stays open, so that the player can compare receivers.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UIDialogScrollContent;

class ZV_UIInheritDialog : public ZVWindows {
public:
    ZV_UIInheritDialog();

    void showRoles(Dictionary* roles, int giver);

    void config() override;
    void loadUIFace() override;
    IntervalAction* appearAnimate(UIAnimateTag_ tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    ZV_UIDialogScrollContent* list_ = nullptr;  // within the window
};

}  // namespace Zelvan
