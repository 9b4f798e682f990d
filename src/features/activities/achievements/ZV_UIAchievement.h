// The player's achievements. No menu leads here yet.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZV_UIAchievementContent;
class ZV_UIAchievementNavBar;

class ZV_UIAchievement : public ZVContentPlaneBase {
public:
    void loadUIFace() override;
    void appearDidFinish() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void async_handle_get_player_achievement_list(Dictionary* reply);

    // Children.
    ZV_UIAchievementNavBar* bar_ = nullptr;
    ZV_UIAchievementContent* content_ = nullptr;
};

}  // namespace Zelvan
