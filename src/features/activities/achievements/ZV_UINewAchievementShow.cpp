/*
 * Shows queued achievements one at a time as a strip on the town's HUD. The strip's callback
 * clears showing_, and until then timer_show does nothing.
 */
#include "features/activities/achievements/ZV_UINewAchievementShow.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "features/activities/achievements/Achievements.h"
#include "features/activities/achievements/ZV_UINewAchievementCell.h"
#include "scene/SceneAccess.h"
#include "scene/hud/UILayer_Main.h"

namespace Zelvan {

namespace {
constexpr float cellY = 116;
}

ZV_UINewAchievementShow* ZV_UINewAchievementShow::_instance() {
    static ZV_UINewAchievementShow show;
    return &show;
}

void ZV_UINewAchievementShow::add_achievement_to_queue(int playerId, int achievementId) {
    queue_.push_back({playerId, achievementId});
}

void ZV_UINewAchievementShow::timer_show() {
    UILayer_Main* hud = townHud();
    if (showing_ || queue_.empty() || findPanel(panel::controller) || !hud) return;
    const News news = queue_.front();
    queue_.pop_front();
    const std::optional<Achievement> achievement = completedAchievement(news.achievementId);
    // The news has already left the queue, so one for another player, or one without a completed
    // achievement, is dropped and not tried again. The next one waits for the next call.
    if (news.playerId != worldNum(key::main_player_id) || !achievement) return;

    showing_ = true;
    // Capturing this is fine for a strip of any lifetime, since the one instance is static.
    auto* strip = autoreleased(new ZV_UINewAchievementCell([this] { event_cell_disappear(); }));
    place(strip, bottomCenter, hud->getContentSize().width / 2, cellY, hud);
    strip->async_handle_achievement_list(*achievement);
    strip->show_animate();
}

}  // namespace Zelvan
