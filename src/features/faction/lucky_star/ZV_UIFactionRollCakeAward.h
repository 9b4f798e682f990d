// What the lucky star's rankings bring, to a member or to the faction. The dice rest while it is open.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIFactionRollCakeAward : public ZVWindows {
public:
    ZV_UIFactionRollCakeAward();

    void use_personal_award();
    void use_faction_award();

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void onExit() override;

private:
    void show(const char* title, const char* rules);

    // Children.
    Label* heading_ = nullptr;
    ZV_UITextSprite* rules_ = nullptr;
};

}  // namespace Zelvan
