// The bar over the achievements: the player's points and progress, and the ways out.
#pragma once

#include "UI/tabs/ZV_UITopNavBarEx.h"
#include "features/activities/achievements/Achievements.h"

namespace Zelvan {

class ZV_UIAchievementNavBar : public ZV_UITopNavBarEx {
public:
    ZV_UIAchievementNavBar();

    void showProgress(const std::vector<Achievement>& achievements);

    void config() override;
    void loadUIFace() override;
    void onTouchLeft(void*) override;
    void onTouchClose(void*) override;

private:
    void addGameCenter();
};

}  // namespace Zelvan
