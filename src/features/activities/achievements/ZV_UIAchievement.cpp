#include "features/activities/achievements/ZV_UIAchievement.h"

#include "UI/panels/FullScreen.h"
#include "core/Values.h"
#include "features/activities/achievements/ZV_UIAchievementContent.h"
#include "features/activities/achievements/ZV_UIAchievementNavBar.h"
#include "protocol/Module_Achievement.h"

namespace Zelvan {

void ZV_UIAchievement::loadUIFace() {
    bar_ = autoreleased(new ZV_UIAchievementNavBar);
    content_ = autoreleased(new ZV_UIAchievementContent);
    fillScreen(this, bar_, content_);
}

void ZV_UIAchievement::appearDidFinish() {
    Module_Achievement::_instance()->sendGet_player_achievement_list();
}

void ZV_UIAchievement::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::achievement::get_player_achievement_list) async_handle_get_player_achievement_list(reply);
}

void ZV_UIAchievement::async_handle_get_player_achievement_list(Dictionary* reply) {
    const std::vector<Achievement> achievements = allAchievements(dictOf(reply, "data"));
    content_->show(achievements);
    bar_->showProgress(achievements);
}

}  // namespace Zelvan
