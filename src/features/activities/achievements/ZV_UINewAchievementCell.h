// A newly completed achievement, for a few seconds over the town. A touch leads to all of them.
#pragma once

#include "features/activities/achievements/ZV_UIAchievementCell.h"

#include <functional>

namespace Zelvan {

class ZV_UINewAchievementCell : public ZV_UIAchievementCell {
public:
    explicit ZV_UINewAchievementCell(std::function<void()> disappeared);  // by itself, by a touch or with the town

    void show_animate();

    void config() override;
    void ZVOnTouch(Object*, int) override { event_button(); }
    void onExit() override;

private:
    void event_button();

    const std::function<void()> disappeared_;
};

}  // namespace Zelvan
