// Someone whom the player may challenge in the arena. It keeps his "ranking" as a property.
#pragma once

#include "UI/controls/ZVButton.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UISuperSportRole : public ZVButton {
public:
    ZV_UISuperSportRole();
    static ZV_UISuperSportRole* object();

    void setChallenge(Dictionary* challenger);  // once

    void config() override;
    void initControls() override;

private:
    // Children.
    ZVUIBase* head_ = nullptr;
    ZV_UITextSprite* name_ = nullptr;
};

}  // namespace Zelvan
