#include "features/activities/achievements/ZV_UIAchievementContent.h"

#include "UI/Build.h"
#include "UI/PlaceAt.h"
#include "UI/lists/ZVFlipPlane.h"
#include "features/activities/ActivitiesPanels.h"
#include "features/activities/achievements/ZV_UIAchievementPage.h"

namespace Zelvan {

ZV_UIAchievementContent::ZV_UIAchievementContent() {
    ZV_UIAchievementContent::config();
}

void ZV_UIAchievementContent::config() {
    setConstants({{"flip_w", 867}, {"flip_h", 498}});
}

void ZV_UIAchievementContent::loadUIFace() {
    setBackground("ui_bg_921_546", "背景_921_546.png");
    auto* view = placeInMiddle(ZVFlipPlane::object(), this);
    view->setFlipV(true);
    view->setFlipMargin(0);
    view->setContentSize({getFloatConfig("flip_w"), getFloatConfig("flip_h")});
    pages_ = make<PagedList>(view, nullptr, panel::achievementPage, ZV_UIAchievementPage::rows,
                             std::bind_front(&ZV_UIAchievementContent::fillPage, this));
}

void ZV_UIAchievementContent::show(std::vector<Achievement> achievements) {
    achievements_ = std::move(achievements);
    pages_->setCount(int(achievements_.size()));
}

void ZV_UIAchievementContent::fillPage(ZVContentPlaneBase* page, int first, int count) const {
    static_cast<ZV_UIAchievementPage*>(page)->async_handle_custom_achievement_list(
        std::span(achievements_).subspan(std::size_t(first), std::size_t(count)));
}

}  // namespace Zelvan
