// Five achievements under each other.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <array>
#include <span>

namespace Zelvan {

class ZV_UIAchievementCell;
struct Achievement;

class ZV_UIAchievementPage : public ZVContentPlaneBase {
public:
    static constexpr int rows = 5;

    void async_handle_custom_achievement_list(std::span<const Achievement> achievements);

    void config() override;
    void loadUIFace() override;

private:
    std::array<ZV_UIAchievementCell*, rows> cells_{};  // children
};

}  // namespace Zelvan
