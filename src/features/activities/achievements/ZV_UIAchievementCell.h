// One achievement: its icon, what it takes, and its points. Veiled until it is completed.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UITextSprite;
struct Achievement;

class ZV_UIAchievementCell : public ZVContentPlaneBase {
public:
    ZV_UIAchievementCell();
    static ZV_UIAchievementCell* object();

    // One of them builds the face.
    void use_normal_style();
    void use_main_interface_style();

    void async_handle_achievement_list(const Achievement& achievement);

    void config() override;

private:
    void refresh_position();

    // Children.
    ZVUIBase *icon_ = nullptr, *veil_ = nullptr;
    ZV_UITextSprite* description_ = nullptr;
    Label *status_ = nullptr, *points_ = nullptr;
};

}  // namespace Zelvan
