#include "features/activities/achievements/ZV_UIAchievementPage.h"

#include "UI/Build.h"
#include "features/activities/achievements/Achievements.h"
#include "features/activities/achievements/ZV_UIAchievementCell.h"

namespace Zelvan {

void ZV_UIAchievementPage::config() {
    setConstants({{"width", 867}, {"height", 498}, {"cell_y", 447}, {"cell_y_inc", 99}});
}

void ZV_UIAchievementPage::loadUIFace() {
    float y = getFloatConfig("cell_y");
    for (ZV_UIAchievementCell*& cell : cells_) {
        cell = place(ZV_UIAchievementCell::object(), center, getContentSize().width / 2, y, this);
        cell->use_normal_style();
        cell->setVisible(false);
        y -= getFloatConfig("cell_y_inc");
    }
}

void ZV_UIAchievementPage::async_handle_custom_achievement_list(std::span<const Achievement> achievements) {
    for (std::size_t i = 0; i < cells_.size(); ++i) {
        cells_[i]->setVisible(i < achievements.size());
        if (i < achievements.size()) cells_[i]->async_handle_achievement_list(achievements[i]);
    }
}

}  // namespace Zelvan
